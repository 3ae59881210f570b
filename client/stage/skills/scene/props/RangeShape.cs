using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The shape of a range in the effect that a skill plays on each of its blocks. The first block shows it, around the skill's target; with
/// several targets the next blocks show theirs.
/// </summary>
public sealed class RangeShape : Component
{
    [Wired] private GameObject _shape = null!;

    /// <param name="target">Null for a block that shows none.</param>
    public void Show(Vector3? target)
    {
        _shape.SetActive(target != null);
        if (target is { } place) _shape.Transform.Position = place;
    }

    // An effect starts all its parts, so they must be active then.
    protected override void OnDisabled() => _shape.SetActive(true);
}
