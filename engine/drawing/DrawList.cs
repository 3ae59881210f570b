using System.Numerics;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// Everything one camera shows in a frame, in one order: sorting layer, then order, then hierarchy. Neighbours with the same texture,
/// blending and clip become one draw call. The sorted list stays until the next frame, because touches are resolved in the same order.
/// </summary>
public sealed partial class DrawList
{
    private struct Unit
    {
        public long Key;
        public int Vertex, Vertices, Index, Indices, Clip;
        public Texture? Texture;
        public Blend Blend;
        public bool IsMinified;
        public int Target;
        public int GroupStart, GroupCount;
    }

    private readonly record struct TouchArea(Component Element, Matrix3x2 ToPicture, Rect Area, bool Reacts);

    private SKPoint[] _points = new SKPoint[4096], _texels = new SKPoint[4096];
    private SKColor[] _colors = new SKColor[4096];
    private int[] _indices = new int[8192];
    private int _vertexCount, _indexCount;
    private Unit[] _units = new Unit[512], _grouped = new Unit[64], _sorted = new Unit[512];
    private int _unitCount, _groupedCount, _sortedCount;
    private long[] _keys = new long[512];
    private readonly List<ClipArea> _clips = [default];
    private readonly List<TouchArea> _targets = [default];
    private readonly List<(int Start, long Key)> _groups = [];
    private int _base;   // first vertex of the mesh being written
    private float _pixelsPerUnit;

    /// <summary>The inherited state for what is drawn next.</summary>
    public DrawState State;

    /// <summary>From the world (or the screen, for overlays) to the picture: 640 wide, y down.</summary>
    public Matrix3x2 View { get; set; } = Matrix3x2.Identity;

    /// <summary>The camera that draws; null while overlays are drawn.</summary>
    public Camera? Camera { get; internal set; }

    public void Begin(Camera? camera, Matrix3x2 view)
    {
        Camera = camera;
        View = view;
        _pixelsPerUnit = camera?.Target == null ? Screen.Scale : 1;
        _vertexCount = _indexCount = _unitCount = _groupedCount = _sortedCount = 0;
        _clips.RemoveRange(1, _clips.Count - 1);
        _targets.RemoveRange(1, _targets.Count - 1);
        _groups.Clear();
        State = new DrawState { Alpha = 1, Reacts = true };
    }

    /// <summary>Adds an object and its descendants, depth first.</summary>
    public void Add(GameObject gameObject)
    {
        if (!gameObject.ActiveInHierarchy) return;
        var components = gameObject.Components;
        var before = State;
        int entered = 0;
        bool visible = true;
        for (; entered < components.Count && visible; entered++)
            if (components[entered].Class.IsScope) visible = Enter((IDrawScope)components[entered], components[entered].Enabled);
        if (visible)
        {
            if (Camera == null || (Camera.Mask & 1u << gameObject.Layer) != 0)
                for (int i = 0; i < components.Count; i++)
                    if (components[i].Class.IsDrawn && components[i].IsActive) Draw(components[i]);
            var children = gameObject.Transform.Children;
            for (int i = 0; i < children.Count; i++) Add(children[i].GameObject);
        }
        for (int i = entered - 1; i >= 0; i--)
            if (components[i].Class.IsScope && components[i].Enabled) ((IDrawScope)components[i]).Leave(this);
        State = before;
    }

    private bool Enter(IDrawScope scope, bool isEnabled) => isEnabled ? scope.Enter(this) : !scope.HidesWhenDisabled;

    private void Draw(Component component)
    {
        try { ((IDrawn)component).Draw(this); }
        catch (Exception error)
        {
            Log.Exception(error);
            component.Enabled = false;   // a broken component must not log an error in every frame
        }
    }

    /// <summary>Everything up to <see cref="EndGroup"/> is sorted internally, and takes one place in the outer order.</summary>
    public void BeginGroup(int layer, int order) => _groups.Add((_unitCount, Key(layer, order)));

