/*
 * Serialises finished glyphs and their spacing into the bytes of a font file. TrueType.Write first
 * builds Outlines, because other tables need its extremes, then creates the remaining tables as
 * big-endian Bytes, and Join adds the directory and checksums. A glyph's position in the list is
 * its index in all tables, so the list must keep one order throughout. Spacing must have set Width
 * and Shift before Write is called.
 */
using System.Text;

namespace Vorna.Content;

// Writes the tables of a TrueType font. The output is deterministic: the same source gives the same bytes.
class Bytes
{
    public readonly List<byte> All = [];
    public int Length => All.Count;
    public Bytes Byte(int value) => Add([(byte)value]);
    public Bytes Text(string text) => Add(Encoding.ASCII.GetBytes(text));
    public Bytes Add(Bytes other) => Add(other.All);

    /// <summary>
    /// Writes the low 16 bits, high byte first. Negative numbers come out in two's complement (-2
    /// gives FF FE), and larger values are cut without an error.
    /// </summary>
    public Bytes Short(params IEnumerable<int> values)
    {
        foreach (int value in values) Add([(byte)(value >> 8), (byte)value]);
        return this;
    }

    public Bytes Long(params IEnumerable<long> values)
    {
        foreach (long value in values) Short((int)(value >> 16), (int)value);
        return this;
    }

    private Bytes Add(IEnumerable<byte> bytes)
    {
        All.AddRange(bytes);
        return this;
    }

    /// <summary>
    /// The outer remainder keeps aligned data unchanged: 5 bytes get 3 more, 8 bytes get none.
    /// </summary>
    public Bytes Pad() => Add(new byte[(4 - All.Count % 4) % 4]);

    public uint Sum
    {
        get
        {
            // Adds big-endian 32-bit words and lets the sum wrap, as the format's checksums do.
            // The shift runs 24, 16, 8, 0 within each word.
            uint sum = 0;
            for (int i = 0; i < All.Count; i++) sum += (uint)All[i] << 24 - i % 4 * 8;
            return sum;
        }
    }
}

static class TrueType
{
    private const int Scale = 2, Em = 1000 * Scale;
    private const long Made = 3_850_000_000;                     // a fixed day, in seconds since 1904
    private const long Magic = 0x5F0F3CF5, SumOfAll = 0xB1B0AFBA;   // what every font says, and adds up to

    private static bool IsBold(Weight weight) => weight.Class == 700;
    private static int Units(double thousandths) => (int)Math.Round(thousandths * Scale);

    public static byte[] Write(Weight weight, List<Glyph> glyphs, Spacing spacing)
    {
        var outlines = new Outlines(glyphs);
        // Descent is negative and found by subtraction, so rounding can't change the line height.
        // A line of 1200 gives 2400 units: ascent 1896, descent -504.
        int ascent = Units(weight["line"] * 0.79), descent = ascent - Units(weight["line"]);
        // Ordinal order puts capitals before small letters, as the table directory requires.
        return Join(new(StringComparer.Ordinal)
        {
            ["head"] = Head(weight, outlines),
            ["hhea"] = new Bytes().Short(1, 0, ascent, descent, 0, outlines.Widest, outlines.MinLeft, outlines.MinRight, outlines.XMax)
                .Short(1, 0, 0, 0, 0, 0, 0, 0, glyphs.Count),
            ["maxp"] = new Bytes().Short(1, 0, glyphs.Count, outlines.MostPoints, outlines.MostContours, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0),
            ["OS/2"] = Metrics(weight, glyphs, outlines, ascent, descent),
            ["post"] = new Bytes().Long(0x30000, 0).Short(-Em / 10, Em / 10).Long(0, 0, 0, 0, 0),
            ["gasp"] = new Bytes().Short(1, 1, 0xFFFF, 0b1010),
            ["name"] = Names(weight),
            ["cmap"] = Characters(glyphs),
            ["GPOS"] = Positions(glyphs, spacing),
            ["glyf"] = outlines.Glyf,
            ["loca"] = outlines.Loca,
            ["hmtx"] = outlines.Hmtx,
        });
    }

