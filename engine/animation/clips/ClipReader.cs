/*
 * Turns the text of a clip or controller file into a Clip or an AnimatorController. Read walks the
 * lines once and fills one Draft per clip or state: a line with a colon becomes a track or events
 * through ReadTrack, and other lines are options. Drafts become clips only after the last line,
 * because a length may depend on the last key and a state may name a follower declared further
 * down. The first error ends the reading with a ClipException. The line counter is instance state,
 * so the static methods create a new reader for each call.
 */
using System.Globalization;
using System.Numerics;

namespace Vorna.Engine;

/// <summary>A syntax error in a clip or controller file.</summary>
public sealed class ClipException(string file, int line, string reason) : FormatException($"{file}({line}): {reason}")
{
    public int Line => line;
    public string Reason => reason;
}

/// <summary>
/// Parses clips and controllers. Each line names what changes and, after a colon, its keys: the time in seconds, the values and
/// the ease by which they are reached. docs/animation.md describes the format.
/// </summary>
/// <param name="find">Looks up a sprite or clip by type and name; may return null.</param>
public sealed class ClipReader(string file, string text, Func<Type, string, object?> find)
{
    /// <summary>
    /// Numbers lists how many values a key may have. A sprite has 0 because ReadKey doesn't count
    /// its name, and a colour in # notation counts as 4.
    /// </summary>
    private static readonly Dictionary<string, (ClipChange Change, int[] Numbers)> Changes = new()
    {
        ["move"] = (ClipChange.Move, [2, 3]),
        ["turn"] = (ClipChange.Turn, [1, 3]),
        ["scale"] = (ClipChange.Scale, [1, 2, 3]),
        ["size"] = (ClipChange.Size, [2]),
        ["color"] = (ClipChange.Color, [4]),
        ["fade"] = (ClipChange.Fade, [1]),
        ["active"] = (ClipChange.Active, [1]),
        ["sprite"] = (ClipChange.Sprite, [0]),
    };

    private readonly string _name = System.IO.Path.GetFileNameWithoutExtension(file);
    private int _line;

    /// <summary>The clip or state that is being parsed.</summary>
    private sealed class Draft(string name)
    {
        public readonly string Name = name;
        public readonly List<ClipTrack> Tracks = [];
        public readonly List<ClipEvent> Events = [];
        /// <summary>
        /// -1 marks a length that no option has set; Time refuses negative input, so a written
        /// length can't be mistaken for it.
        /// </summary>
        public float Length = -1, Speed = 1;
        public bool Loops;
        public string Next = "";
        public Clip? Clip;
        public int Line;

        /// <summary>
        /// A clip named by the clip option wins over the draft's own tracks, events and length.
        /// Otherwise an unset length becomes the time of the last key or event: a last key at 0.5
        /// and an event at 0.8 give 0.8, and nothing at all gives 0.
        /// </summary>
        public Clip ToClip() => Clip ?? new Clip(Name, Length >= 0 ? Length : Last, Loops, Tracks, Events);
        private float Last =>
            Math.Max(Tracks.Select(track => track.Keys[^1].Time).DefaultIfEmpty().Max(), Events.Select(e => e.Time).DefaultIfEmpty().Max());
    }

    public static Clip ReadClip(string file, string text, Func<Type, string, object?> find) => new ClipReader(file, text, find).Clip();
    public static AnimatorController ReadController(string file, string text, Func<Type, string, object?> find) =>
        new ClipReader(file, text, find).Controller();

    private Clip Clip()
    {
        // The draft is open from the start, so a clip's lines need no state before them. A state
        // line adds a second draft, which is how it is noticed here.
        var drafts = Read(new Draft(_name));
        return drafts.Count == 1
            ? drafts[0].ToClip()
            : throw Error(drafts[1].Line, "a clip has no states; a controller's file ends in .animator");
    }