    public void EndGroup()
    {
        var (start, key) = _groups[^1];
        _groups.RemoveAt(_groups.Count - 1);
        int count = _unitCount - start;
        if (count == 0) return;
        Sort(start, count);
        if (_groupedCount + count > _grouped.Length) Array.Resize(ref _grouped, Math.Max(_grouped.Length * 2, _groupedCount + count));
        Array.Copy(_sorted, 0, _grouped, _groupedCount, count);
        _unitCount = start;
        ref var unit = ref NewUnit(key);
        unit.GroupStart = _groupedCount;
        unit.GroupCount = count;
        _groupedCount += count;
    }

    /// <summary>Shows only what lies inside the area (in the coordinates of the matrix), and inside the current clip.</summary>
    public void Clip(in Matrix3x2 toWorld, Rect area, float radius = 0)
    {
        _clips.Add(new ClipArea(State.Clip, toWorld * View, area, radius));
        State.Clip = _clips.Count - 1;
    }

    /// <summary>Registers the element's touch area, in front of everything drawn before it at the same order.</summary>
    public void Touchable(Component element, int layer, int order, in Matrix3x2 toWorld, Rect area)
    {
        ref var unit = ref NewUnit(Key(layer, order));
        unit.Target = _targets.Count;
        _targets.Add(new TouchArea(element, toWorld * View, area, State.Reacts));
    }

    /// <summary>Draws a rectangle with part of a texture. The texture's y goes down, the world's up.</summary>
    public void Quad(int layer, int order, Texture texture, in Matrix3x2 toWorld, Rect area, Rect texels,
        Color color, Blend blend = Blend.Normal)
    {
        color = color with { A = color.A * State.Alpha };
        if (color.A <= 0) return;
        var m = toWorld * View;
        var tint = color.ToSkia();
        BeginMesh(layer, order, texture, blend, 4, 6, IsMinified(toWorld, area, texels));
        int v = _vertexCount;
        Put(v, m, area.X, area.Top, texels.X, texels.Y, tint);
        Put(v + 1, m, area.Right, area.Top, texels.Right, texels.Y, tint);
        Put(v + 2, m, area.Right, area.Y, texels.Right, texels.Top, tint);
        Put(v + 3, m, area.X, area.Y, texels.X, texels.Top, tint);
        _vertexCount += 4;
        Triangle(0, 1, 2);
        Triangle(0, 2, 3);
    }

    /// <summary>Whether the texture is noticeably minified. Only then does it need mipmaps.</summary>
    public bool IsMinified(in Matrix3x2 toWorld, Rect area, Rect texels) =>
        texels.Width * texels.Height > 1.2f * Math.Abs(toWorld.GetDeterminant() * View.GetDeterminant() * area.Width * area.Height)
            * _pixelsPerUnit * _pixelsPerUnit;

