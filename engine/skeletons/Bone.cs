using System.Numerics;

namespace Vorna.Engine;

/// <summary>A bone of a skeleton instance. Values that no running animation controls can be set from code and are kept.</summary>
public sealed class Bone
{
    internal Bone(BoneData data, Bone? parent)
    {
        (Data, Parent) = (data, parent);
        SetToSetupPose();
    }

    public BoneData Data { get; }
    public Bone? Parent { get; }
    public string Name => Data.Name;

    public float X, Y, Rotation, ScaleX, ScaleY;

    /// <summary>From the bone's own space to the skeleton's; current after <see cref="Skeleton.Pose"/>.</summary>
    public Matrix3x2 World { get; private set; }

    // The accumulated rotation from the setup pose, for bones that stay level.
    private float _turned;

    public void SetToSetupPose() => (X, Y, Rotation, ScaleX, ScaleY) = (Data.X, Data.Y, Data.Rotation, Data.ScaleX, Data.ScaleY);

    internal void Place(in Matrix3x2 root)
    {
        float above = Parent?._turned ?? 0;
        float turn = Data.Level ? Rotation - above : Rotation;
        _turned = above + turn - Data.Rotation;
        var (sin, cos) = MathF.SinCos(turn * (MathF.PI / 180));
        var local = new Matrix3x2(cos * ScaleX, sin * ScaleX, -sin * ScaleY, cos * ScaleY, X, Y);
        World = local * (Parent?.World ?? root);
    }
}
