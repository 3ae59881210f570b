using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Gathers neighbours into one draw call. The drawing library takes arrays of exact length, so there is one set for each
/// power of two, padded with triangles without area: no garbage, whatever the picture. Indices are padded to whole triangles,
/// since the graphics card gets the indices of several calls in one row.
/// </summary>
internal sealed class VertexArrays
{
    private const int Smallest = 6, Largest = 16;   // 64 to 65,536 entries
    private readonly SKPoint[]?[] _points = new SKPoint[Largest + 1][], _texels = new SKPoint[Largest + 1][];
    private readonly SKColor[]?[] _colors = new SKColor[Largest + 1][];
    private readonly ushort[]?[] _indices = new ushort[Largest + 3][];
    private SKPoint[] _point = new SKPoint[65536], _texel = new SKPoint[65536];
    private SKColor[] _color = new SKColor[65536];
    private ushort[] _index = new ushort[4 * 65536];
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
        if (texture != _texture || blend != _blend || clip != _clip || _vertexCount + vertices > 65536 || _indexCount + indices > 4 * 65536)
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
    public void Append(bool shrinks, SKPoint[] points, SKPoint[] texels, SKColor[] colors, int[] indices, int vertex, int vertices, int index, int count)
    {
        _shrinks |= shrinks;
        Array.Copy(points, vertex, _point, _vertexCount, vertices);
        Array.Copy(texels, vertex, _texel, _vertexCount, vertices);
        Array.Copy(colors, vertex, _color, _vertexCount, vertices);
        int shift = _vertexCount - vertex;
        for (int i = 0; i < count; i++) _index[_indexCount + i] = (ushort)(indices[index + i] + shift);
        _vertexCount += vertices;
        _indexCount += count;
    }

    public void Flush()
    {
        if (_indexCount > 0 && _texture!.PaintFor(_blend, _shrinks) is { } paint)
        {
            int v = SizeOf(_vertexCount), n = SizeOf(_indexCount / 3);
            var points = _points[v] ??= new SKPoint[1 << v];
            var texels = _texels[v] ??= new SKPoint[1 << v];
            var colors = _colors[v] ??= new SKColor[1 << v];
            var indices = _indices[n] ??= new ushort[3 << n];
            Array.Copy(_point, points, _vertexCount);
            Array.Copy(_texel, texels, _vertexCount);
            Array.Copy(_color, colors, _vertexCount);
            Array.Copy(_index, indices, _indexCount);
            points.AsSpan(_vertexCount).Fill(points[0]);
            indices.AsSpan(_indexCount).Clear();
            using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, points, texels, colors, indices);
            _canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
        }
        _vertexCount = _indexCount = 0;
        _shrinks = false;
    }

    private static int SizeOf(int count) => Math.Max(Smallest, 32 - int.LeadingZeroCount(count - 1));
}
