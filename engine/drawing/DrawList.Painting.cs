/*
 * Turns a sorted draw list into triangles for the GPU or software painter, leaving out what a
 * cover reports as hidden. With a cover, AddTo must run first for every list of the picture, back
 * to front, and then Paint with the same cover. Both walk the units from Drawn in the same order
 * and number them by their indices, so a number means the same place in the drawing order in both
 * passes. The vertex arrays and painters are shared by all lists, so one Paint must end before
 * another starts.
 */
using SkiaSharp;

namespace Vorna.Engine;

public sealed partial class DrawList
{
    private static readonly VertexArrays Arrays = new();
    private static readonly IPainter OnGpu = new GpuPainter(), InSoftware = new SoftwarePainter();

    private readonly List<Unit> _drawn = [];
    private readonly List<SKRect> _seen = [];
    private int _firstNumber;

    /// <summary>Adds this list's opaque quads to the cover. Its units are numbered from <paramref name="number"/> on.</summary>
    internal void AddTo(Cover cover, ref int number)
    {
        _firstNumber = number;
        foreach (var unit in Drawn())
        {
            // Another blend mode or a translucent tint could let the background through, so such
            // quads hide nothing.
            if (unit.Blend == Blend.Normal && unit.Texture!.Alpha is { } alpha)
                for (int i = 0; i < unit.Indices; i += 3)
                    if (IsLargeQuad(unit, i, out var quad) && quad.Color.Alpha == 255)
                        cover.Add(number + i, quad, alpha, WithinClip(unit.Clip));
            // Counts every index, covering or not, to stay in step with Paint: after a unit of 12
            // indices from 0, the next starts at 12.
            number += unit.Indices;
        }
    }

    /// <summary>Draws the sorted list.</summary>
    /// <param name="surface">Its canvas must be scaled to the picture.</param>
    /// <param name="cover">A cover that the list was added to, used to skip hidden parts.</param>
    internal void Paint(SKSurface surface, Cover? cover = null)
    {
        var painter = Screen.GpuContext != null ? OnGpu : InSoftware;
        painter.Begin(surface, _clips);
        Arrays.Start(painter);
        int number = _firstNumber;
        foreach (var unit in Drawn())
        {
            Paint(unit, cover, number);
            number += unit.Indices;
        }
        Arrays.Flush();
        painter.End();
    }

    private void Paint(in Unit unit, Cover? cover, int number)
    {
        Arrays.Enter(unit.Texture!, unit.Blend, unit.Clip, unit.Vertices, unit.Indices);
        int shift = Arrays.AddVertices(unit.IsMinified, _points, _texels, _colors, unit.Vertex, unit.Vertices);
        for (int i = 0; i < unit.Indices; i += 3)
        {
            if (cover != null && IsLargeQuad(unit, i, out var quad))
            {
                cover.FindSeen(number + i, quad, unit.Texture!.Alpha, _seen);
                if (Arrays.TryAdd(quad, _seen, unit.Indices - i))
                {
                    // Skips the quad's second triangle: with the loop's own step, i moves on by
                    // six indices.
                    i += 3;
                    continue;
                }
            }
            var corners = _indices.AsSpan(unit.Index + i, 3);
            // Without a cover the left side is null, which isn't true, so the triangle is added.
            if (cover?.Hides(number + i, Bounds(corners)) != true) Arrays.AddTriangle(corners, shift);
        }
    }

    /// <summary>The units that draw something, in order, with groups flattened.</summary>
    private List<Unit> Drawn()
    {
        // The list is reused, so a result is valid only until the next call.
        _drawn.Clear();
        AddDrawn(_sorted.AsSpan(0, _sortedCount));
        return _drawn;
    }

    private void AddDrawn(ReadOnlySpan<Unit> units)
    {
        foreach (ref readonly var unit in units)
        {
            // A group's units were sorted when it ended and are drawn at the group's own place;
            // groups inside it recurse. Units without a texture, such as touch areas, draw
            // nothing.
            if (unit.GroupCount > 0) AddDrawn(_grouped.AsSpan(unit.GroupStart, unit.GroupCount));
            else if (unit.Texture != null && unit.Indices > 0) _drawn.Add(unit);
        }
    }

    private bool IsLargeQuad(in Unit unit, int index, out UprightQuad quad) =>
        UprightQuad.TryRead(_indices.AsSpan(unit.Index + index, unit.Indices - index), _points, _texels, _colors, out quad)
        && Cover.IsLarge(quad.Area);

    private SKRect Bounds(ReadOnlySpan<int> corners)
    {
        var (a, b, c) = (_points[corners[0]], _points[corners[1]], _points[corners[2]]);
        return new(Math.Min(a.X, Math.Min(b.X, c.X)), Math.Min(a.Y, Math.Min(b.Y, c.Y)),
            Math.Max(a.X, Math.Max(b.X, c.X)), Math.Max(a.Y, Math.Max(b.Y, c.Y)));
    }

    /// <summary>A rectangle of the picture that lies wholly inside a clip.</summary>
    private SKRect WithinClip(int clip)
    {
        // Clip 0 is no clipping and ends the recursion through the outer clips.
        if (clip == 0) return new SKRect(0, 0, Screen.Width, Screen.Height);
        return SKRect.Intersect(WithinClip(_clips[clip].Outer), _clips[clip].Inside);
    }
}
