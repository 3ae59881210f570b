/*
 * Turns the JSON of shared animations into SkeletonAnimation objects for one rig. The constructor
 * loads the named curves first, because the keys refer to them. Read then takes one animation
 * after another, collects its chain of ancestors with Layers and lets each layer replace tracks of
 * the ones before it. Tracks flattens a layer into single tracks, which ReadKeys and ReadShown
 * convert to timelines, while names are resolved to indices in the rig's bones and slots.
 */
using System.Text.Json;

namespace Vorna.Engine;

/// <summary>Reads the hand-written animations that characters with the same rig share.</summary>
sealed class MovementReader
{
    /// <summary>
    /// Belongs to the caller's JsonDocument, so Read must finish before that is disposed.
    /// </summary>
    private readonly JsonElement _animations;
    private readonly BoneData[] _bones;
    private readonly SlotData[] _slots;
    private readonly Dictionary<string, int> _slotOf;
    private readonly float _unit;
    /// <summary>
    /// Keys without an easing of their own use the curve named soft, which the source has to
    /// define.
    /// </summary>
    private readonly Dictionary<string, KeyEase> _curves = new() { ["linear"] = KeyEase.Linear, ["hold"] = KeyEase.Hold };

    public MovementReader(JsonElement root, BoneData[] bones, SlotData[] slots, Dictionary<string, int> slotOf, float unit)
    {
        (_bones, _slots, _slotOf, _unit) = (bones, slots, slotOf, unit);
        _animations = root.GetProperty("animations");
        // A curve may also be given by the name of one above it, since ReadCurve looks in the
        // entries collected so far.
        foreach (var curve in root.GetProperty("curves").EnumerateObject()) _curves[curve.Name] = ReadCurve(curve.Value);
    }

    public SkeletonAnimation[] Read() => _animations.EnumerateObject().Select(a => Read(a.Name, a.Value)).ToArray();

    private SkeletonAnimation Read(string name, JsonElement source)
    {
        try
        {
            // A later layer replaces a whole track and doesn't merge keys: if the base turns a
            // bone with five keys and the heir with two, the two remain. The kind in the key keeps
            // bone 3 and slot 3 apart.
            var timelines = new Dictionary<(TimelineKind, int), Timeline>();
            var shown = new Dictionary<int, AttachmentTimeline>();
            var layers = Layers(source);
            foreach (var layer in layers)
            {
                foreach (var (target, kind, keys) in Tracks(layer, "bones"))
                {
                    int bone = Array.FindIndex(_bones, b => b.Name == target);
                    if (bone < 0) throw new FormatException($"the rig has no bone {target}");
                    var part = kind switch
                    {
                        "turn" => TimelineKind.Turn,
                        "move" => TimelineKind.Move,
                        "scale" => TimelineKind.Scale,
                        _ => throw new FormatException($"a bone can't {kind}"),
                    };
                    timelines[(part, bone)] = ReadKeys(part, bone, keys);
                }
                foreach (var (target, kind, keys) in Tracks(layer, "slots"))
                {
                    if (!_slotOf.TryGetValue(target, out int slot))
                        throw new FormatException($"the rig has no slot {target}");
                    if (kind == "colour") timelines[(TimelineKind.Color, slot)] = ReadKeys(TimelineKind.Color, slot, keys);
                    else if (kind == "show") shown[slot] = ReadShown(slot, keys);
                    else throw new FormatException($"a slot can't {kind}");
                }
            }
            // The last layer that has the field wins, so an animation's own list of events
            // replaces the inherited one completely.
            JsonElement? Own(string field) =>
                layers.Select(l => l.TryGetProperty(field, out var v) ? v : (JsonElement?)null).LastOrDefault(v => v != null);
            // Sorted because SkeletonAnimation promises events in order of time; events at the
            // same time keep their order in the source.
            var events = Own("events")?.EnumerateArray().Select(e => new SkeletonEvent(e[0].GetSingle(), e[1].GetString()!))
                .OrderBy(e => e.Time);
            return new SkeletonAnimation
            {
                Name = name,
                Length = Own("length")?.GetSingle() ?? throw new FormatException("it has no length"),
                Loops = Own("loop")?.GetBoolean() ?? false,
                Timelines = timelines.Values.ToArray(),
                AttachmentTimelines = shown.Values.ToArray(),
                Events = events?.ToArray() ?? [],
            };
        }
        catch (Exception e) when (e is FormatException or KeyNotFoundException or InvalidOperationException or ArgumentException
                or IndexOutOfRangeException)
        {
            // Gives the listed errors one type and adds the animation's name, which the inner
            // messages lack.
            throw new FormatException($"animation {name}: {e.Message}", e);
        }
    }

