using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Draws without a graphics card. It collects the triangles first; then several threads share the surface, each taking one band of
/// rows after another and painting all triangles into it.
/// </summary>
internal sealed class SoftwarePainter : IPainter, IThreadPoolWorkItem
{
    private const int BandHeight = 16;
    private static readonly int Helpers = Math.Min(Environment.ProcessorCount - 1, 7);

    private readonly SKPixmap _peeked = new();
    private readonly List<SoftEdge> _edges = [];
    private readonly CountdownEvent _unfinishedBands = new(0);
    private Triangle[] _triangles = new Triangle[1024];
    private int _triangleCount, _untakenBands;
    private PixelBuffer _target;
    private SKMatrix _toPixels;
    private SKRectI _picture;
    private List<ClipArea> _clips = null!;

    public void Begin(SKSurface surface, List<ClipArea> clips)
    {
        surface.PeekPixels(_peeked);
        _target = new PixelBuffer(_peeked);
        (_toPixels, _picture, _clips) = (surface.Canvas.TotalMatrix, surface.Canvas.DeviceClipBounds, clips);
        _triangleCount = 0;
        _edges.Clear();
    }

    public void Draw(in Batch batch)
    {
        if (!batch.Texture.TryPeek(_peeked)) return;
        var brush = new Triangle.Brush(new PixelBuffer(_peeked), batch.Texture == Texture.White, batch.Texture.IsSilhouette, batch.Blend);
        var (bounds, uncut, edges) = AddClip(batch.Clip);
        int needed = _triangleCount + batch.Indices.Length / 3;
        if (needed > _triangles.Length) Array.Resize(ref _triangles, Math.Max(needed, _triangles.Length * 2));
        for (int i = 0; i < batch.Indices.Length; i += 3)
        {
            ref var triangle = ref _triangles[_triangleCount];
            if (!triangle.TrySet(Corner(batch, i), Corner(batch, i + 1), Corner(batch, i + 2), brush, bounds, _target.HasBlueFirst))
                continue;
            triangle.Edges = uncut.Contains(triangle.Bounds) ? default : edges;
            _triangleCount++;
        }
    }

    private Triangle.Corner Corner(in Batch batch, int index)
    {
        int vertex = batch.Indices[index];
        var point = batch.Points[vertex];
        point = new SKPoint(point.X * _toPixels.ScaleX + _toPixels.TransX, point.Y * _toPixels.ScaleY + _toPixels.TransY);
        return new(point, batch.Texels[vertex], batch.Colors[vertex]);
    }

    /// <summary>Returns the bounds of a clip and its enclosing clips, the area that no soft edge touches, and the soft edges.</summary>
    private (SKRectI Bounds, SKRectI Uncut, Range Edges) AddClip(int number)
    {
        SKRectI bounds = _picture, uncut = _picture;
        int firstEdge = _edges.Count;
        for (; number != 0; number = _clips[number].Outer)
        {
            var clip = _clips[number];
            var area = WithinPicture(clip.Bounds);
            bounds = SKRectI.Intersect(bounds, clip.IsPlain ? SKRectI.Round(area) : SKRectI.Ceiling(area, outwards: true));
            if (clip.IsPlain) continue;
            uncut = SKRectI.Intersect(uncut, SKRectI.Floor(WithinPicture(clip.Inside), inwards: true));
            _edges.Add(new SoftEdge(clip, _toPixels));
        }
        return (bounds, uncut, firstEdge.._edges.Count);
    }

    // Rounding throws for NaN and for numbers that no int holds. An area with NaN comes out empty.
    private SKRect WithinPicture(SKRect area) => SKRect.Intersect(_toPixels.MapRect(area), _picture);

    // This thread paints too, and waits only for bands already started, so a busy thread pool slows the frame but never blocks it.
    public void End()
    {
        if (_triangleCount == 0) return;
        int bands = (_target.Height + BandHeight - 1) / BandHeight;
        _unfinishedBands.Reset(bands);
        Volatile.Write(ref _untakenBands, bands);
        for (int i = 0; i < Math.Min(Helpers, bands - 1); i++) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        Execute();
        _unfinishedBands.Wait();
    }

    public void Execute()
    {
        for (int band; (band = Interlocked.Decrement(ref _untakenBands)) >= 0; _unfinishedBands.Signal())
            DrawBand(band * BandHeight, (band + 1) * BandHeight);
    }

    private void DrawBand(int from, int to)
    {
        var edges = CollectionsMarshal.AsSpan(_edges);
        foreach (ref readonly var triangle in _triangles.AsSpan(0, _triangleCount))
            if (triangle.Bounds.Top < to && triangle.Bounds.Bottom > from) triangle.Draw(_target, from, to, edges[triangle.Edges]);
    }
}
