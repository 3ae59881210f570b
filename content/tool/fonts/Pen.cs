using SkiaSharp;

namespace Vorna.Content;

// Turns strokes into outlines. The pen is a rectangle: as wide as a stem, as high as a bar, with rounded corners. It never rotates, so
// all stroke ends are level.
record struct Point(double X, double Y)
{
    public static Point operator +(Point a, Point b) => new(a.X + b.X, a.Y + b.Y);
    public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y);
    public static Point operator *(Point a, double f) => new(a.X * f, a.Y * f);
    public static double Cross(Point a, Point b) => a.X * b.Y - a.Y * b.X;
    public static double Dot(Point a, Point b) => a.X * b.X + a.Y * b.Y;
    public double Length => Math.Sqrt(X * X + Y * Y);
    public Point Unit => this * (1 / Length);
    public Point Left => new(-Y, X);
}

// Half the pen's width and height.
record struct Pen(double X, double Y)
{
    private const double Square = 2.2;                           // 2 is an ellipse, more comes closer to a rectangle

    // The point of the pen's edge that faces a direction.
    public Point Edge(Point way)
    {
        double q = Square / (Square - 1), x = X * Math.Abs(way.X), y = Y * Math.Abs(way.Y),
            reach = Math.Pow(Math.Pow(x, q) + Math.Pow(y, q), 1 / q);
        return new(Math.Sign(way.X) * X * Math.Pow(x / reach, q - 1), Math.Sign(way.Y) * Y * Math.Pow(y / reach, q - 1));
    }
}

// A piece of a stroke: a cubic curve, and the pen at its ends.
record Curve(Point A, Point B, Point C, Point D, Pen Start, Pen End)
{
    public Curve Reversed => new(D, C, B, A, End, Start);
    public Point At(double t) =>
        A * ((1 - t) * (1 - t) * (1 - t)) + B * (3 * t * (1 - t) * (1 - t)) + C * (3 * t * t * (1 - t)) + D * (t * t * t);
    public Point Direction(double t) => ((B - A) * ((1 - t) * (1 - t)) + (C - B) * (2 * t * (1 - t)) + (D - C) * (t * t)).Unit;

    // The left edge of the stroke.
    public Point Side(double t)
    {
        double f = t * t * (3 - 2 * t);
        var pen = new Pen(Start.X + (End.X - Start.X) * f, Start.Y + (End.Y - Start.Y) * f);
        return At(t) + pen.Edge(Direction(t).Left);
    }
}

record Stroke(List<Curve> Curves, bool Closed, bool Filled)
{
    public Stroke Moved(Point by, double size = 1, double pen = 1)
    {
        Point P(Point p) => p * size + by;
        Pen N(Pen p) => new(p.X * pen, p.Y * pen);
        return this with { Curves = [.. Curves.Select(c => new Curve(P(c.A), P(c.B), P(c.C), P(c.D), N(c.Start), N(c.End)))] };
    }

    public void Draw(SKPathBuilder path)
    {
        var back = Curves.Select(c => c.Reversed).Reverse().ToList();
        if (!Closed) Edge(path, [.. Curves, .. back]);
        else
        {
            bool clockwise = Curves.Sum(c => Point.Cross(c.A, c.B) + Point.Cross(c.B, c.C) + Point.Cross(c.C, c.D)) < 0;
            Edge(path, clockwise ? Curves : back);
            if (!Filled) Edge(path, clockwise ? back : Curves);
        }
    }

    // Traces the left side of a loop, which is clockwise for an outer contour.
    private static void Edge(SKPathBuilder path, List<Curve> loop)
    {
        path.MoveTo(Sk(loop[0].Side(0)));
        for (int i = 0; i < loop.Count; i++)
        {
            Curve curve = loop[i], next = loop[(i + 1) % loop.Count];
            Fit(path, t => (curve.Side(t), t <= 0 || t >= 1
                ? curve.Direction(t)
                : curve.Side(Math.Min(1, t + 1e-4)) - curve.Side(Math.Max(0, t - 1e-4))), 0, 1);
            Point from = curve.Direction(1), to = next.Direction(0);
            double turn = Math.Atan2(Point.Cross(from, to), Point.Dot(from, to));
            if (Math.Abs(turn) < 0.01) continue;
            if (turn > 0 && turn < 3.1)                         // an inner corner: go through the middle; the union removes the overlap
            {
                path.LineTo(Sk(curve.D));
                path.LineTo(Sk(next.Side(0)));
                continue;
            }
            // An end or an outer corner: round the pen, quarter by quarter.
            const double quarter = Math.PI / 2;
            double end = Math.Atan2(from.X, -from.Y), last = end - (turn < 0 ? -turn : Math.PI);
            while (end > last + 1e-6)
            {
                double start = end;
                end = Math.Max(last, Math.Ceiling(start / quarter - 1 - 1e-6) * quarter);
                Fit(path, angle =>
                {
                    var look = new Point(Math.Cos(angle), Math.Sin(angle));
                    return (curve.D + curve.End.Edge(look), look.Left * -1);
                }, start, end);
            }
        }
        path.Close();
    }

    // Approximates a curve with as few quadratic pieces as possible.
    private static void Fit(SKPathBuilder path, Func<double, (Point At, Point Way)> curve, double from, double to)
    {
        var (a, wayA) = curve(from);
        var (b, wayB) = curve(to);
        if (Math.Abs(Point.Cross(wayA.Unit, wayB.Unit)) < 1e-9
            && Math.Abs(Point.Cross(wayA.Unit, b - a)) < 0.05) { path.LineTo(Sk(b)); return; }
        double reach = Point.Cross(b - a, wayB) / Point.Cross(wayA, wayB);
        var corner = a + wayA * reach;
        bool good = reach > 0 && Point.Dot(b - corner, wayB) > 0;
        for (double t = 0.25; good && t < 1; t += 0.25)
        {
            var want = curve(from + (to - from) * t).At;
            double off = double.MaxValue;
            for (double s = 0; s <= 1; s += 1 / 64.0)
                off = Math.Min(off, (a * ((1 - s) * (1 - s)) + corner * (2 * s * (1 - s)) + b * (s * s) - want).Length);
            good = off < 0.4 + (b - a).Length / 128;
        }
        if (good) path.QuadTo(Sk(corner), Sk(b));
        else if (Math.Abs(to - from) < 0.02) path.LineTo(Sk(b));
        else
        {
            Fit(path, curve, from, (from + to) / 2);
            Fit(path, curve, (from + to) / 2, to);
        }
    }

    private static SKPoint Sk(Point p) => new((float)p.X, (float)p.Y);
}
