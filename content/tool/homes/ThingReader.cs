/*
 * Turns the text of a rig into things, top to bottom. A bundle line comes first; each thing line
 * then starts a Thing through Begin, and Add puts the lines that follow on the latest thing, with
 * calls, hides and tracks going to that thing's latest animation. Track and Values change written
 * keys into the skeleton's units and directions. Colour variants are made last. The names of bones
 * and slots aren't checked here but when ThingSkeleton looks them up.
 */
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Reads a things.rig; README.md of the homes explains its lines.</summary>
static class ThingReader
{
    /// <summary>
    /// The words that may end a key. Another word in that place is parsed as a number, so a
    /// misspelt one throws.
    /// </summary>
    private static readonly Dictionary<string, KeyEase> Eases = new()
    {
        ["soft"] = new(0.37f, 0, 0.63f, 1),
        ["straight"] = KeyEase.Linear,
        ["in"] = new(0.33f, 0, 0.67f, 0.33f),
        ["out"] = new(0.33f, 0.67f, 0.67f, 1),
        ["cut"] = KeyEase.Hold,
    };

    public static (string Bundle, List<Thing> Things) Read(ContentSource source, string file)
    {
        var lines = source.Rows(file).Select(row => new RigLine(source, file, row.Number, row.Words)).ToList();
        if (lines.FirstOrDefault()?.Words is not ["bundle", var bundle])
            throw source.Error(file, 1, "it begins with 'bundle NAME'");
        var things = new List<Thing>();
        foreach (var line in lines.Skip(1))
            if (line.Words[0] == "thing") things.Add(Begin(line));
            else Add(things.LastOrDefault() ?? throw line.Error("this belongs to no thing"), line);
        // Variants are made after the last line because the copies take Slots, Uncut and TouchBox
        // as they stand, while sharing the lists of bones and animations. A thing tree with the
        // tints red,blue gives tree, tree_red and tree_blue.
        return (bundle.ToLowerInvariant(), [.. things.SelectMany(thing => thing.InAllColours())]);
    }

    private static Thing Begin(RigLine line)
    {
        if (line.Words is not [_, var name, "foot", ..])
            throw line.Error("write 'thing NAME foot X Y'");
        string drawing = $"{line.File[..line.File.LastIndexOf('/')]}/{name}.svg";
        if (!line.Source.Has(drawing)) throw line.Error($"there is no drawing {name}.svg");
        return new Thing(line, name, drawing, line.PointAt(3)) { FacesRight = line.Has("faces-right") };
    }

    private static void Add(Thing thing, RigLine line)
    {
        ThingAnimation Current() => thing.Animations.LastOrDefault() ?? throw line.Error("this belongs to no animation");
        switch (line.Words)
        {
            case ["bone", var name, ..]:
                thing.Bones.Add(new(line, name, line.PointAt(2), line.After("on") ?? "root", line.NumberAfter("along", 0),
                    line.NumberAfter("squash", 1), line.Has("level"), line.AllAfter("holds")));
                break;
            // 'door=gate' shows the part gate in the slot door; a plain 'door' names both.
            case ["slots", .. var slots]: thing.Slots = [.. slots.Select(slot => (slot.Split('=')[0], slot.Split('=')[^1]))]; break;
            case ["tints", var families, .. var colours]:
                thing.Tints.AddRange(families.Split(',')
                    .Select(family => new ThingTint(line, family, [.. colours.Select(hex => "#" + hex)])));
                break;
            case ["uncut", var part]: thing.Uncut = part; break;
            case ["box", ..]: thing.TouchBox = new Rect(line.PointAt(1).X, line.PointAt(1).Y, line.PointAt(3).X, line.PointAt(3).Y); break;
            case ["animation", var name, var length, ..]: thing.Animations.Add(Animation(thing, line, name, line.Parse(length))); break;
            case ["call", var name, var time]: Current().Calls.Add(new(line.Parse(time), name)); break;
            case ["hide", var slot]: Current().Hidden.Add((line, slot)); break;
            // The cases above are tried first, so a target can't be named 'bone', 'slots' or
            // 'box'. With 'a,b turn : ...' each target gets its own track.
            case [var targets, var change, ":", .. var keys]:
                Current().Tracks.AddRange(targets.Split(',').Select(target => Track(line, target, change, keys, Current().Repeats)));
                break;
            default: throw line.Error("this is not a rig line");
        }
    }

