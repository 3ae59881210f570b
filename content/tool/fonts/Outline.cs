/*
 * Merges the strokes of a letter into clean contours and measures their extent. Outline.Of draws
 * the strokes into one Skia path, unites them and reads the result back as Pieces; each contour
 * then passes through Close, gets its direction checked and goes through Soften. The order
 * matters, because Soften tells inner corners from outer ones by the direction.
 */
using SkiaSharp;

namespace Vorna.Content;

// The union of a letter's strokes: closed contours of quadratic curves, clockwise outside and counter-clockwise inside.
// From A over the control point B to C; a straight piece has B in its middle.
record Piece(Point A, Point B, Point C, bool Straight)
{
    public static Piece Line(Point a, Point c) => new(a, (a + c) * 0.5, c, true);
    public Piece Reversed => new(C, B, A, Straight);
    public Point At(double t) => A * ((1 - t) * (1 - t)) + B * (2 * t * (1 - t)) + C * (t * t);
    /// <summary>
    /// The mean of the chord and the way over B, an estimate for a curve and exact for a straight
    /// piece.
    /// </summary>
    public double Length => ((B - A).Length + (C - B).Length + (C - A).Length) / 2;
    public Piece Part(double from, double to)
    {
        if (Straight) return Line(At(from), At(to));
        // The new control point lies on the tangent at the cut. For the first half of a curve (0
        // to 0.5), it is the middle of A and B.
        Point a = At(from), c = At(to), way = (B - A) * (1 - from) + (C - B) * from;
        return new(a, a + way * (to - from), c, false);
    }
}

class Outline
{
    public readonly List<List<Piece>> Contours;
    public readonly double Left, Right, Top;

    public Outline(List<List<Piece>> contours)
    {
        Contours = contours;
        // Samples each piece at 16 points, leaving out its end, where the next piece starts.
        // Without contours the default point makes all bounds 0 instead of throwing.
        var dots = contours.SelectMany(c => c).SelectMany(p => Enumerable.Range(0, 16).Select(i => p.At(i / 16.0)))
            .DefaultIfEmpty().ToList();
        (Left, Right, Top) = (dots.Min(p => p.X), dots.Max(p => p.X), dots.Max(p => p.Y));
    }

    public static Outline Of(List<Stroke> strokes, double soft)
    {
        using var builder = new SKPathBuilder { FillType = SKPathFillType.Winding };
        foreach (var stroke in strokes) stroke.Draw(builder);
        using var path = builder.Detach();
        using var union = path.Simplify() ?? throw new("the strokes don't unite");

        var contours = new List<List<Piece>>();
        var points = new SKPoint[4];
        using var walk = union.CreateRawIterator();
        for (SKPathVerb verb; (verb = walk.Next(points)) != SKPathVerb.Done;)
        {
            Point P(int i) => new(points[i].X, points[i].Y);
            if (verb == SKPathVerb.Move) contours.Add([]);
            else if (verb == SKPathVerb.Line) contours[^1].Add(Piece.Line(P(0), P(1)));
            else if (verb == SKPathVerb.Quad) contours[^1].Add(new(P(0), P(1), P(2), false));
            else if (verb != SKPathVerb.Close) throw new($"a {verb} in an outline");
        }
        // The filled side is to the right of every contour.
        return new([.. contours.Select(Close).Where(c => c.Count > 2).Select(c =>
        {
            // Probes one unit to the left of the longest piece's middle, where a curve runs
            // parallel to its chord. Ink there means the contour runs the wrong way, so both the
            // pieces and their order are reversed.
            var piece = c.MaxBy(p => p.Length)!;
            var beside = piece.At(0.5) + (piece.C - piece.A).Unit.Left;
            return Soften(union.Contains((float)beside.X, (float)beside.Y) ? [.. c.Select(p => p.Reversed).Reverse()] : c, soft);
        })]);
    }

    // Closes the contour and leaves out pieces too short to see.
    private static List<Piece> Close(List<Piece> contour)
    {
        var kept = new List<Piece>();
        // A kept piece starts where the last kept one ended, so a dropped piece leaves no gap.
        foreach (var piece in contour)
            if (piece.Length > 1) kept.Add(kept.Count > 0 ? piece with { A = kept[^1].C } : piece);
        if (kept.Count == 0) return kept;
        if ((kept[0].A - kept[^1].C).Length > 1) kept.Add(Piece.Line(kept[^1].C, kept[0].A));
        else kept[^1] = kept[^1] with { C = kept[0].A };
        return kept;
    }

    // Rounds the corners where strokes meet.
    private static List<Piece> Soften(List<Piece> contour, double soft)
    {
        int count = contour.Count;
        // cut[i] is the length taken off the start of piece i, and cut[i + 1] off its end.
        var cut = new double[count + 1];
        for (int i = 0; i < count; i++)
        {
            Piece a = contour[i], b = contour[(i + 1) % count];
            // The sine of the turn. With ink on the right, a left turn (positive) is an inner
            // corner; the dot product catches turns beyond 90 degrees, whose sine gets small
            // again.
            double turn = Point.Cross((a.C - a.B).Unit, (b.B - b.A).Unit);
            if (turn > 0.15 || turn > 0 && Point.Dot(a.C - a.B, b.B - b.A) < 0)
                cut[i + 1] = Math.Min(soft, Math.Min(a.Length, b.Length) * 0.45);
        }
        cut[0] = cut[count];
        var round = new List<Piece>();
        for (int i = 0; i < count; i++)
        {
            var piece = contour[i];
            var part = piece.Part(cut[i] / piece.Length, 1 - cut[i + 1] / piece.Length);
            // The old corner becomes the control point. The first corner has no previous piece
            // yet, so it is rounded after the loop.
            if (cut[i] > 0 && round.Count > 0) round.Add(new(round[^1].C, piece.A, part.A, false));
            round.Add(part);
        }
        if (cut[0] > 0) round.Add(new(round[^1].C, contour[0].A, round[0].A, false));
        return round;
    }
}
