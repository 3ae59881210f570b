using System.Numerics;

namespace Vorna.Engine;

/// <summary>The pose in which an animation was left, from which the next one comes in.</summary>
sealed class SkeletonBlend(Skeleton skeleton)
{
    readonly (float Rotation, Vector2 Place, Vector2 Scale)[] bones = new (float, Vector2, Vector2)[skeleton.Bones.Length];
    readonly Vector4[] colors = new Vector4[skeleton.Slots.Length];
    readonly bool[] held = new bool[skeleton.Bones.Length * 3 + skeleton.Slots.Length];

    public void Take(SkeletonPose pose)
    {
        for (int i = 0; i < bones.Length; i++)
        {
            var b = skeleton.Bones[i];
            bones[i] = (b.Rotation, new(b.X, b.Y), new(b.ScaleX, b.ScaleY));
        }
        for (int i = 0; i < colors.Length; i++) colors[i] = skeleton.Slots[i].Color;
        pose.Held[..held.Length].CopyTo(held);
    }

    /// <param name="part">0 for the old pose, 1 for the new one.</param>
    public void Mix(SkeletonPose pose, float part)
    {
        for (int i = 0; i < held.Length; i++)
        {
            if (!held[i] && !pose.Held[i]) continue;
            pose.Hold(i);
            if (i >= bones.Length * 3)
            {
                var slot = skeleton.Slots[i - bones.Length * 3];
                if (!slot.IgnoresColorKeys) slot.Color = Vector4.Lerp(colors[slot.Index], slot.Color, part);
                continue;
            }
            var bone = skeleton.Bones[i / 3];
            var old = bones[i / 3];
            switch (i % 3)
            {
                case 0:
                    bone.Rotation = old.Rotation + MathF.IEEERemainder(bone.Rotation - old.Rotation, 360) * part;
                    break;
                case 1:
                    var place = Vector2.Lerp(old.Place, new(bone.X, bone.Y), part);
                    (bone.X, bone.Y) = (place.X, place.Y);
                    break;
                default:
                    var scale = Vector2.Lerp(old.Scale, new(bone.ScaleX, bone.ScaleY), part);
                    (bone.ScaleX, bone.ScaleY) = (scale.X, scale.Y);
                    break;
            }
        }
    }
}
