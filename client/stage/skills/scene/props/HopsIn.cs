/*
 * Reads the goal from its parent once, when the effect begins, and stops the tween when disabled.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Moves in an arc from a world position to the effect's position.</summary>
public sealed class HopsIn : StageProp
{
    [Wired] private Vector3 _from;
    [Wired] private float _seconds, _height;

    protected override void Begin(DInGameController stage)
    {
        var goal = Transform.Parent!.Position;
        Transform.Position = _from;
        // The factor 4 * way * (1 - way) is 0 at both ends and 1 at 0.5, so _height is the peak
        // above the straight line.
        Tweens.Number(0, 1, _seconds, way =>
            Transform.Position = Vector3.Lerp(_from, goal, way) + Vector3.UnitY * _height * 4 * way * (1 - way)).OwnedBy(this);
    }

    protected override void OnDisabled() => Tweens.StopAll(this);
}