    /// <summary>The chain of animations that this one inherits from through "like", base first and itself last.</summary>
    private List<JsonElement> Layers(JsonElement source)
    {
        var layers = new List<JsonElement> { source };
        while (layers[0].TryGetProperty("like", out var like))
        {
            if (!_animations.TryGetProperty(like.GetString()!, out var other))
                throw new FormatException($"there is no {like} to be like");
            // Ends a circle of likes: the chain may grow to 17 animations, and a further ancestor
            // is taken for a loop.
            if (layers.Count > 16) throw new FormatException("it is based on itself");
            layers.Insert(0, other);
        }
        return layers;
    }

    /// <summary>
    /// One entry can serve several targets: "arm_l arm_r" with turn and move yields four tracks. A
    /// missing field yields none.
    /// </summary>
    private static IEnumerable<(string Target, string Kind, JsonElement Keys)> Tracks(JsonElement layer, string field)
    {
        if (!layer.TryGetProperty(field, out var targets)) yield break;
        foreach (var target in targets.EnumerateObject())
            foreach (string name in target.Name.Split(' '))
                foreach (var track in target.Value.EnumerateObject())
                    yield return (name, track.Name, track.Value);
    }

    private Timeline ReadKeys(TimelineKind kind, int target, JsonElement keys)
    {
        int count = keys.GetArrayLength(), width = Timeline.Width(kind);
        var times = new float[count];
        var values = new float[count * width];
        var easings = new KeyEase[count];
        for (int i = 0; i < count; i++)
        {
            var key = keys[i];
            times[i] = key[0].GetSingle();
            // Times must strictly rise, because Timeline.Sample stops at the first key later than
            // the time it is asked for.
            if (i > 0 && times[i] <= times[i - 1])
                throw new FormatException($"the key at {times[i]} comes after a later one");
            var value = values.AsSpan(i * width, width);
            // Position of the optional easing in a key: 2 for a turn (time, angle, easing), 3 for
            // a move or scale with x and y, and 2 for a colour, whose four values come from one
            // string.
            int next = kind == TimelineKind.Color ? 2 : 1 + width;
            switch (kind)
            {
                // The source uses clockwise angles and y down.
                case TimelineKind.Turn: value[0] = -key[1].GetSingle(); break;
                // With a unit of 0.015, a move by 10, 20 becomes 0.15, -0.3.
                case TimelineKind.Move: (value[0], value[1]) = (key[1].GetSingle() * _unit, -key[2].GetSingle() * _unit); break;
                case TimelineKind.Scale: (value[0], value[1]) = (key[1].GetSingle(), key[2].GetSingle()); break;
                case TimelineKind.Color: (value[0], value[1], value[2], value[3]) = Color.Parse(key[1].GetString()!); break;
            }
            easings[i] = key.GetArrayLength() > next ? ReadCurve(key[next]) : _curves["soft"];
        }
        return new Timeline(kind, target, times, values, easings);
    }

    private AttachmentTimeline ReadShown(int slot, JsonElement keys)
    {
        // The names of a slot's looks share its index in _slotOf, so comparing indices rejects a
        // look of another slot.
        string? Name(string name) =>
            name == "hidden" ? null : _slotOf.TryGetValue(name, out int at) && at == slot ? name
                : throw new FormatException($"slot {_slots[slot].Name} can't show {name}");
        return new AttachmentTimeline(slot,
            keys.EnumerateArray().Select(k => k[0].GetSingle()).ToArray(),
            keys.EnumerateArray().Select(k => Name(k[1].GetString()!)).ToArray());
    }

    private KeyEase ReadCurve(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.Array)
            return new(value[0].GetSingle(), value[1].GetSingle(), value[2].GetSingle(), value[3].GetSingle());
        return _curves.TryGetValue(value.GetString()!, out var curve) ? curve : throw new FormatException($"there is no curve {value}");
    }
}
