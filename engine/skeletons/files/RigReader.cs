using System.Numerics;
using System.Text.Json;

namespace Vorna.Engine;

/// <summary>
/// Builds a skeleton from hand-written sources: a rig (bones and slots in drawing units, y down), shared animations, and the parts of
/// this character's drawing.
/// </summary>
public static class RigReader
{
    private static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <param name="unit">Size of one unit of the drawing in the skeleton's space.</param>
    /// <exception cref="FormatException">The sources have an error.</exception>
    public static SkeletonData Read(string name, string rigJson, string animationsJson,
        IReadOnlyCollection<RigPart> parts, float unit = 0.015f)
    {
        using var rig = JsonDocument.Parse(rigJson, Lenient);
        using var movements = JsonDocument.Parse(animationsJson, Lenient);
        try
        {
            var (bones, places) = ReadBones(rig.RootElement.GetProperty("bones"), unit);
            var (slots, slotOf) = ReadSlots(rig.RootElement.GetProperty("slots"), bones);

            // The left and right skins are empty, because the caller mirrors the character when it turns.
            List<Skin> skins = [new("default"), new(name + "_L"), new(name + "_R")];
            foreach (var part in parts)
            {
                if (!slotOf.TryGetValue(part.Slot, out int slot))
                    throw new FormatException($"{name}: the rig has no slot {part.Slot}");
                var bone = places[slots[slot].Bone];
                var center = new Vector2(part.X + part.Width / 2 - bone.X, bone.Y - part.Y - part.Height / 2) * unit;
                if (skins.Find(skin => skin.Name == part.Skin) is not { } clothes) skins.Add(clothes = new Skin(part.Skin));
                clothes.Add(slot, new RegionAttachment(part.Slot, part.Region, center, new Vector2(part.Width, part.Height) * unit));
            }
            return new SkeletonData
            {
                Name = name,
                Unit = unit,
                BlendTime = 0.15f,
                Bones = bones,
                Slots = slots,
                Skins = skins,
                Animations = new MovementReader(movements.RootElement, bones, slots, slotOf, unit).Read(),
            };
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidOperationException)
        {
            throw new FormatException($"{name}: {e.Message}", e);
        }
    }

    private static (BoneData[] Bones, Vector2[] Places) ReadBones(JsonElement list, float unit)
    {
        var bones = new List<BoneData>();
        var places = new List<Vector2>();
        foreach (var item in list.EnumerateArray())
        {
            string name = item.GetProperty("name").GetString()!;
            int parent = -1;
            if (item.TryGetProperty("parent", out var above) && (parent = bones.FindIndex(b => b.Name == above.GetString())) < 0)
                throw new FormatException($"bone {name}: its parent {above} must come before it");
            var place = new Vector2(item.GetProperty("x").GetSingle(), item.GetProperty("y").GetSingle());
            // The skeleton's origin is at its first bone.
            var offset = (place - (parent < 0 ? places.Count > 0 ? places[0] : place : places[parent])) * unit;
            bones.Add(
                new BoneData(name, parent, offset.X, -offset.Y, Level: item.TryGetProperty("level", out var level) && level.GetBoolean()));
            places.Add(place);
        }
        return (bones.ToArray(), places.ToArray());
    }

    /// <summary>
    /// A hidden slot is an alternative attachment of the one before it: "face_idle" and "face_happy" become the slot "face".
    /// </summary>
    private static (SlotData[] Slots, Dictionary<string, int> SlotOf) ReadSlots(JsonElement list, BoneData[] bones)
    {
        var slots = new List<SlotData>();
        var slotOf = new Dictionary<string, int>();
        foreach (var item in list.EnumerateArray())
        {
            string name = item.GetProperty("name").GetString()!, boneName = item.GetProperty("bone").GetString()!;
            int bone = Array.FindIndex(bones, b => b.Name == boneName);
            if (bone < 0) throw new FormatException($"slot {name}: there is no bone {boneName}");
            if (item.TryGetProperty("shown", out var shown) && !shown.GetBoolean())
            {
                if (slots.Count == 0 || slots[^1].Bone != bone)
                    throw new FormatException($"slot {name} is hidden, but the one before it isn't another look of it");
                slots[^1] = slots[^1] with { Name = name[..name.LastIndexOf('_')] };
                slotOf[slots[^1].Name] = slots.Count - 1;
            }
            else slots.Add(new SlotData(name, bone, name, Color.White));
            slotOf[name] = slots.Count - 1;
        }
        return (slots.ToArray(), slotOf);
    }
}
