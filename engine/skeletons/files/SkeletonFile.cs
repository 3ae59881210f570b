/*
 * Saves a SkeletonData to bytes and builds it again from them. The format has no field names or
 * offsets, so Write and Read must handle the same fields in the same order, and a change to one
 * needs the same change in the other. Bones come first, then slots, skins, the table of easings
 * and the animations, because later parts hold indices into earlier ones and Read checks each
 * against a list whose length it already knows. Sprites aren't stored; after reading,
 * SkeletonData.TakeSprites has to assign them.
 */
using System.Numerics;
using System.Text;

namespace Vorna.Engine;

/// <summary>The binary skeleton format. Numbers are little-endian; strings are length-prefixed UTF-8.</summary>
public static class SkeletonFile
{
    /// <summary>
    /// The lowest byte is written first, so the file starts with 56 53 4B 31, the letters in
    /// reading order.
    /// </summary>
    private const uint Magic = 0x314B5356;   // "VSK1"
    // Far above any real count; stops a damaged file from causing a huge allocation.
    private const int MaxCount = 20_000;
    /// <summary>
    /// These numbers are stored in the file; renumbering them would make files already written
    /// unreadable.
    /// </summary>
    private const byte RegionKind = 0, MeshKind = 1, BoxKind = 2;

    public static byte[] Write(SkeletonData data)
    {
        var stream = new MemoryStream();
        using var w = new BinaryWriter(stream, Encoding.UTF8);
        w.Write(Magic);
        w.Write(data.Name);
        w.Write(data.Unit);
        w.Write(data.BlendTime);

        WriteBones(w, data.Bones);
        WriteSlots(w, data.Slots);
        WriteSkins(w, data.Skins);

        // Each distinct easing is stored once, compared by its four numbers, and keys refer to it
        // by index. A key then takes one byte while the index is below 128, instead of 16 for four
        // floats.
        var easings = data.Animations.SelectMany(a => a.Timelines).SelectMany(t => t.Easings).Distinct().ToList();
        w.Write7BitEncodedInt(easings.Count);
        foreach (var e in easings) { w.Write(e.X1); w.Write(e.Y1); w.Write(e.X2); w.Write(e.Y2); }
        w.Write7BitEncodedInt(data.Animations.Count);
        foreach (var animation in data.Animations) Write(w, animation, easings);
        // The array is taken before the writer is disposed, so anything pending has to reach the
        // stream first.
        w.Flush();
        return stream.ToArray();
    }

    private static void WriteBones(BinaryWriter w, IReadOnlyList<BoneData> bones)
    {
        w.Write7BitEncodedInt(bones.Count);
        foreach (var bone in bones)
        {
            w.Write(bone.Name);
            // A signed short, because -1 stands for no parent and would take five bytes in the
            // 7-bit encoding.
            w.Write((short)bone.Parent);
            w.Write(bone.X); w.Write(bone.Y); w.Write(bone.Rotation); w.Write(bone.ScaleX); w.Write(bone.ScaleY);
            w.Write(bone.Level);
        }
    }

    private static void WriteSlots(BinaryWriter w, IReadOnlyList<SlotData> slots)
    {
        w.Write7BitEncodedInt(slots.Count);
        foreach (var slot in slots)
        {
            w.Write(slot.Name);
            w.Write7BitEncodedInt(slot.Bone);
            // The format has no null: a missing name is written as an empty string, which
            // NullIfEmpty turns back.
            w.Write(slot.Attachment ?? "");
            w.Write(slot.Color.R); w.Write(slot.Color.G); w.Write(slot.Color.B); w.Write(slot.Color.A);
        }
    }

    private static void WriteSkins(BinaryWriter w, IReadOnlyList<Skin> skins)
    {
        w.Write7BitEncodedInt(skins.Count);
        foreach (var skin in skins)
        {
            w.Write(skin.Name);
            w.Write7BitEncodedInt(skin.Attachments.Count);
            // The name in the key is skipped, because Skin.Add forms the key again from the
            // attachment's own name.
            foreach (var ((slot, _), attachment) in skin.Attachments)
            {
                w.Write7BitEncodedInt(slot);
                // The name goes before the kind, since ReadAttachment is handed the name and
                // starts by reading the kind.
                w.Write(attachment.Name);
                Write(w, attachment);
            }
        }
    }