    /// <summary>The glyphs' outlines, where each begins and how wide it is, and what other tables say about all of them.</summary>
    private sealed class Outlines
    {
        public readonly Bytes Glyf = new(), Loca = new(), Hmtx = new();

        public Outlines(List<Glyph> glyphs)
        {
            foreach (var glyph in glyphs)
            {
                // Offsets are 32 bits wide, which Head announces. A glyph without contours adds
                // nothing to Glyf, so its offset equals the next one; the extra entry after the
                // loop ends the last glyph.
                Loca.Long(Glyf.Length);
                int width = Units(glyph.Width), left = 0;
                var contours = glyph.Outline.Contours.Select(contour => Points(contour, glyph.Shift)).ToList();
                if (contours.Count > 0) Write(contours, width, out left);
                Hmtx.Short(width, left);
                Widest = Math.Max(Widest, width);
            }
            Loca.Long(Glyf.Length);
        }

        public int XMin { get; private set; }
        public int YMin { get; private set; }
        public int XMax { get; private set; }
        public int YMax { get; private set; }
        public int MostPoints { get; private set; }
        public int MostContours { get; private set; }
        public int Widest { get; private set; }
        public int MinLeft { get; private set; }
        public int MinRight { get; private set; }

        private void Write(List<List<(int X, int Y, bool On)>> contours, int width, out int left)
        {
            var points = contours.SelectMany(contour => contour).ToList();
            int right = points.Max(p => p.X), low = points.Min(p => p.Y), high = points.Max(p => p.Y);
            left = points.Min(p => p.X);
            Glyf.Short(contours.Count, left, low, right, high);
            // The format wants the index of each contour's last point: contours of 4 and 3 points
            // give 3 and 6.
            int last = -1;
            foreach (var contour in contours) Glyf.Short(last += contour.Count);
            Glyf.Short(0);
            Bytes flags = new(), xs = new(), ys = new();
            // Coordinates are stored as steps from the previous point, also across contours,
            // starting at the origin.
            var before = (X: 0, Y: 0, On: true);
            foreach (var p in points)
            {
                // Only the on-curve bit is set, which tells readers that each step takes two
                // bytes, even a step of 0.
                flags.Byte(p.On ? 1 : 0);
                xs.Short(p.X - before.X);
                ys.Short(p.Y - before.Y);
                before = p;
            }
            // Padding here keeps each glyph aligned and the offsets in Loca true, since Join's own
            // Pad then has nothing to add.
            Glyf.Add(flags).Add(xs).Add(ys).Pad();
            (XMin, YMin, XMax, YMax) = (Math.Min(XMin, left), Math.Min(YMin, low), Math.Max(XMax, right), Math.Max(YMax, high));
            (MostPoints, MostContours) = (Math.Max(MostPoints, points.Count), Math.Max(MostContours, contours.Count));
            (MinLeft, MinRight) = (Math.Min(MinLeft, left), Math.Min(MinRight, width - right));
        }
    }

    // In the tables, numbers stand in the order of the format's fields; those that every font of ours shares are written as they are.
    private static Bytes Head(Weight weight, Outlines outlines) =>
        new Bytes().Short(1, 0).Long(0x10000, 0, Magic).Short(0b0011, Em).Long(0, Made, 0, Made)
            .Short(outlines.XMin, outlines.YMin, outlines.XMax, outlines.YMax, IsBold(weight) ? 1 : 0, 6, 2, 1, 0);

    /// <summary>
    /// The first and last character codes come from glyphs[1] and glyphs[^1], so the list must be
    /// sorted by Code with the unmapped glyph at 0. The bold bits must agree with Head.
    /// </summary>
    private static Bytes Metrics(Weight weight, List<Glyph> glyphs, Outlines outlines, int ascent, int descent) =>
        new Bytes().Short(4, (int)glyphs.Average(g => Units(g.Width)), weight.Class, 5, 0)
            .Short(Em * 65 / 100, Em * 6 / 10, 0, Em * 14 / 100)                              // subscripts
            .Short(Em * 65 / 100, Em * 6 / 10, 0, Em * 48 / 100, Em / 10, Em * 3 / 10, 0)     // superscripts, and the line through a word
            .Byte(2).Byte(15).Byte(weight.Class / 100 + 1).Byte(0).Byte(0).Byte(0).Byte(0).Byte(0).Byte(0).Byte(0)
            .Long(0x80000027, 0xC062, 0, 0).Text("VRNA").Short(IsBold(weight) ? 0xA0 : 0xC0, glyphs[1].Code, glyphs[^1].Code)
            .Short(ascent, descent, 0, Math.Max(ascent, outlines.YMax), Math.Max(-descent, -outlines.YMin))
            .Long(0x93, 0).Short(Units(weight["x"]), Units(weight["capital"]), 0, 32, 2);

