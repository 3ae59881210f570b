/*
 * Walks the score's order and collects timed notes. The public Read lets the longest track of a
 * section set its length, has the shorter ones repeated, and then moves _now on by that many bars.
 * The private Read turns steps into notes: Time places them, and Pitches resolves names, glides
 * and chord voices. The first track named 'chords' makes no notes; it only tells the others their
 * chord. Since _notes and _now keep growing, a Player serves for one Read.
 */
namespace Vorna.Content;

/// <summary>Turns a score into notes: instrument, pitch, start and length.</summary>
class Player(Recipes recipes, Score score)
{
    // Three voices for each kind of chord, in semitones above its root. Larger chords leave the root to the bass.
    private static readonly Dictionary<string, int[]> Chords = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["dim"] = [0, 3, 6],
        ["aug"] = [0, 4, 8],
        ["sus2"] = [0, 2, 7],
        ["sus4"] = [0, 5, 7],
        ["add9"] = [2, 4, 7],
        ["6"] = [4, 7, 9],
        ["m6"] = [3, 7, 9],
        ["7"] = [4, 7, 10],
        ["m7"] = [3, 7, 10],
        ["maj7"] = [4, 7, 11],
        ["dim7"] = [3, 6, 9],
        ["m7b5"] = [3, 6, 10],
        ["7sus4"] = [5, 7, 10],
        ["9"] = [2, 4, 10],
        ["m9"] = [2, 3, 10],
        ["maj9"] = [2, 4, 11],
        ["7b9"] = [1, 4, 10],
    };

    private readonly List<Note> _notes = [];
    private double _now;

    /// <summary>All notes, and how long the score lasts in seconds.</summary>
    public (List<Note> Notes, double Length) Read()
    {
        foreach (string together in score.Order)
        {
            // 'a+b' in the order plays two parts at once.
            var tracks = together.Split('+')
                .SelectMany(name => score.Parts.GetValueOrDefault(name) ?? throw score.Line.Error($"there is no part '{name}'")).ToList();
            var chords = tracks.Find(track => track.Player == "chords");
            int bars = tracks.Select(track => track.Bars.Length).DefaultIfEmpty().Max();
            foreach (var track in tracks)
            {
                // 2 bars repeat evenly within 4, but 3 don't. AddTrack refuses lines without bars,
                // so this doesn't divide by zero.
                if (bars % track.Bars.Length != 0)
                    throw track.Line.Error($"{track.Bars.Length} bars don't go evenly into {bars}");
                if (track != chords) Read(track, bars, chords);
            }
            _now += bars * score.Beats * 60 / score.Tempo;
        }
        return _notes.Count > 0 ? (_notes, _now) : throw score.Line.Error("there are no notes");
    }

    private void Read(Track track, int bars, Track? chords)
    {
        if (recipes.Instruments.GetValueOrDefault(track.Player) is not { Layers.Count: > 0 } instrument)
            throw track.Line.Error($"there is no instrument '{track.Player}'");
        // The index of the first note of the latest step, for '-' to lengthen. It is kept across
        // bars, so a note can be held over a bar line.
        int last = _notes.Count;
        for (int bar = 0; bar < bars; bar++)
        {
            string[] steps = track.Bars[bar % track.Bars.Length];
            if (score.Music && 48 % steps.Length != 0)
                throw track.Line.Error($"{steps.Length} steps don't share bar {bar + 1} evenly");
            // With eight steps in a bar of 4 beats at tempo 120, step 2 is beat 1, or 0.5 seconds
            // in. A sound ignores bars and tempo here and spaces its steps by score.Step.
            double Time(double step) =>
                track.At + (score.Music
                    ? _now + (bar * score.Beats + Swing(step / steps.Length * score.Beats)) * 60 / score.Tempo
                    : step * score.Step);

            for (int i = 0; i < steps.Length; i++)
            {
                string step = steps[i];
                // After a rest, last is past the end of the list, so a following '-' lengthens
                // nothing.
                if (step == ".") { last = _notes.Count; continue; }
                if (step == "-")
                {
                    for (int n = last; n < _notes.Count; n++) _notes[n] = _notes[n] with { Length = Time(i + 1) - _notes[n].Start };
                    continue;
                }
                last = _notes.Count;
                double level = track.Level * (step.EndsWith('!') ? 1.4 : step.StartsWith('(') ? 0.5 : 1);
                foreach (string name in step.Trim('!', '(', ')').Split('+'))
                    foreach (var (from, to) in Pitches(track, name, chords, bar, (double)i / steps.Length))
                        _notes.Add(new(instrument, Time(i), Time(i + 1) - Time(i), from, to, level, track.Pan));
            }
        }
    }

    /// <summary>Applies swing by delaying the second half of each beat.</summary>
    private double Swing(double beats)
    {
        // With a swing of 0.6, beat 1.5 moves to 1.6 and 1.25 to 1.3; a swing of 0.5 changes
        // nothing.
        double whole = Math.Floor(beats), part = beats - whole;
        return whole + (part < 0.5 ? part * 2 * score.Swing : score.Swing + (part * 2 - 1) * (1 - score.Swing));
    }

    /// <summary>The pitch or pitches that a note's text stands for, each with the pitch that it glides to.</summary>
    private IEnumerable<(double From, double To)> Pitches(Track track, string name, Track? chords, int bar, double within)
    {
        if (name is not ("*" or [>= '0' and <= '9']))
        {
            string[] ends = name.Split('>');
            return [(track.Line.Pitch(ends[0]), track.Line.Pitch(ends[^1]))];
        }
        if (chords == null)
            throw track.Line.Error($"'{name}' needs a line of chords in the same part");
        string[] row = chords.Bars[bar % chords.Bars.Length];
        // In a bar of two chords, steps from the middle on take the second. What follows a slash
        // is the bass, used only by '0'.
        string[] chord = row[(int)(within * row.Length)].Split('/');
        // Bbm7 splits into the root Bb, tone 10, and the kind m7.
        int letters = chord[0].Length > 1 && chord[0][1] is '#' or 'b' ? 2 : 1, root = chords.Line.Tone(chord[0][..letters]);
        if (!Chords.TryGetValue(chord[0][letters..], out int[]? kind))
            throw chords.Line.Error($"'{chord[0]}' is not a known chord");

        // within the octave that starts at the track's lowest note
        double Place(int tone) => track.From + (tone - track.From % 12 + 24) % 12;
        // For Am above a lowest note of 60, the tones 9, 12 and 16 land on 69, 60 and 64, and
        // sorting gives 60, 64, 69. Then '1' to '3' pick a voice, and '4' is '1' an octave higher.
        double[] voices = [.. kind.Select(tone => Place(root + tone)).Order()];
        if (name == "0") voices = [Place(chord.Length > 1 ? chords.Line.Tone(chord[1]) : root)];
        else if (name != "*") voices = [voices[(name[0] - '1') % 3] + (name[0] - '1') / 3 * 12];
        return voices.Select(pitch => (pitch, pitch));
    }
}
