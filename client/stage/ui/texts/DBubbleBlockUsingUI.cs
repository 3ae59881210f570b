using Vorna.Engine;

namespace Vorna;

/// <summary>Shows what was in a bubble.</summary>
public sealed class DBubbleBlockUsingUI : FloatingText
{
    [Wired] private Label _bonusName = null!;

    public void Initialize(Transform target, string bonusName, Action? finish)
    {
        _bonusName.Text = bonusName;
        Move(target, _bonusName, finish);
        LiftEarlier(_bonusName);   // a bubble can hold several things at once
    }
}