    private static void Write(BinaryWriter w, SkeletonAnimation animation, List<KeyEase> easings)
    {
        w.Write(animation.Name);
        w.Write(animation.Length);
        w.Write(animation.Loops);
        w.Write7BitEncodedInt(animation.Timelines.Count);
        foreach (var timeline in animation.Timelines)
        {
            w.Write((byte)timeline.Kind);
            w.Write7BitEncodedInt(timeline.Target);
            w.Write7BitEncodedInt(timeline.Times.Count);
            foreach (float time in timeline.Times) w.Write(time);
            // The number of values isn't stored; the reader derives it from the kind, so 5 colour
            // keys mean 20 values.
            foreach (float value in timeline.Values) w.Write(value);
            // Finds every easing, because the table was collected from these same timelines.
            foreach (var easing in timeline.Easings) w.Write7BitEncodedInt(easings.IndexOf(easing));
        }
        w.Write7BitEncodedInt(animation.AttachmentTimelines.Count);
        foreach (var timeline in animation.AttachmentTimelines)
        {
            w.Write7BitEncodedInt(timeline.Slot);
            w.Write7BitEncodedInt(timeline.Times.Count);
            for (int i = 0; i < timeline.Times.Count; i++)
            {
                w.Write(timeline.Times[i]);
                w.Write(timeline.Names[i] ?? "");
            }
        }
        w.Write7BitEncodedInt(animation.Events.Count);
        foreach (var e in animation.Events)
        {
            w.Write(e.Time);
            w.Write(e.Name);
        }
    }

    /// <exception cref="InvalidDataException">The file is not a skeleton, or is truncated.</exception>
    public static SkeletonData Read(ReadOnlyMemory<byte> bytes)
    {
        using var r = new BinaryReader(new MemoryStream(bytes.ToArray()), Encoding.UTF8);
        try
        {
            // An InvalidDataException passes the catch below unchanged, so this message reaches
            // the caller without the prefix.
            if (r.ReadUInt32() != Magic) throw new InvalidDataException("not a skeleton file");
            string name = r.ReadString();
            float unit = r.ReadSingle(), blendTime = r.ReadSingle();

            var bones = new BoneData[Count(r)];
            for (int i = 0; i < bones.Length; i++)
            {
                // C# evaluates arguments from left to right, so their order here is the order of
                // the fields in the file. The same holds for the other constructor calls that
                // read.
                bones[i] = new(r.ReadString(), r.ReadInt16(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle(),
                    r.ReadSingle(), r.ReadSingle(), r.ReadBoolean());
                // Bone 0 can only have -1, bone 3 can have -1 to 2. This keeps the rule that
                // parents come before their children and rules out circles.
                if (bones[i].Parent >= i || bones[i].Parent < -1)
                    throw new InvalidDataException($"bone {bones[i].Name} comes before its parent");
            }
            var slots = new SlotData[Count(r)];
            for (int i = 0; i < slots.Length; i++)
                slots[i] = new(r.ReadString(), Index(r, bones.Length), NullIfEmpty(r.ReadString()), ReadColor(r));
            var skins = new Skin[Count(r)];
            for (int i = 0; i < skins.Length; i++)
            {
                skins[i] = new Skin(r.ReadString());
                // Reads the slot, then the name, then the attachment with its kind, as WriteSkins
                // wrote them.
                for (int n = Count(r); n > 0; n--) skins[i].Add(Index(r, slots.Length), ReadAttachment(r, r.ReadString()));
            }

            var easings = new KeyEase[Count(r)];
            for (int i = 0; i < easings.Length; i++) easings[i] = new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle());
            var animations = new SkeletonAnimation[Count(r)];
            for (int i = 0; i < animations.Length; i++) animations[i] = ReadAnimation(r, bones.Length, slots.Length, easings);
            return new SkeletonData
            {
                Name = name,
                Unit = unit,
                BlendTime = blendTime,
                Bones = bones,
                Slots = slots,
                Skins = skins,
                Animations = animations,
            };
        }
        catch (Exception e) when (e is EndOfStreamException or FormatException or ArgumentException)
        {
            // Besides a file that ends early, this covers malformed 7-bit numbers and strings, and
            // data that the constructors of Timeline and MeshAttachment refuse.
            throw new InvalidDataException("the skeleton file is damaged: " + e.Message, e);
        }
    }

