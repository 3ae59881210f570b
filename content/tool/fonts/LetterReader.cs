/*
 * Builds the glyphs of one weight from lines of text, taken in order. Read draws a plain letter
 * through Hand or passes an accent line to Compose; both end in Add, which computes the outline
 * and stores the glyph in _known. Later lines look up earlier glyphs there, so a letter must stand
 * before the lines that use it.
 */
namespace Vorna.Content;

/// <summary>Reads letters.txt into glyphs; the file itself explains how a letter is written.</summary>
class LetterReader(Weight weight, string file)
{
    private readonly Dictionary<string, Glyph> _known = [];

    public List<Glyph> Read(string[] lines)
    {
        bool tall = false;
        for (int i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                // A lone word sets tall for the letters after it: "tall" turns it on, another word
                // turns it off.
                if (words.Length == 0 || words[0] is "//" or "weight") continue;
                else if (words.Length == 1) tall = words[0] == "tall";
                else if (words[0] == "accent") for (int n = 0; n < words[2].Length; n++)
                    Compose(words[2][n], _known[words[3][n].ToString()], _known[words[1]]);
                else
                {
                    var glyph = new Glyph { Name = words[0], Tall = tall };
                    new Hand(weight, glyph, _known).Write(words[1..]);
                    Add(glyph);
                }
            }
            catch (Exception e) { throw new ContentException(file, i + 1, e.Message); }
        }
        // Drops glyphs with a negative Code, except "missing". TrueType.Characters builds its runs
        // from this ascending order.
        return [.. _known.Values.Where(g => g.Code >= 0 || g.Name == "missing").OrderBy(g => g.Code)];
    }

    /// <summary>
    /// A repeated name throws in _known.Add, and Read reports it with the line's number.
    /// </summary>
    private void Add(Glyph glyph)
    {
        glyph.Outline = Outline.Of(glyph.Strokes, weight["soft"]);
        _known.Add(glyph.Name, glyph);
    }

    // A letter with an accent over its middle, or under it (or under its "foot").
    private void Compose(char name, Glyph letter, Glyph mark)
    {
        Outline ink = letter.Outline, accent = mark.Outline;
        bool above = accent.Top > weight["x"];
        double x = !above && letter.Options.TryGetValue("foot", out double foot) ? foot * weight["unit"] : (ink.Left + ink.Right) / 2;
        // With x at 500 and a letter 700 high, the mark rises by 200 * 0.92 = 184.
        double lift = above ? (ink.Top - weight["x"]) * 0.92 : 0;
        var shift = new Point(x - (accent.Left + accent.Right) / 2, lift);
        Add(new Glyph
        {
            Name = name.ToString(),
            Tall = letter.Tall,
            BaseLetter = letter.BaseLetter,
            Strokes = [.. letter.Strokes, .. mark.Strokes.Select(s => s.Moved(shift))],
        });
    }
}
