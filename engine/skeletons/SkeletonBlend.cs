/*
 * Keeps a snapshot of bone values, slot colours and held flags, and fades from it into newly
 * written animation values. SkeletonPlayer calls Take when an animation succeeds a shown one on
 * its track, then Mix in each Apply while the blend lasts. Mix reads the skeleton's present values
 * as the new pose, so it must run once, right after Write. Attachments are not in the snapshot and
 * switch at once.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>The last pose of the previous animation, from which the next one blends in.</summary>
sealed class SkeletonBlend(Skeleton skeleton)
{
    private readonly (float Rotation, Vector2 Place, Vector2 Scale)[] _bones = new (float, Vector2, Vector2)[skeleton.Bones.Length];
    private readonly Color[] _colors = new Color[skeleton.Slots.Length];
    private readonly bool[] _held = new bool[skeleton.Bones.Length * 3 + skeleton.Slots.Length];

    public void Take(SkeletonPose pose)
    {
        for (int i = 0; i < _bones.Length; i++)
        {
            var b = skeleton.Bones[i];
            _bones[i] = (b.Rotation, new(b.X, b.Y), new(b.ScaleX, b.ScaleY));
        }
        for (int i = 0; i < _colors.Length; i++) _colors[i] = skeleton.Slots[i].Color;
        pose.Held[.._held.Length].CopyTo(_held);
    }

    /// <param name="part">0 for the old pose, 1 for the new one.</param>
    public void Mix(SkeletonPose pose, float part)
    {
        for (int i = 0; i < _held.Length; i++)
        {
            if (!_held[i] && !pose.Held[i]) continue;
            // A channel that only the old pose held needs the flag too, or the next Release would
            // leave its mixed value in place.
            pose.Hold(i);
            if (i >= _bones.Length * 3)
            {
                var slot = skeleton.Slots[i - _bones.Length * 3];
                if (!slot.IgnoresColorKeys) slot.Color = Color.Lerp(_colors[slot.Index], slot.Color, part);
                continue;
            }
            var bone = skeleton.Bones[i / 3];
            var old = _bones[i / 3];
            switch (i % 3)
            {
                case 0:
                    // Turns the shorter way: from 350 to 10 the difference of -340 becomes 20, so
                    // a part of 0.5 gives 360.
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
