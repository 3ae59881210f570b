using System.Numerics;

namespace Vorna.Engine;

/// <summary>A skeleton in the UI. It uses its canvas's drawing order, and at scale 1 it has the size of its source drawing.</summary>
[FrameOrder(-100)]
public sealed class SkeletonGraphic : SkeletonRenderer
{
    public override Matrix3x2 ToWorld => Matrix3x2.CreateScale(Data == null ? 1 : 1 / Data.Unit) * base.ToWorld;

    public override void Draw(DrawList list)
    {
        Refresh();
        if (Skeleton is { } skeleton) Draw(list, skeleton, list.State.Layer, list.State.Order);
    }
}
