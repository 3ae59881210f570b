namespace Vorna.Content;

// Computes side bearings, and kerning for pairs such as "To". Two letters are well spaced when their facing edges "push" each other as
// much as two stems do: each row of the letters pushes by the inverse square of its distance, so near parts count most and deep hollows
// hardly.
class Spacing
{
    private const int Row = 10, Lowest = -300, Rows = 150;
    private readonly Weight _weight;
    private readonly Dictionary<Glyph, (double[] Left, double[] Right, int Count)> _edges = [];
    public readonly List<Glyph> Classes;                // letters that are kerned; accented forms follow their base letter
    public readonly int[,] Kern;                        // by Classes, in thousandths of an em

    public Spacing(Weight weight, List<Glyph> glyphs)
    {
        _weight = weight;
        Glyph tall = glyphs.First(g => g.Name == "H"), small = glyphs.First(g => g.Name == "n");
        double side = weight["side"];
        foreach (var glyph in glyphs.Where(g => g.BaseLetter == g))
        {
            if (glyph.Outline.Contours.Count == 0) { glyph.Width = glyph.Option("wide", 5) * weight["unit"]; continue; }
            var stem = glyph.Tall ? tall : small;
            double ink = glyph.Outline.Right - glyph.Outline.Left;
            double left = Math.Max(Gap(stem, glyph) - side, side / 2) + glyph.Option("left", 0),
                right = Math.Max(Gap(glyph, stem) - side, side / 2) + glyph.Option("right", 0);
            glyph.Shift = left - glyph.Outline.Left;
            glyph.Width = left + ink + right;
            if (glyph.Options.TryGetValue("digit", out double move))
            {
                double even = (weight["digit"] - ink) / 2 + move;
                glyph.ProportionalOffset = new(left + 8 - even, glyph.Width + 16 - weight["digit"]);
                (glyph.Shift, glyph.Width) = (even - glyph.Outline.Left, weight["digit"]);
            }
        }
        foreach (var glyph in glyphs.Where(g => g.BaseLetter != g))
        {
            Outline ink = glyph.Outline, own = glyph.BaseLetter.Outline;
            // for an accent wider than its letter
            double room = Math.Max(0, Math.Max(own.Left - ink.Left, ink.Right - own.Right) - side * 0.6);
            (glyph.Shift, glyph.Width) = (glyph.BaseLetter.Shift + room, glyph.BaseLetter.Width + 2 * room);
        }

        Classes = [.. glyphs.Where(g => g.BaseLetter == g && (char.IsLetter((char)g.Code) || ".,:;!?-–—‚„…".Contains((char)g.Code)))];
        Kern = new int[Classes.Count, Classes.Count];
        for (int a = 0; a < Classes.Count; a++)
            for (int b = 0; b < Classes.Count; b++)
            {
                Glyph left = Classes[a], right = Classes[b];
                double now = left.Width - left.Shift - left.Outline.Right + right.Shift + right.Outline.Left;
                double kern = Math.Clamp((Gap(left, right) - now) * 0.85, -weight["kern"], weight["kern"]);
                if (Math.Abs(kern) > 7) Kern[a, b] = (int)Math.Round(kern);
            }
    }

    // The distance between the ink of two neighbours at which they push like two stems.
    private double Gap(Glyph a, Glyph b)
    {
        var (_, from, rowsA) = Edges(a);
        var (to, _, rowsB) = Edges(b);
        double stems = 2 * _weight["side"], nearest = stems * 0.35, rest = Math.Min(rowsA, rowsB) / (stems * stems), low = -400, high = 400;
        while (high - low > 0.5)
        {
            double middle = (low + high) / 2, push = 0;
            for (int row = 0; row < Rows; row++)
            {
                double gap = middle + from[row] + to[row];
                push += gap < nearest ? 1 : 1 / (gap * gap);
            }
            if (push > rest) low = middle; else high = middle;
        }
        return low;
    }

    // The inset of the outline from the letter's left and right extremes, row by row, and the number of rows.
    private (double[] Left, double[] Right, int Count) Edges(Glyph glyph)
    {
        if (_edges.TryGetValue(glyph, out var known)) return known;
        double[] left = new double[Rows], right = new double[Rows];
        Array.Fill(left, 1e9);
        Array.Fill(right, 1e9);
        foreach (var piece in glyph.Outline.Contours.SelectMany(c => c))
            for (double t = 0; t <= 1; t += 0.01)
            {
                var p = piece.At(t);
                for (int near = -2, row = (int)((p.Y - Lowest) / Row); near <= 2; near++)
                {
                    left[row + near] = Math.Min(left[row + near], p.X - glyph.Outline.Left);
                    right[row + near] = Math.Min(right[row + near], glyph.Outline.Right - p.X);
                }
            }
        return _edges[glyph] = (left, right, left.Count(x => x < 1e9) - 4);
    }
}
