/*
 * Parses recipe files into instruments and scores. Lines drops comments and joins continued lines;
 * then Read handles them one by one, with _layers, _score and _part remembering which heading the
 * next lines belong to. Each handler takes the words it knows out of its Line, and End then
 * rejects the rest, so a misspelt setting is an error. Names are shared by all files given to a
 * Recipes, but a heading doesn't carry over to the next file.
 */
using System.Globalization;
using System.Text;

namespace Vorna.Content;

/// <summary>A line of a recipe: words, then settings as pairs of a name and a value, then notes after a colon.</summary>
class Line(string file, int number, string text)
{
    /// <summary>
    /// Reading a word or setting removes it, which is how End knows what is left.
    /// </summary>
    private readonly List<string> _words = [.. text.Split(':')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries)];

    public string Text => text;

    /// <summary>The notes, bar by bar; null when the line has no colon.</summary>
    public string[][]? Bars { get; } = !text.Contains(':') ? null :
        [.. text[(text.IndexOf(':') + 1)..].Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(bar => bar.Length > 0)];

    public string Word()
    {
        if (_words.Count == 0) throw Error("a word is missing");
        string word = _words[0];
        _words.RemoveAt(0);
        return word;
    }

    public string[] Rest()
    {
        string[] rest = [.. _words];
        _words.Clear();
        return rest;
    }

    /// <summary>The value of a setting: a number, or a note such as C4.</summary>
    public double Setting(string name, double otherwise, double least = double.MinValue)
    {
        int at = _words.IndexOf(name);
        if (at < 0) return otherwise;
        if (at + 1 == _words.Count) throw Error($"'{name}' has no value");
        string value = _words[at + 1];
        // Only the first pair goes, so a setting given twice leaves a word for End to reject.
        _words.RemoveRange(at, 2);
        double found = Number(value) ?? Pitch(value);
        return found >= least ? found : throw Error($"'{name}' can't be less than {least}");
    }

    /// <summary>Throws if the line has words that nothing has read.</summary>
    public void End() { if (_words.Count > 0) throw Error($"'{_words[0]}' is unexpected here"); }

    public static double? Number(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : null;

    /// <summary>A note's name as a number of semitones; C4 is 60.</summary>
    public double Pitch(string name) =>
        name.Length > 1 && char.IsAsciiDigit(name[^1])
            ? Tone(name[..^1]) + 12 * (name[^1] - '0' + 1)
            : throw Error($"'{name}' is not a note");

    public int Tone(string name)
    {
        // The index in the string is the semitone: C is 0, E 4, F 5, B 11. Flats and sharps may
        // leave the octave: Cb is -1, so Cb4 is 59.
        int tone = name.Length is 1 or 2 && char.IsAsciiLetterUpper(name[0]) ? "C D EF G A B".IndexOf(name[0]) : -1;
        return tone < 0 || name.Length == 2 && name[1] is not ('#' or 'b')
            ? throw Error($"'{name}' is not a note")
            : tone + (name.Length == 1 ? 0 : name[1] == '#' ? 1 : -1);
    }

    /// <summary>Creates an error with this line's location.</summary>
    public ContentException Error(string message) => new(file, number, message);
}

/// <summary>One line of notes and its instrument.</summary>
record Track(Line Line, string Player, double Level, double Pan, double From, double At, string[][] Bars);

/// <summary>A sound or a piece of music as written.</summary>
record Score(Line Line, string Name, bool Music, double Tempo, double Beats, double Swing, double Loose,
    double Step, double Loudness, double Room)
{
    /// <summary>
    /// A sound, or music without an order line, plays its nameless part, which takes the notes
    /// written before any part line.
    /// </summary>
    public string[] Order { get; set; } = [""];
    public Dictionary<string, List<Track>> Parts { get; } = new() { [""] = [] };
}

/// <summary>All instruments and scores of some files.</summary>
class Recipes
{
    /// <summary>
    /// The source text of each instrument and score, under keys such as 'score rain', for TextOf.
    /// </summary>
    private readonly Dictionary<string, StringBuilder> _written = [];

    // What the next lines belong to.
    private StringBuilder _text = new();
    /// <summary>
    /// Null outside an instrument, as _score and _part are outside a score; Read relies on this to
    /// refuse misplaced lines.
    /// </summary>
    private List<Layer>? _layers;
    private Score? _score;
    private List<Track>? _part;

    public Dictionary<string, Instrument> Instruments { get; } = [];
    public Dictionary<string, Score> Scores { get; } = [];

    public Recipes(IEnumerable<string> files)
    {
        foreach (string file in files) Read(Lines(file));
    }

    /// <summary>The text of a score and its instruments, for detecting changes.</summary>
    public string TextOf(Score score)
    {
        // Including the instruments makes a change to one show in each score that plays it. A
        // player without an instrument, as 'chords' can be, adds nothing.
        var players = score.Parts.Values.SelectMany(part => part).Select(track => track.Player).Distinct();
        return _written["score " + score.Name] + string.Concat(players.Select(name => _written.GetValueOrDefault("instrument " + name)));
    }

