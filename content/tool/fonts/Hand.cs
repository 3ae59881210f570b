/*
 * Interprets the words of a letter as pen commands and appends the resulting strokes to its glyph.
 * Write splits the words into commands with their numbers; Line, Bend and Straight add curves to a
 * pending list, and Finish turns that list into a Stroke. The position is kept twice, on the grid
 * and in thousandths of an em, because overshoot moves only the latter.
 */
namespace Vorna.Content;

/// <summary>Builds one letter's strokes.</summary>
class Hand(Weight weight, Glyph glyph, Dictionary<string, Glyph> known)
{
    private readonly List<Curve> _curves = [];
    private Point _start, _last;                                 // in thousandths of an em
    private double _x, _y;                                       // the last point, in grid coordinates
    private Pen _pen;

    public void Write(string[] words)
    {
        for (int i = 0; i < words.Length;)
        {
            string word = words[i++];
            // A lower-case second letter marks an option, as in "stem 0.8", while "M10 4" is the
            // command M with 10 and 4.
            bool named = word[0] == '+' || word.Length > 1 && char.IsLower(word[1]);
            var n = new List<double>();
            if (!named && word.Length > 1) n.Add(double.Parse(word[1..]));
            // A word with a plus sign would parse as a number too, but it always begins an
            // inclusion.
            while (i < words.Length && words[i][0] != '+' && double.TryParse(words[i], out double number)) { n.Add(number); i++; }
            double round = weight["round"];
            if (word[0] == '+') Include(known[word[1..]], n);
            else if (named) glyph.Options[word] = n[0];
            else switch (word[0])
                {
                    case 'M':
                        Finish(false, false);
                        (_x, _y) = (n[0], n[1]);
                        _start = _last = Place(_x, _y);
                        _pen = Nib(1);
                        break;
                    // Also changes the end of the curve just drawn, so the width passes gradually
                    // from the old pen to the new.
                    case 'w': _pen = Nib(n[0]); if (_curves.Count > 0) _curves[^1] = _curves[^1] with { End = _pen }; break;
                    case 'L': Line(n[0], n[1]); break;
                    case 'H': Line(n[0], _y); break;
                    case 'V': Line(_x, n[0]); break;
                    // U leaves vertically and arrives horizontally; S does the reverse. From (0,
                    // 0), "U 5 10" with a round of 0.6 has its control points at (0, 6) and (2,
                    // 10).
                    case 'U':
                        Bend(_x, _y + (n[1] - _y) * round, n[0] + (_x - n[0]) * round, n[1], n[0], n[1], i < words.Length
                        && words[i][0] == 'H'); break;
                    case 'S': Bend(_x + (n[0] - _x) * round, _y, n[0], n[1] + (_y - n[1]) * round, n[0], n[1], false); break;
                    case 'C': Bend(n[0], n[1], n[2], n[3], n[4], n[5], false); break;
                    case 'Z': Finish(true, false); break;
                    case 'F': Finish(true, true); break;
                    default: throw new($"what is {word}?");
                }
        }
        Finish(false, false);
    }

    /// <summary>
    /// Uses the options read so far, so "stem" and "bar" must come before the commands they are to
    /// affect.
    /// </summary>
    private Pen Nib(double size) =>
        new(weight["stem"] / 2 * size * glyph.Option("stem", 1), weight["bar"] / 2 * size * glyph.Option("bar", 1));

    // Converts grid coordinates to thousandths of an em. The pen's centre stays half a pen height inside the guide lines.
    private Point Place(double gx, double gy)
    {
        double half = Nib(1).Y, line = glyph.Tall ? 14 : 10, high = weight[glyph.Tall ? "capital" : "x"] - half;
        return new(gx * weight["unit"],
            gy < 0 ? half + gy / 4 * weight["descent"]
            : gy <= line || glyph.Tall ? half + gy / line * (high - half)
            : high + (gy - line) / (15 - line) * (weight["ascent"] - half - high));
    }

    private void Line(double gx, double gy)
    {
        var end = Place(gx, gy);
        // At an unchanged grid height the line keeps the actual height, overshoot included, and so
        // stays level.
        Straight(gy == _y ? end with { Y = _last.Y } : end);
        (_x, _y) = (gx, gy);
    }

    private void Straight(Point end)
    {
        var third = (end - _last) * (1 / 3.0);
        _curves.Add(new(_last, _last + third, end - third, end, _pen, _pen));
        _last = end;
    }

    // Adds a curve. Round tops and bottoms overshoot the guide line a little, unless they continue flat.
    private void Bend(double bx, double by, double cx, double cy, double gx, double gy, bool flat)
    {
        // The overshoot left by the previous curve, carried into the first control point so that
        // the curve sets off in the intended direction.
        Point before = _last - Place(_x, _y), over = default;
        if (cy == gy && !flat && (gy is 0 or -4 or 15 || gy == (glyph.Tall ? 14 : 10)))
            over = new(0, gy > 0 ? weight["over"] : -weight["over"]);
        var end = Place(gx, gy) + over;
        _curves.Add(new(_last, Place(bx, by) + before, Place(cx, cy) + over, end, _pen, _pen));
        (_x, _y, _last) = (gx, gy, end);
    }

    private void Finish(bool closed, bool filled)
    {
        // No pen means no stroke has begun, so finishing again after Z or F adds nothing.
        if (_pen == default) return;
        if (closed && (_last - _start).Length > 1) Straight(_start);
        if (_curves.Count == 0) Straight(_start + new Point(1, 0));        // a dot
        // The curves are copied, since the list is cleared for the next stroke.
        glyph.Strokes.Add(new([.. _curves], closed, filled));
        _curves.Clear();
        _pen = default;
    }

    // Adds another letter's strokes. The numbers are the offset right and up, then optionally its scale and its pen's.
    private void Include(Glyph part, List<double> n)
    {
        Finish(false, false);
        // The part's strokes are already in thousandths of an em, so the offset is converted
        // first; 14 up is one capital height.
        var by = n.Count > 1 ? new Point(n[0] * weight["unit"], n[1] * weight["capital"] / 14) : default;
        glyph.Strokes.AddRange(part.Strokes.Select(s => s.Moved(by, n.Count > 2 ? n[2] : 1, n.Count > 3 ? n[3] : 1)));
    }
}