    private AnimatorController Controller()
    {
        var drafts = Read(null);
        if (drafts.Count == 0) throw Error(1, "there is no state");
        foreach (var draft in drafts)
        {
            if (draft.Next != "" && !drafts.Exists(other => other.Name == draft.Next))
                throw Error(draft.Line, $"there is no state '{draft.Next}' to follow");
            // Find returns the first state of that name, so the error points at the later
            // namesake.
            if (drafts.Find(other => other.Name == draft.Name) != draft)
                throw Error(draft.Line, $"there are two states '{draft.Name}'");
        }
        return new AnimatorController(_name,
            drafts.Select(draft => new AnimatorState(draft.Name, draft.ToClip(), draft.Speed, draft.Next)));
    }

    private List<Draft> Read(Draft? open)
    {
        var drafts = new List<Draft>();
        if (open != null) drafts.Add(open);
        foreach (string line in text.Split('\n'))
        {
            // Counted before blank lines and comments are skipped, so that errors show the line as
            // an editor numbers it.
            _line++;
            // Also removes the carriage return that the split leaves in files with Windows line
            // ends.
            string trimmed = line.Trim();
            if (trimmed == "" || trimmed.StartsWith('#')) continue;
            int colon = trimmed.IndexOf(':');
            if (colon >= 0)
            {
                if (open == null) throw Error("a state must begin first: state NAME");
                ReadTrack(open, trimmed[..colon].Trim(), trimmed[(colon + 1)..]);
                continue;
            }
            var words = new Queue<string>(trimmed.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            // The rest of the line is read as options of the new state, so "state Run speed 2 then
            // Idle" is complete in itself. Later lines add to the same state until the next one
            // begins.
            if (words.Peek() == "state")
            {
                words.Dequeue();
                drafts.Add(open = new Draft(Word(words, "state")) { Line = _line });
            }
            while (words.Count > 0) ReadOption(open ?? throw Error("a state must begin first: state NAME"), words);
        }
        return drafts;
    }

    private void ReadOption(Draft open, Queue<string> words)
    {
        string option = words.Dequeue();
        switch (option)
        {
            case "loop": open.Loops = true; break;
            case "length": open.Length = Time(Word(words, option)); break;
            case "speed": open.Speed = Number(Word(words, option)); break;
            case "then": open.Next = Word(words, option); break;
            case "clip":
                string name = Word(words, option);
                // An unknown clip is an error, whereas an unknown sprite in ReadKey just becomes
                // null.
                open.Clip = find(typeof(Clip), name) as Clip ?? throw Error($"there is no clip '{name}'");
                break;
            default: throw Error($"'{option}' is unknown here: write loop, length, speed, then or clip, or put a colon before the keys");
        }
    }

    private void ReadTrack(Draft open, string head, string keys)
    {
        // The last word is the change and everything before it the path, which may therefore
        // contain blanks: "Left Arm turn" turns "Left Arm". A bare "turn" has an empty path,
        // meaning the player's own object.
        int blank = head.LastIndexOf(' ');
        string path = blank < 0 ? "" : head[..blank].Trim(), change = head[(blank + 1)..];
        var parts = keys.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0) throw Error($"'{head}' has no keys");
        if (change == "call")
        {
            if (path != "") throw Error("calls go to the player's own object");
            open.Events.AddRange(parts.Select(ReadCall));
            return;
        }
        int dot = change.IndexOf('.');
        if (dot > 0)
        {
            // The 4 and the empty keys only fill the constructor; Add replaces both with what it
            // has read.
            Add(open, new ClipTrack(path, ClipChange.Member, change[..dot], change[(dot + 1)..], 4, []), parts, [1, 2, 3, 4]);
            return;
        }
        if (!Changes.TryGetValue(change, out var kind))
            throw Error($"'{change}' can't be changed: write {string.Join(", ", Changes.Keys)}, call or Component.Member");
        // A sprite is bound as a member called Sprite without a component name, so the slot takes
        // the first component that has one.
        Add(open, new ClipTrack(path, kind.Change, "", kind.Change == ClipChange.Sprite ? "Sprite" : "", 0, []), parts, kind.Numbers);
    }

