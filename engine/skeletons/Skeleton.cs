using System.Numerics;

namespace Vorna.Engine;

/// <summary>A skeleton instance: its pose, attachments, skin and colours.</summary>
public sealed class Skeleton
{
    private Skin? _skin;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        Bones = new Bone[data.Bones.Count];
        for (int i = 0; i < Bones.Length; i++)
            Bones[i] = new Bone(data.Bones[i], data.Bones[i].Parent < 0 ? null : Bones[data.Bones[i].Parent]);
        Slots = new Slot[data.Slots.Count];
        for (int i = 0; i < Slots.Length; i++)
            Slots[i] = new Slot(this, data.Slots[i], i, Bones[data.Slots[i].Bone]);
        SetToSetupPose();
        Pose();
    }

    public SkeletonData Data { get; }
    public Bone[] Bones { get; }
    /// <summary>In drawing order, back to front.</summary>
    public Slot[] Slots { get; }
    public bool FlipX, FlipY;

    /// <summary>Multiplies all slots.</summary>
    public Color Color = Color.White;

    /// <summary>Slots that show something of the old skin take the new one's attachment of the same name.</summary>
    public Skin? Skin
    {
        get => _skin;
        set
        {
            var old = _skin;
            _skin = value;
            foreach (var slot in Slots)
                if (slot.Attachment is { } shown && Find(old, slot.Index, shown.Name) == shown)
                    slot.Attachment = FindAttachment(slot.Index, shown.Name);
        }
    }

    public Bone? FindBone(string? name)
    {
        foreach (var bone in Bones)
            if (bone.Name == name) return bone;
        return null;
    }

    public Slot? FindSlot(string? name)
    {
        foreach (var slot in Slots)
            if (slot.Name == name) return slot;
        return null;
    }

    public Attachment? FindAttachment(int slot, string? name) => name == null ? null : Find(_skin, slot, name);

    private Attachment? Find(Skin? skin, int slot, string name) =>
        skin?.Find(slot, name) ?? (Data.Skins.Count > 0 ? Data.Skins[0].Find(slot, name) : null);

    public void SetToSetupPose()
    {
        foreach (var bone in Bones) bone.SetToSetupPose();
        foreach (var slot in Slots) slot.SetToSetupPose();
    }

    /// <summary>Recomputes the world matrices of all bones.</summary>
    public void Pose()
    {
        var root = Matrix3x2.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1);
        foreach (var bone in Bones) bone.Place(root);
    }

    /// <summary>The axis-aligned bounds of all visible attachments after the given transform; empty if none is visible.</summary>
    public Rect Bounds(in Matrix3x2 space)
    {
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (var slot in Slots)
        {
            if (slot.Attachment is not PictureAttachment attachment) continue;
            var place = slot.Bone.World * space;
            foreach (var point in attachment.Points)
            {
                var p = Vector2.Transform(point, place);
                min = Vector2.Min(min, p);
                max = Vector2.Max(max, p);
            }
        }
        return min.X <= max.X ? new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y) : default;
    }
}