    /// <summary>Starts a mesh of any shape; follow with <see cref="Vertex"/> and <see cref="Triangle"/>.</summary>
    /// <param name="isMinified">The texture may be drawn smaller than it is.</param>
    public void BeginMesh(int layer, int order, Texture texture, Blend blend, int vertices, int indices, bool isMinified = true)
    {
        if (_vertexCount + vertices > _points.Length)
        {
            int size = Math.Max(_points.Length * 2, _vertexCount + vertices);
            Array.Resize(ref _points, size);
            Array.Resize(ref _texels, size);
            Array.Resize(ref _colors, size);
        }
        if (_indexCount + indices > _indices.Length) Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + indices));
        _base = _vertexCount;

        long key = Key(layer, order);
        if (_unitCount > (_groups.Count > 0 ? _groups[^1].Start : 0))
        {
            ref var last = ref _units[_unitCount - 1];
            if (last.Key == key && last.Texture == texture && last.Blend == blend && last.Clip == State.Clip && last.Vertices < 16000)
            {
                last.Vertices += vertices;
                last.Indices += indices;
                last.IsMinified |= isMinified;
                return;
            }
        }
        ref var unit = ref NewUnit(key);
        unit.Texture = texture;
        unit.Blend = blend;
        unit.Vertex = _vertexCount;
        unit.Vertices = vertices;
        unit.Index = _indexCount;
        unit.Indices = indices;
        unit.IsMinified = isMinified;
    }

    /// <summary>The next vertex of the mesh, in the world; its alpha is multiplied with the inherited one.</summary>
    public void Vertex(Vector2 point, Vector2 texel, Color color)
    {
        var p = Vector2.Transform(point, View);
        _points[_vertexCount] = new SKPoint(p.X, p.Y);
        _texels[_vertexCount] = new SKPoint(texel.X, texel.Y);
        _colors[_vertexCount++] = (color with { A = color.A * State.Alpha }).ToSkia();
    }

    /// <summary>Three vertices of the mesh, counted from its first.</summary>
    public void Triangle(int a, int b, int c)
    {
        _indices[_indexCount++] = _base + a;
        _indices[_indexCount++] = _base + b;
        _indices[_indexCount++] = _base + c;
    }

    private void Put(int at, in Matrix3x2 m, float x, float y, float u, float v, SKColor color)
    {
        _points[at] = new SKPoint(x * m.M11 + y * m.M21 + m.M31, x * m.M12 + y * m.M22 + m.M32);
        _texels[at] = new SKPoint(u, v);
        _colors[at] = color;
    }

    private static long Key(int layer, int order) => (long)layer << 32 | (uint)(order + 0x4000_0000);

    private ref Unit NewUnit(long key)
    {
        if (_unitCount == _units.Length) Array.Resize(ref _units, _unitCount * 2);
        ref var unit = ref _units[_unitCount++];
        unit = new Unit { Key = key, Clip = State.Clip };
        return ref unit;
    }

    /// <summary>Puts a run of units into <see cref="_sorted"/>, stable within equal keys.</summary>
    private void Sort(int start, int count)
    {
        if (_keys.Length < count)
        {
            _keys = new long[_units.Length];
        }
        if (_sorted.Length < count) _sorted = new Unit[_units.Length];
        bool inOrder = true;
        for (int i = 0; i < count; i++)
        {
            _keys[i] = _units[start + i].Key << 20 | (long)i;   // orders fit in 31 bits, layers in a few
            if (i > 0 && _keys[i] < _keys[i - 1]) inOrder = false;
        }
        if (!inOrder) Array.Sort(_keys, 0, count);
        for (int i = 0; i < count; i++) _sorted[i] = _units[start + (int)(_keys[i] & 0xfffff)];
    }

    /// <summary>Sorts the list.</summary>
    public void End()
    {
        Sort(0, _unitCount);
        _sortedCount = _unitCount;
    }

    /// <summary>
    /// Walks backwards through what was drawn and calls <paramref name="found"/> for each element that takes touches at
    /// this point of the picture (y down), front one first, until it returns true. Its second argument is whether the element reacts.
    /// </summary>
    public void Touched(Vector2 point, Func<Component, bool, bool> found)
    {
        for (int i = _sortedCount - 1; i >= 0; i--)
            if (Touched(ref _sorted[i], point, found)) return;
    }

    private bool Touched(ref Unit unit, Vector2 point, Func<Component, bool, bool> found)
    {
        for (int i = unit.GroupCount - 1; i >= 0; i--)
            if (Touched(ref _grouped[unit.GroupStart + i], point, found)) return true;
        if (unit.Target == 0) return false;
        var target = _targets[unit.Target];
        return target.Element.IsActive && Matrix3x2.Invert(target.ToPicture, out var back)
            && target.Area.Contains(Vector2.Transform(point, back))
            && InsideClip(unit.Clip, point) && found(target.Element, target.Reacts);
    }

    /// <param name="clip">The clip's number.</param>
    /// <param name="point">In the picture: y down.</param>
    private bool InsideClip(int clip, Vector2 point)
    {
        for (; clip != 0; clip = _clips[clip].Outer)
            if (!Matrix3x2.Invert(_clips[clip].ToPicture, out var back) || !_clips[clip].Area.Contains(Vector2.Transform(point, back)))
                return false;
        return true;
    }
}