    /// <summary>The lines without comments and empty lines. A line that starts with a bar continues the one above.</summary>
    private static List<Line> Lines(string file)
    {
        var lines = new List<(int Number, string Text)>();
        int number = 0;
        foreach (string full in File.ReadLines(file))
        {
            // A comment needs a space before its #, so F#4 survives; the space put in front lets a
            // # at the start of a line count too.
            string text = (" " + full.Replace('\t', ' ')).Split(" #")[0].Trim();
            number++;
            // The joined line keeps the number of its first line, so errors point there.
            if (text.StartsWith('|') && lines.Count > 0) lines[^1] = (lines[^1].Number, lines[^1].Text + text);
            else if (text.Length > 0) lines.Add((number, text));
        }
        return [.. lines.Select(line => new Line(file, line.Number, line.Text))];
    }

    private void Read(List<Line> lines)
    {
        (_text, _layers, _score, _part) = (new(), null, null, null);
        foreach (var line in lines)
        {
            Read(line);
            line.End();
            // Appended after Read, because a heading's handler swaps _text for a new one, which
            // must receive the heading itself.
            _text.Append(line.Text).Append('\n');
        }
    }

    private void Read(Line line)
    {
        string word = line.Word();
        // With a colon, the first word is a player's name, even if it is also a keyword below.
        if (line.Bars != null)
        {
            AddTrack(line, word);
            return;
        }
        switch (word)
        {
            case "instrument": BeginInstrument(line); break;
            case "tone" or "noise" or "string" when _layers != null: AddLayers(_layers, word, line); break;
            case "sound" or "music": BeginScore(line, word == "music"); break;
            case "part" when _score is { Music: true }: Keep(_score.Parts, line, line.Word(), _part = []); break;
            case "order" when _score is { Music: true }: _score.Order = line.Rest(); break;
            default: throw line.Error($"'{word}' isn't allowed here");
        }
    }

    private void AddTrack(Line line, string player)
    {
        string[][] bars = line.Bars!;
        if (bars.Length == 0) throw line.Error("there are no notes after the colon");
        if (_part == null) throw line.Error("notes belong in a sound or a piece of music");
        // Bar lines don't count in a sound: its bars become one, and Player spaces the steps by
        // time.
        if (!_score!.Music) bars = [[.. bars.SelectMany(bar => bar)]];
        _part.Add(new(line, player, line.Setting("level", 1), line.Setting("pan", 0), line.Setting("from", 60),
            line.Setting("at", 0), bars));
    }

    private void BeginInstrument(Line line)
    {
        (_score, _part, _layers) = (null, null, []);
        string name = line.Word();
        _written["instrument " + name] = _text = new StringBuilder();
        // The Instrument holds this same _layers list, so the tone lines below fill it later.
        // Settle can't be 0 because Instrument.Play divides by it.
        Keep(Instruments, line, name,
            new(line.Setting("level", 1), line.Setting("pan", 0), line.Setting("room", 1), line.Setting("bend", 0),
            line.Setting("settle", 0.05, 0.001), line.Setting("wobble", 0), line.Setting("speed", 6), _layers));
    }

    private void BeginScore(Line line, bool isMusic)
    {
        string name = line.Word();
        // The lower limit keeps tempo off zero, as Player divides by it.
        _score = new(line, name, isMusic, line.Setting("tempo", 120, 20), line.Setting("beats", 4, 1),
            line.Setting("swing", 0.5), line.Setting("loose", isMusic ? 0.004 : 0),
            line.Setting("step", 0.1, 0.001), line.Setting("loudness", isMusic ? -28 : -18),
            line.Setting("room", isMusic ? 0.2 : 0.12));
        Keep(Scores, line, name, _score);
        _written["score " + name] = _text = new StringBuilder();
        (_part, _layers) = (_score.Parts[""], null);
    }

    private static void Keep<T>(Dictionary<string, T> all, Line line, string name, T thing)
    {
        if (!all.TryAdd(name, thing)) throw line.Error($"there is already a '{name}'");
    }

    private static void AddLayers(List<Layer> layers, string kind, Line line)
    {
        // The fade is read first since the default of end depends on it: a layer that doesn't fade
        // needs a release to finish, here 0.05.
        double pitch = Line.Number(line.Word())
            ?? throw line.Error($"'{kind}' needs a number, the multiple of the note's pitch"), fade = line.Setting("fade", 0);
        var layer = new Layer(kind == "noise", pitch, line.Setting("level", 1), line.Setting("rise", 0.002),
            fade, line.Setting("end", fade > 0 ? 0 : 0.05),
            line.Setting("by", 1), line.Setting("depth", 0), line.Setting("width", 1));
        // 'bright' is read only for a string, so on a tone or noise End rejects it.
        if (kind != "string") { layers.Add(layer); return; }
        // With bright 0.5 and level 1 the layers get 0.5, 0.25, 0.125 and so on, about 1 in total,
        // and stop after the eighth at 0.0039. The fourth fades in half the time of the first.
        double bright = line.Setting("bright", 0.5), level = layer.Level * (1 - bright);
        // each overtone of a string is weaker and shorter than the one below
        for (int n = 1; n <= 16 && level > layer.Level * 0.003; n++, level *= bright)
            layers.Add(layer with { Pitch = pitch * n, Level = level, Fade = fade * 3 / (n + 2) });
    }
}
