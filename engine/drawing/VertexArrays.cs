using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Gathers neighbours into one draw call. It calls the drawing library below its wrapper, which takes arrays of exact length
/// only and would leave garbage for each call.
/// </summary>
internal sealed unsafe partial class VertexArrays
{
    private const string Library = "libSkiaSharp";
    private const int Most = 65536, MostIndices = 4 * Most;

    private readonly SKPoint[] _points = new SKPoint[Most], _texels = new SKPoint[Most];
    private readonly SKColor[] _colors = new SKColor[Most];
    private readonly ushort[] _indices = new ushort[MostIndices];
    private int _vertexCount, _indexCount, _clip;
    private Texture? _texture;
    private Blend _blend;
    private bool _shrinks;
    private SKCanvas _canvas = null!;
    private DrawList _list = null!;

    public void Start(SKCanvas canvas, DrawList list)
    {
        _canvas = canvas;
        _list = list;
        _texture = null;
        _clip = _vertexCount = _indexCount = 0;
    }

    public void Enter(Texture texture, Blend blend, int clip, int vertices, int indices)
    {
        if (texture != _texture || blend != _blend || clip != _clip || _vertexCount + vertices > Most
            || _indexCount + indices > MostIndices)
        {
            Flush();
            _texture = texture;
            _blend = blend;
        }
        if (clip == _clip) return;
        LeaveClip();
        _clip = clip;
        if (clip == 0) return;
        _canvas.Save();
        _list.ApplyClip(_canvas, clip);
    }

    public void LeaveClip()
    {
        if (_clip != 0) _canvas.Restore();
        _clip = 0;
    }

    /// <param name="shrinks">The texture is drawn smaller than it is.</param>
    public void Append(bool shrinks, SKPoint[] points, SKPoint[] texels, SKColor[] colors, int[] indices,
        int vertex, int vertices, int index, int count)
    {
        _shrinks |= shrinks;
        Array.Copy(points, vertex, _points, _vertexCount, vertices);
        Array.Copy(texels, vertex, _texels, _vertexCount, vertices);
        Array.Copy(colors, vertex, _colors, _vertexCount, vertices);
        int shift = _vertexCount - vertex;
        for (int i = 0; i < count; i++) _indices[_indexCount + i] = (ushort)(indices[index + i] + shift);
        _vertexCount += vertices;
        _indexCount += count;
    }

    public void Flush()
    {
        if (_indexCount > 0 && _texture!.PaintFor(_blend, _shrinks) is { } paint)
            fixed (SKPoint* points = _points, texels = _texels)
            fixed (SKColor* colors = _colors)
            fixed (ushort* indices = _indices)
            {
                nint vertices = MakeVertices(SKVertexMode.Triangles, _vertexCount, points, texels, colors, _indexCount, indices);
                DrawVertices(_canvas.Handle, vertices, SKBlendMode.Modulate, paint.Handle);
                ReleaseVertices(vertices);
            }
        _vertexCount = _indexCount = 0;
        _shrinks = false;
    }

    [LibraryImport(Library, EntryPoint = "sk_vertices_make_copy")]
    private static partial nint MakeVertices(SKVertexMode mode, int count, SKPoint* points, SKPoint* texels,
        SKColor* colors, int indexCount, ushort* indices);

    [LibraryImport(Library, EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawVertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);

    [LibraryImport(Library, EntryPoint = "sk_vertices_unref")]
    private static partial void ReleaseVertices(nint vertices);
}