    private static byte[] Join(SortedDictionary<string, Bytes> tables)
    {
        // The header takes 12 bytes and each directory entry 16. With 12 tables, power is 3, the
        // search fields are 128 and 64, and the first table starts at 204.
        int power = (int)Math.Log2(tables.Count), at = 12 + 16 * tables.Count;
        var font = new Bytes().Long(0x10000).Short(tables.Count, 16 << power, power, 16 * tables.Count - (16 << power));
        foreach (var (tag, table) in tables)
        {
            // Taken before Pad changes the table: the directory holds the true length, while the
            // next offset counts the padding.
            int length = table.Length;
            font.Text(tag).Long(table.Pad().Sum, at, length);
            at += table.Length;
        }
        int head = 0;
        // Must go through the tables in the same order as the loop above, or the offsets would be
        // wrong.
        foreach (var (tag, table) in tables)
        {
            if (tag == "head") head = font.Length;
            font.Add(table);
        }
        var whole = font.All.ToArray();
        // Head left 0 in this field, 8 bytes into its table, so it counted for nothing in the
        // sums. Filling in the difference makes the whole file add up to SumOfAll; Long keeps the
        // low 32 bits if it is negative.
        new Bytes().Long(SumOfAll - font.Sum).All.CopyTo(whole, head + 8);
        return whole;
    }

    /// <summary>
    /// A piece's end is left out because the next piece, or the first, starts there. Three straight
    /// pieces give 3 points; if one is curved, its control point makes 4.
    /// </summary>
    private static List<(int X, int Y, bool On)> Points(List<Piece> contour, double shift)
    {
        var points = new List<(int X, int Y, bool On)>();
        foreach (var piece in contour)
        {
            points.Add((Units(piece.A.X + shift), Units(piece.A.Y), true));
            if (!piece.Straight) points.Add((Units(piece.B.X + shift), Units(piece.B.Y), false));
        }
        return points;
    }

    private static Bytes Names(Weight weight)
    {
        bool bold = IsBold(weight);
        // Names 1 and 2 know only regular and bold, so other weights pose as families of their
        // own; 16 and 17 bring them together again. Records must be sorted by id.
        var names = new SortedDictionary<int, string>
        {
            [0] = "Made for Vorna",
            [1] = bold ? "Vorna" : "Vorna " + weight.Name,
            [2] = bold ? "Bold" : "Regular",
            [3] = "Vorna " + weight.Name + " 1.0",
            [4] = "Vorna " + weight.Name,
            [5] = "Version 1.000",
            [6] = "Vorna-" + weight.Name,
            [16] = "Vorna",
            [17] = weight.Name,
        };
        Bytes records = new(), text = new();
        foreach (var (id, name) in names)
        {
            // Each character takes two bytes, and text.Length is where this name will start, so it
            // is read before the name is added.
            records.Short(3, 1, 0x409, id, name.Length * 2, text.Length);
            text.Short(name.Select(c => (int)c));
        }
        return new Bytes().Short(0, names.Count, 6 + records.Length).Add(records).Add(text);
    }

