using Vorna.Engine;

namespace Vorna;

/// <summary>The text over a block that a combo has spawned.</summary>
public sealed class DBubbleBlockCreationUI : FloatingText
{
    [Wired] private Label _text = null!;

    /// <param name="target">Where it appears.</param>
    /// <param name="text">If empty, the template's text is kept.</param>
    /// <param name="finish">Called when it is done.</param>
    public void Initialize(Transform target, string text, Action? finish)
    {
        if (!string.IsNullOrEmpty(text)) _text.Text = text;
        Move(target, _text, finish, "BubbleCreation_Move");
    }
}