    /// <summary>
    /// The parameters bones and slots are counts, used as limits for the indices that are read.
    /// </summary>
    private static SkeletonAnimation ReadAnimation(BinaryReader r, int bones, int slots, KeyEase[] easings)
    {
        string name = r.ReadString();
        float length = r.ReadSingle();
        bool loops = r.ReadBoolean();
        var timelines = new Timeline[Count(r)];
        for (int i = 0; i < timelines.Length; i++)
        {
            var kind = (TimelineKind)r.ReadByte();
            // The cast accepts any byte, so the range is checked here. Color is the last kind; one
            // added after it must move this limit.
            if (kind > TimelineKind.Color)
                throw new InvalidDataException($"animation {name} has a track of an unknown kind");
            // A colour belongs to a slot, the other kinds to a bone, so the limit depends on the
            // kind.
            int target = Index(r, kind == TimelineKind.Color ? slots : bones);
            int keys = Count(r);
            var times = ReadNumbers(r, keys);
            // At most 20,000 keys with 4 values each, so the product can't overflow.
            var values = ReadNumbers(r, keys * Timeline.Width(kind));
            var leads = new KeyEase[keys];
            for (int k = 0; k < keys; k++) leads[k] = easings[Index(r, easings.Length)];
            // With no keys the constructor throws an ArgumentException, which Read reports as a
            // damaged file.
            timelines[i] = new(kind, target, times, values, leads);
        }
        var shown = new AttachmentTimeline[Count(r)];
        for (int i = 0; i < shown.Length; i++)
        {
            int slot = Index(r, slots), keys = Count(r);
            var times = new float[keys];
            var names = new string?[keys];
            for (int k = 0; k < keys; k++) (times[k], names[k]) = (r.ReadSingle(), NullIfEmpty(r.ReadString()));
            shown[i] = new(slot, times, names);
        }
        var events = new SkeletonEvent[Count(r)];
        for (int i = 0; i < events.Length; i++) events[i] = new(r.ReadSingle(), r.ReadString());
        return new SkeletonAnimation
        {
            Name = name,
            Length = length,
            Loops = loops,
            Timelines = timelines,
            AttachmentTimelines = shown,
            Events = events,
        };
    }

    private static void Write(BinaryWriter w, Attachment attachment)
    {
        switch (attachment)
        {
            case RegionAttachment region:
                w.Write(RegionKind);
                w.Write(region.Region);
                w.Write(region.Center.X); w.Write(region.Center.Y); w.Write(region.Size.X); w.Write(region.Size.Y);
                w.Write(region.Rotation);
                break;
            case MeshAttachment mesh:
                w.Write(MeshKind);
                w.Write(mesh.Region);
                Write(w, mesh.Points);
                Write(w, mesh.PicturePoints);
                w.Write7BitEncodedInt(mesh.Triangles.Length);
                foreach (ushort corner in mesh.Triangles) w.Write(corner);
                break;
            // Any other type is stored as a plain outline and comes back as a
            // BoundingBoxAttachment, so a new type needs its own case here and in ReadAttachment.
            default:
                w.Write(BoxKind);
                Write(w, attachment.Points);
                break;
        }
    }

    private static void Write(BinaryWriter w, ReadOnlySpan<Vector2> points)
    {
        w.Write7BitEncodedInt(points.Length);
        foreach (var point in points) { w.Write(point.X); w.Write(point.Y); }
    }

    /// <summary>
    /// Reads the count once, then calls item that many times in order; each call moves the reader
    /// forward.
    /// </summary>
    private static T[] ReadList<T>(BinaryReader r, Func<T> item) => [.. Enumerable.Range(0, Count(r)).Select(_ => item())];

    private static Vector2[] ReadPoints(BinaryReader r) => ReadList(r, () => new Vector2(r.ReadSingle(), r.ReadSingle()));

    private static Attachment ReadAttachment(BinaryReader r, string name) => r.ReadByte() switch
    {
        RegionKind =>
            new RegionAttachment(name, r.ReadString(), new(r.ReadSingle(), r.ReadSingle()),
                new(r.ReadSingle(), r.ReadSingle()), r.ReadSingle()),
        MeshKind => new MeshAttachment(name, r.ReadString(), ReadPoints(r), ReadPoints(r), ReadList(r, r.ReadUInt16)),
        BoxKind => new BoundingBoxAttachment(name, ReadPoints(r)),
        _ => throw new InvalidDataException($"attachment {name} is of an unknown kind"),
    };

    private static Color ReadColor(BinaryReader r) => new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle());

    private static float[] ReadNumbers(BinaryReader r, int count)
    {
        var numbers = new float[count];
        for (int i = 0; i < count; i++) numbers[i] = r.ReadSingle();
        return numbers;
    }

    /// <summary>
    /// Checks the count before the caller allocates: 20,000 passes, while 20,001 or a negative
    /// number throws.
    /// </summary>
    private static int Count(BinaryReader r)
    {
        int count = r.Read7BitEncodedInt();
        return count is >= 0 and <= MaxCount ? count : throw new InvalidDataException($"a list of {count} entries");
    }

    /// <summary>
    /// Reads an index into a list of count entries; when the list is empty, any index throws.
    /// </summary>
    private static int Index(BinaryReader r, int count)
    {
        int index = r.Read7BitEncodedInt();
        return index >= 0 && index < count ? index : throw new InvalidDataException($"entry {index} of a list of {count}");
    }

    private static string? NullIfEmpty(string text) => text.Length == 0 ? null : text;
}
