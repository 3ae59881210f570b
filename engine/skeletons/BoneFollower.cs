using System.Numerics;

namespace Vorna.Engine;

/// <summary>Keeps its object where a bone of a skeleton is.</summary>
[FrameOrder(-50)]
public sealed class BoneFollower : Component
{
    [Wired] public SkeletonRenderer? Target { get; set; }
    [Wired] public string BoneName { get; set; } = "";
    [Wired] public bool FollowRotation { get; set; } = true;
    /// <summary>Mirrors the object when the skeleton is mirrored.</summary>
    [Wired] public bool FollowFlip { get; set; } = true;
    [Wired] public bool FollowScale { get; set; }
    /// <summary>Added in the skeleton's space.</summary>
    [Wired] public Vector2 Offset { get; set; }

    public Bone? Bone => Target.Alive()?.Skeleton?.FindBone(BoneName);

    /// <summary>Moves the object to the bone immediately.</summary>
    public void Apply()
    {
        if (Target.Alive() is not { } target || Bone is not { } bone) return;
        target.Refresh();
        var place = Vector2.Transform(bone.World.Translation + Offset, target.ToWorld);
        var transform = Transform;
        // z doesn't affect drawing, but game code reads it.
        transform.Position = new Vector3(place, transform.Position.Z);
        if (FollowRotation)
        {
            var along = Vector2.TransformNormal(Vector2.TransformNormal(Vector2.UnitX, bone.World), target.ToWorld);
            bool mirrored = (bone.World * target.ToWorld).GetDeterminant() < 0;
            float turn = MathF.Atan2(along.Y, along.X) + (mirrored ? MathF.PI : 0);
            transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn);
        }
        if (!FollowFlip && !FollowScale) return;
        var scale = FollowScale ? new Vector3(bone.ScaleX, bone.ScaleY, 1) : Vector3.Abs(transform.LocalScale);
        if (FollowFlip) scale *= new Vector3(target.Skeleton!.FlipX ? -1 : 1, target.Skeleton.FlipY ? -1 : 1, 1);
        transform.LocalScale = scale;
    }

    protected internal override void OnFrame() => Apply();

    // Once more, since tweens and routines may have moved the skeleton after its own step.
    protected internal override void OnLateFrame() => Apply();
}
