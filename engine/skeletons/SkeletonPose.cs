/*
 * Writes sampled animation values into bones and slots and flags each channel it has written.
 * SkeletonPlayer.Apply first calls Release, which returns flagged channels to the setup pose, then
 * Write for each occupied track from the lowest up, with a SkeletonBlend mixing in between where
 * needed. Channels without a flag are left alone, so values set from code last there. World
 * matrices follow only with Skeleton.Pose.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>Applies animations to a skeleton and tracks which of its values they control.</summary>
sealed class SkeletonPose(Skeleton skeleton)
{
    // Three channels for each bone (turn, move, scale), then one for each slot's colour, then one for its attachment.
    private readonly bool[] _held = new bool[skeleton.Bones.Length * 3 + skeleton.Slots.Length * 2];

    /// <summary>
    /// With 2 bones and 3 slots, channels 0 to 5 belong to bones, 6 to 8 to colours and 9 to 11 to
    /// attachments.
    /// </summary>
    private int Colors => skeleton.Bones.Length * 3;
    private int Attachments => Colors + skeleton.Slots.Length;

    public ReadOnlySpan<bool> Held => _held;

    public void Hold(int channel) => _held[channel] = true;

    /// <summary>Resets all animated values to the setup pose.</summary>
    public void Release()
    {
        for (int i = 0; i < _held.Length; i++)
        {
            if (!_held[i]) continue;
            _held[i] = false;
            if (i < Colors)
            {
                var bone = skeleton.Bones[i / 3];
                switch (i % 3)
                {
                    case 0: bone.Rotation = bone.Data.Rotation; break;
                    case 1: (bone.X, bone.Y) = (bone.Data.X, bone.Data.Y); break;
                    default: (bone.ScaleX, bone.ScaleY) = (bone.Data.ScaleX, bone.Data.ScaleY); break;
                }
            }
            else if (i < Attachments)
            {
                var slot = skeleton.Slots[i - Colors];
                // The flag is cleared even if the slot ignores colour keys; its colour then stays
                // as it is.
                if (!slot.IgnoresColorKeys) slot.Color = slot.Data.Color;
            }
            else
            {
                var slot = skeleton.Slots[i - Attachments];
                if (!slot.IgnoresAttachmentKeys) slot.Attachment = skeleton.FindAttachment(slot.Index, slot.Data.Attachment);
            }
        }
    }

    public void Write(SkeletonAnimation animation, float time)
    {
        Span<float> value = stackalloc float[4];
        for (int i = 0; i < animation.Timelines.Count; i++)
        {
            var timeline = animation.Timelines[i];
            // Sample takes the number of values from the length of the slice, so it must match the
            // kind's width.
            timeline.Sample(time, value[..Timeline.Width(timeline.Kind)]);
            if (timeline.Kind == TimelineKind.Color)
            {
                var slot = skeleton.Slots[timeline.Target];
                if (slot.IgnoresColorKeys) continue;
                // Starts from the setup colour, not the present one, so a higher track replaces a
                // lower one's result instead of adding to it.
                slot.Color = slot.Data.Color * new Color(value[0], value[1], value[2], value[3]);
                _held[Colors + slot.Index] = true;
                continue;
            }
            var bone = skeleton.Bones[timeline.Target];
            // Relies on Turn, Move and Scale being 0, 1 and 2, the order that Release and
            // SkeletonBlend.Mix expect.
            _held[timeline.Target * 3 + (int)timeline.Kind] = true;
            switch (timeline.Kind)
            {
                case TimelineKind.Turn: bone.Rotation = bone.Data.Rotation + value[0]; break;
                case TimelineKind.Move: (bone.X, bone.Y) = (bone.Data.X + value[0], bone.Data.Y + value[1]); break;
                case TimelineKind.Scale: (bone.ScaleX, bone.ScaleY) = (bone.Data.ScaleX * value[0], bone.Data.ScaleY * value[1]); break;
            }
        }
        for (int i = 0; i < animation.AttachmentTimelines.Count; i++)
        {
            var timeline = animation.AttachmentTimelines[i];
            var slot = skeleton.Slots[timeline.Slot];
            if (slot.IgnoresAttachmentKeys || !timeline.TrySample(time, out string? name)) continue;
            // The name is looked up in the current skin, then in the data's first one; a null name
            // empties the slot.
            slot.Attachment = skeleton.FindAttachment(slot.Index, name);
            _held[Attachments + slot.Index] = true;
        }
    }
}