    // The character map: runs of characters with consecutive glyphs.
    private static Bytes Characters(List<Glyph> glyphs)
    {
        var runs = new List<(int First, int Last, int Glyph)>();
        // Glyph 0 stays unmapped. Codes 65, 66, 67 and 97 at indices 1 to 4 give the runs (65, 67,
        // 1) and (97, 97, 4).
        for (int i = 1; i < glyphs.Count; i++)
            if (runs.Count > 0 && glyphs[i].Code == runs[^1].Last + 1) runs[^1] = runs[^1] with { Last = glyphs[i].Code };
            else runs.Add((glyphs[i].Code, glyphs[i].Code, i));
        // The format demands this closing run. Its difference, 0 - 0xFFFF, is 1 in 16 bits, and
        // 0xFFFF + 1 wraps to glyph 0.
        runs.Add((0xFFFF, 0xFFFF, 0));
        int power = (int)Math.Log2(runs.Count);
        // 16 fixed bytes and 8 per run: 3 runs take 40 bytes, with search fields 4, 1 and 2.
        var map = new Bytes().Short(4, 16 + 8 * runs.Count, 0, 2 * runs.Count, 2 << power, power, 2 * runs.Count - (2 << power))
            .Short(runs.Select(r => r.Last)).Short(0).Short(runs.Select(r => r.First))
            .Short(runs.Select(r => r.Glyph - r.First)).Short(runs.Select(r => 0));
        // Both platform records point to the same map at 20, after 4 bytes of header and two
        // records of 8.
        return new Bytes().Short(0, 2, 0, 3).Long(20).Short(3, 1).Long(20).Add(map);
    }

    // Feature "kern": pairs by class; every letter that is kerned is a class of its own, with its accented forms. Feature "pnum", off
    // by default: proportional digits, for words such as "Level 11".
    private static Bytes Positions(List<Glyph> glyphs, Spacing spacing)
    {
        // IndexOf gives -1 for a letter that isn't kerned, so it lands in class 0, whose row and
        // column hold only zeros.
        var classes = glyphs.Select(g => spacing.Classes.IndexOf(g.BaseLetter) + 1).ToList();
        var kerned = Enumerable.Range(0, glyphs.Count).Where(i => classes[i] > 0).ToList();
        // Places the glyph list after the matrix and the classes after that list: 3 classes and 5
        // kerned glyphs give end 34 and next 48. These are 16-bit offsets, so next must stay below
        // 65536, which limits count to about 180.
        int count = spacing.Classes.Count + 1, end = 16 + 2 * count * count, next = end + 4 + 2 * kerned.Count;
        var pairs = new Bytes().Short(2, end, 4, 0, next, next, count, count);
        for (int a = 0; a < count; a++)
            for (int b = 0; b < count; b++) pairs.Short(a * b > 0 ? Units(spacing.Kern[a - 1, b - 1]) : 0);
        pairs.Short(1, kerned.Count).Short(kerned).Short(1, 0, glyphs.Count).Short(classes);

        // Only glyphs that Spacing gave an offset are listed, in ascending order as the format
        // requires.
        var digits = Enumerable.Range(0, glyphs.Count).Where(i => glyphs[i].ProportionalOffset != default).ToList();
        var loose = new Bytes().Short(2, 8 + 4 * digits.Count, 5, digits.Count)
            .Short(digits.SelectMany(i => new[] { Units(glyphs[i].ProportionalOffset.X), Units(glyphs[i].ProportionalOffset.Y) }))
            .Short(1, digits.Count).Short(digits);

        var scripts = new Bytes().Short(2).Text("DFLT").Short(14).Text("latn").Short(14).Short(4, 0, 0, 0xFFFF, 2, 0, 1);
        // The last number of each feature is its lookup: "kern" uses 1 (pairs) and "pnum" uses 0
        // (loose), so swapping the lookups below means swapping these too.
        var features = new Bytes().Short(2).Text("kern").Short(14).Text("pnum").Short(20).Short(0, 1, 1).Short(0, 1, 0);
        // The second offset skips 6 bytes of list header, the first lookup's 8 and its data, hence
        // 14 + loose.Length.
        var lookups = new Bytes().Short(2, 6, 14 + loose.Length).Short(1, 0, 1, 8).Add(loose).Short(2, 0, 1, 8).Add(pairs);
        return new Bytes().Short(1, 0, 10, 10 + scripts.Length, 10 + scripts.Length + features.Length)
            .Add(scripts).Add(features).Add(lookups);
    }
}
