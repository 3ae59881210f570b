/*
 * Collects vertices and 16-bit indices in fixed arrays and hands them to a painter as one draw for
 * as long as texture, blend and clip stay the same. Start comes first; Enter then precedes the
 * vertices and triangles of a unit and flushes the earlier batch if the new unit can't join it. A
 * last Flush is needed, or the final batch is never drawn.
 */
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>Gathers consecutive units with the same texture, blending and clip into one batch for a painter.</summary>
internal sealed class VertexArrays
{
    /// <summary>
    /// Indices are 16 bits wide, so 65536 vertices are the most that they can tell apart.
    /// </summary>
    private const int MaxVertices = 65536, MostIndices = 4 * MaxVertices;

    private readonly SKPoint[] _points = new SKPoint[MaxVertices], _texels = new SKPoint[MaxVertices];
    private readonly SKColor[] _colors = new SKColor[MaxVertices];
    private readonly ushort[] _indices = new ushort[MostIndices];
    private int _vertexCount, _indexCount, _clip;
    private Texture? _texture;
    private Blend _blend;
    private bool _isMinified;
    private IPainter _painter = null!;

    /// <summary>
    /// Drops whatever wasn't flushed. The null texture makes the first Enter flush, which also
    /// clears _isMinified.
    /// </summary>
    public void Start(IPainter painter) => (_painter, _texture, _vertexCount, _indexCount) = (painter, null, 0, 0);

    public void Enter(Texture texture, Blend blend, int clip, int vertices, int indices)
    {
        bool hasRoom = _vertexCount + vertices <= MaxVertices && _indexCount + indices <= MostIndices;
        if (texture == _texture && blend == _blend && clip == _clip && hasRoom) return;
        Flush();
        (_texture, _blend, _clip) = (texture, blend, clip);
    }

    /// <summary>Adds a run of vertices, and returns the offset for their indices.</summary>
    /// <param name="isMinified">Whether the texture is minified.</param>
    public int AddVertices(bool isMinified, SKPoint[] points, SKPoint[] texels, SKColor[] colors, int first, int count)
    {
        _isMinified |= isMinified;
        Array.Copy(points, first, _points, _vertexCount, count);
        Array.Copy(texels, first, _texels, _vertexCount, count);
        Array.Copy(colors, first, _colors, _vertexCount, count);
        _vertexCount += count;
        // Maps source indices to batch indices: with 100 vertices present before and first = 40,
        // the result is 60, so index 40 becomes 100.
        return _vertexCount - count - first;
    }

    public void AddTriangle(ReadOnlySpan<int> corners, int shift)
    {
        foreach (int corner in corners) _indices[_indexCount++] = (ushort)(corner + shift);
    }

    /// <summary>Adds parts of a quad, unless that leaves no room for the indices that are still to come.</summary>
    public bool TryAdd(in UprightQuad quad, List<SKRect> parts, int indicesToCome)
    {
        // Checked before anything is written, so false leaves the batch unchanged. Two parts take
        // 8 vertices and 12 indices.
        if (_vertexCount + 4 * parts.Count > MaxVertices || _indexCount + 6 * parts.Count + indicesToCome > MostIndices)
            return false;
        foreach (var part in parts)
        {
            // Both triangles come before the vertices, because _vertexCount is still the index of
            // the part's first corner here.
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
        // The spans show the shared arrays, which the next batch overwrites, so a painter must
        // finish with them within Draw.
        if (_indexCount > 0)
            _painter.Draw(new Batch
            {
                Texture = _texture!,
                Blend = _blend,
                Clip = _clip,
                IsMinified = _isMinified,
                Points = _points.AsSpan(0, _vertexCount),
                Texels = _texels.AsSpan(0, _vertexCount),
                Colors = _colors.AsSpan(0, _vertexCount),
                Indices = _indices.AsSpan(0, _indexCount),
            });
        _vertexCount = _indexCount = 0;
        _isMinified = false;
    }
}
