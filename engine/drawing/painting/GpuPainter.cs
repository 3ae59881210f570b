/*
 * Turns each batch into one native draw call on the surface's canvas, in the order of the Draw
 * calls between Begin and End. The current clip is remembered from batch to batch, so the canvas
 * state changes only when the clip number does. End must follow the last batch: it removes the
 * clip, and Begin relies on that because it doesn't reset the number.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Draws with the GPU. It calls Skia's native functions directly, because the managed wrapper takes only arrays of exact length and
/// would allocate on each call.
/// </summary>
internal sealed unsafe partial class GpuPainter : IPainter
{
    private const string Library = "libSkiaSharp";

    private SKCanvas _canvas = null!;
    private List<ClipArea> _clips = null!;
    private int _clip;

    public void Begin(SKSurface surface, List<ClipArea> clips) => (_canvas, _clips) = (surface.Canvas, clips);

    public void Draw(in Batch batch)
    {
        // A batch whose texture is disposed is skipped, and the clip stays as it was.
        if (batch.Texture.PaintFor(batch.Blend, batch.IsMinified) is not { } paint) return;
        ChangeClip(batch.Clip);
        fixed (SKPoint* points = batch.Points, texels = batch.Texels)
        fixed (SKColor* colors = batch.Colors)
        fixed (ushort* indices = batch.Indices)
        {
            // The native side copies the arrays, so they are pinned only for these calls; the
            // handle it returns must be released once.
            nint vertices =
                MakeVertices(SKVertexMode.Triangles, batch.Points.Length, points, texels, colors, batch.Indices.Length, indices);
            DrawVertices(_canvas.Handle, vertices, SKBlendMode.Modulate, paint.Handle);
            ReleaseVertices(vertices);
        }
    }

    public void End() => ChangeClip(0);

    private void ChangeClip(int clip)
    {
        if (clip == _clip) return;
        // A single Save precedes the whole chain of clips, so one Restore removes them all.
        if (_clip != 0) _canvas.Restore();
        _clip = clip;
        if (clip != 0) _canvas.Save();
        // Clips only intersect, so going from the inside out gives the same result: clip 5 within
        // clip 2 applies 5, then 2, and stops at 0.
        for (; clip != 0; clip = _clips[clip].Outer) Apply(_clips[clip]);
    }

    private void Apply(ClipArea clip)
    {
        if (clip.IsPlain)
        {
            _canvas.ClipRect(clip.Bounds);
            return;
        }
        using var round = new SKRoundRect(clip.Box, clip.Radius, clip.Radius);
        var before = _canvas.TotalMatrix;
        // The matrix places the rounded box in the picture. It is put back afterwards, or it would
        // also move the outer clips and the triangles; the clip itself stays in place.
        _canvas.Concat(clip.Matrix);
        _canvas.ClipRoundRect(round, SKClipOperation.Intersect, antialias: true);
        _canvas.SetMatrix(before);
    }

    [LibraryImport(Library, EntryPoint = "sk_vertices_make_copy")]
    private static partial nint MakeVertices(SKVertexMode mode, int count, SKPoint* points, SKPoint* texels,
        SKColor* colors, int indexCount, ushort* indices);

    [LibraryImport(Library, EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawVertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);

    [LibraryImport(Library, EntryPoint = "sk_vertices_unref")]
    private static partial void ReleaseVertices(nint vertices);
}