    private void Add(Draft open, ClipTrack track, string[] parts, int[] numbers)
    {
        int count = 0;
        var keys = new ClipKey[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            keys[i] = ReadKey(track, parts[i], out int found);
            // All keys of a track must agree in their count, because the track stores a single
            // Numbers for them. The first key decides which of the allowed counts it is.
            if (!numbers.Contains(found) || i > 0 && found != count)
                throw Error(
                    $"'{parts[i]}' has {found} values; each key of a {track.Change.ToString().ToLowerInvariant()} "
                    + $"has {string.Join(" or ", numbers)}, all the same");
            count = found;
            // Times must strictly rise, so two keys at the same time are refused too. Draft relies
            // on this when it takes the last key as the latest.
            if (i > 0 && keys[i].Time <= keys[i - 1].Time)
                throw Error($"'{parts[i]}' comes too early: keys must be in order of time");
        }
        open.Tracks.Add(track with { Numbers = count, Keys = keys });
    }

    private ClipKey ReadKey(ClipTrack track, string text, out int count)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        float time = Time(words[0]);
        words.RemoveAt(0);
        count = 0;
        // Everything after the time is the sprite's name, rejoined with single blanks, so no ease
        // can be given. Nothing or "none" clears the sprite.
        if (track.Change == ClipChange.Sprite)
            return new ClipKey(time, default, Ease.Step,
                words is [] or ["none"] ? null : find(typeof(Sprite), string.Join(' ', words)) as Sprite);
        var ease = Ease.Linear;
        // A last word that starts with a letter is the ease, provided that a value precedes it:
        // "0.5 10 20 OutQuad" leaves the values 10 and 20. Names are case-sensitive.
        if (words.Count > 1 && char.IsAsciiLetter(words[^1][0]) && words[^1] is not ("true" or "false"))
        {
            if (!Enum.TryParse(words[^1], out ease))
                throw Error($"'{words[^1]}' is not an ease: write {string.Join(", ", Enum.GetNames<Ease>())}");
            words.RemoveAt(words.Count - 1);
        }
        if (words is ["true" or "false"])
        {
            count = 1;
            return new ClipKey(time, new Vector4(words[0] == "true" ? 1 : 0, 0, 0, 0), Ease.Step);
        }
        if (words.Count == 1 && words[0].StartsWith('#'))
        {
            if (!Color.TryParse(words[0], out var color))
                throw Error($"'{words[0]}' is not a colour (#rrggbb or #rrggbbaa)");
            // #rrggbb has 7 characters, so a longer text carries an alpha, which a color track
            // would not write.
            if (track.Change == ClipChange.Color && words[0].Length > 7)
                throw Error("color leaves the alpha as it is; write another line with fade");
            count = 4;
            return new ClipKey(time, Tweens.ToVector(color), ease);
        }
        var value = new Vector4();
        // Counts all words although the vector takes only four; a fifth value is not parsed, but
        // the count makes Add refuse the key.
        count = words.Count;
        for (int i = 0; i < Math.Min(count, 4); i++) value[i] = Number(words[i]);
        return new ClipKey(time, value, track.Change == ClipChange.Active ? Ease.Step : ease);
    }

    private ClipEvent ReadCall(string text)
    {
        // The limit of 3 keeps the remaining text together as one argument: "0.5 Say Hello there"
        // calls Say with "Hello there". Without it, the argument is an empty string. A comma can't
        // be part of it, as ReadTrack has already split there.
        var words = text.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
        return words.Length > 1
            ? new ClipEvent(Time(words[0]), words[1], words.Length > 2 ? words[2] : "")
            : throw Error($"'{text}' calls nothing: write the time and the operation");
    }

    private string Word(Queue<string> words, string option) =>
        words.TryDequeue(out string? word) ? word : throw Error($"after '{option}' something is missing");

    /// <summary>Seconds: "0.25s" or "0.25".</summary>
    private float Time(string word) =>
        Number(word.EndsWith('s') ? word[..^1] : word) is >= 0 and var time ? time : throw Error($"'{word}' is a negative time");

    /// <summary>
    /// The invariant culture keeps the point as decimal sign on every machine. TryParse accepts NaN
    /// and turns 1e99 into infinity, hence the check for finite numbers.
    /// </summary>
    private float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw Error($"'{word}' is not a number");

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can use it in throw
    /// expressions. _line is right only while Read runs; later checks pass the draft's own line.
    /// </summary>
    private ClipException Error(string message) => Error(_line, message);
    private ClipException Error(int line, string message) => new(file, line, message);
}