    private static ThingAnimation Animation(Thing thing, RigLine line, string name, float length)
    {
        var animation = new ThingAnimation(name, length, line.Has("repeats"));
        // The tracks come from an earlier animation of the same thing and keep that one's Repeats;
        // calls and hidden slots aren't taken over. Tracks written below this line come later in
        // the list, so ThingSkeleton prefers them for the same target and kind.
        if (line.After("like") is { } other)
            animation.Tracks.AddRange(
                thing.Animations.Find(known => known.Name == other)?.Tracks ?? throw line.Error($"there is no {other} to be like"));
        return animation;
    }

    /// <summary>
    /// Each key is a time, its values and perhaps an ease, with commas between keys. '0 ~ 5 in 4s'
    /// becomes the value 0 at 0, 5 at 2 and 0 at 4 seconds, which ends where it began and so loops
    /// without a jump.
    /// </summary>
    private static ThingTrack Track(RigLine line, string target, string change, string[] words, bool repeats)
    {
        // "A ~ B in 4s" goes from A to B and back.
        string[][] written = string.Join(' ', words).Split([" ~ ", " in "], StringSplitOptions.None) is [var from, var to, var period]
            && words.Contains("~")
            ? [["0", .. from.Split(' ')], [$"{line.Parse(period) / 2}", .. to.Split(' ')], [period, .. from.Split(' ')]]
            : [.. string.Join(' ', words).Split(", ").Select(key => key.Split(' '))];
        var keys = new List<ThingKey>();
        // Each change word has one kind however many numbers follow, so it doesn't matter which
        // key sets this last.
        TimelineKind kind = default;
        foreach (string[] key in written)
        {
            // '0.5 20 out' gives the value 20 and the ease out; without a known last word, the
            // values run to the end and the ease is soft.
            bool hasEase = Eases.TryGetValue(key[^1], out var ease);
            (kind, float[] values) = Values(line, change, [.. key[1..(hasEase ? ^1 : ^0)].Select(line.Parse)]);
            keys.Add(new(line.Parse(key[0]), values, hasEase ? ease : Eases["soft"]));
            // Equal times are refused as well, so the times rise strictly.
            if (keys is [.., var before, var last] && last.Time <= before.Time)
                throw line.Error($"{key[0]} comes after a later key");
        }
        return new(line, target, kind, [.. keys], repeats);
    }

    /// <summary>Converts to skeleton coordinates: y up, counterclockwise.</summary>
    private static (TimelineKind, float[]) Values(RigLine line, string change, float[] written) => (change, written) switch
    {
        ("turn", [var degrees]) => (TimelineKind.Turn, [-degrees]),
        ("move", [var x, var y]) => (TimelineKind.Move, [x * ThingSkeleton.Unit, -y * ThingSkeleton.Unit]),
        ("lift", [var height]) => (TimelineKind.Move, [0, height * ThingSkeleton.Unit]),
        ("scale", [var both]) => (TimelineKind.Scale, [both, both]),
        ("scale", [var x, var y]) => (TimelineKind.Scale, [x, y]),
        ("width", [var x]) => (TimelineKind.Scale, [x, 1]),
        ("height", [var y]) => (TimelineKind.Scale, [1, y]),
        ("fade", [var alpha]) => (TimelineKind.Color, [1, 1, 1, alpha]),
        _ => throw line.Error($"nothing can '{change}' by {written.Length} numbers"),
    };
}
