/*
 * Collects triangles in fixed arrays and draws them together for as long as texture, blend and
 * clip stay the same and there is room. After Start, Enter announces the next run and first draws
 * the pending one if the two can't be joined; AddVertices with AddTriangle, or TryAdd, then append
 * to the arrays. Pending triangles belong to the clip under which they were gathered, so the last
 * ones need Flush before LeaveClip.
 */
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
    /// <summary>
    /// An index is a ushort, which reaches 65535 at most: the last of 65536 vertices.
    /// </summary>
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

    /// <summary>
    /// Restores nothing, so LeaveClip must have run on the previous canvas.
    /// </summary>
    public void Start(SKCanvas canvas, DrawList list)
    {
        _canvas = canvas;
        _list = list;
        _texture = null;
        _clip = _vertexCount = _indexCount = 0;
    }

    /// <summary>
    /// A run isn't split, so it must fit into the empty arrays: at most 65536 vertices and 262144
    /// indices.
    /// </summary>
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
        // A changed clip has already caused the Flush above, so the old triangles are drawn before
        // their clip is removed.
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

    /// <summary>Takes a run of vertices, and returns what is to be added to their numbers.</summary>
    /// <param name="shrinks">The texture is drawn smaller than it is.</param>
    public int AddVertices(bool shrinks, SKPoint[] points, SKPoint[] texels, SKColor[] colors, int first, int count)
    {
        // One shrunken run is enough to switch the whole draw call to the paint for minified
        // textures.
        _shrinks |= shrinks;
        Array.Copy(points, first, _points, _vertexCount, count);
        Array.Copy(texels, first, _texels, _vertexCount, count);
        Array.Copy(colors, first, _colors, _vertexCount, count);
        _vertexCount += count;
        // With 100 vertices held, a run of 4 from number 40 gives 104 - 4 - 40 = 60, so corner 41
        // becomes index 101.
        return _vertexCount - count - first;
    }

    public void AddTriangle(ReadOnlySpan<int> corners, int shift)
    {
        foreach (int corner in corners) _indices[_indexCount++] = (ushort)(corner + shift);
    }

    /// <summary>Takes parts of a quad, unless that leaves no room for the indices that are still to come.</summary>
    public bool TryAdd(in UprightQuad quad, List<SKRect> parts, int indicesToCome)
    {
        // Each part takes 4 vertices and 6 indices. The check comes before any write, so false
        // leaves the arrays as they were.
        if (_vertexCount + 4 * parts.Count > Most || _indexCount + 6 * parts.Count + indicesToCome > MostIndices) return false;
        foreach (var part in parts)
        {
            // The indices go first, while the vertex count is still the number of the part's first
            // corner: at 8 they are 8, 9, 10 and 8, 10, 11.
            AddTriangle([0, 1, 2], _vertexCount);
            AddTriangle([0, 2, 3], _vertexCount);
            AddVertex(quad, part.Left, part.Top);
            AddVertex(quad, part.Right, part.Top);
            AddVertex(quad, part.Right, part.Bottom);
            AddVertex(quad, part.Left, part.Bottom);
        }
        return true;
    }

    private void AddVertex(in UprightQuad quad, float x, float y)
    {
        _points[_vertexCount] = new SKPoint(x, y);
        _texels[_vertexCount] = quad.TexelAt(x, y);
        _colors[_vertexCount++] = quad.Color;
    }

    public void Flush()
    {
        // There is no paint for a disposed texture; its triangles are dropped, and the counts are
        // reset all the same.
        if (_indexCount > 0 && _texture!.PaintFor(_blend, _shrinks) is { } paint)
            fixed (SKPoint* points = _points, texels = _texels)
            fixed (SKColor* colors = _colors)
            fixed (ushort* indices = _indices)
            {
                nint vertices = MakeVertices(SKVertexMode.Triangles, _vertexCount, points, texels, colors, _indexCount, indices);
                // Modulate multiplies the texture by the vertex colours, so white leaves it
                // unchanged.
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
