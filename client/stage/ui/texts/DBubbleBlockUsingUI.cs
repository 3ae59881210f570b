using System.Numerics;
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
        // A bubble can hold several things at once, whose names stand above each other.
        var names = Transform.Parent!.GameObject.GetAllBelow<DBubbleBlockUsingUI>()
            .FindAll(other => other.Transform.Position == Transform.Position);
        _shown.LocalPosition += Vector3.UnitY * _bonusName.PreferredHeight * (names.Count - 1);
    }
}
