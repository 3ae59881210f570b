using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// An object's position, rotation, scale, parent and children. A half turn about y mirrors it; z doesn't affect the drawing order.
/// </summary>
public class Transform : IDestroyable
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _toWorld;
    private bool _dirty = true;
    internal Transform? Clone;   // its copy, while one is being made

    public GameObject GameObject { get; internal set; } = null!;
    public bool IsDestroyed => GameObject.IsDestroyed;
    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => _children;
    public int ChildCount => _children.Count;
    public Transform this[int index] => _children[index];
    public Transform Root => Parent == null ? this : Parent.Root;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value) return;
            _localPosition = value;
            OnMoved();
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value) return;
            _localScale = value;
            Invalidate();
        }
    }

    /// <summary>The rotation about z in degrees, counter-clockwise. Setting it clears the rotation about other axes.</summary>
    public float LocalAngle
    {
        get => LocalAngles.Z;
        set => LocalAngles = new Vector3(0, 0, value);
    }

    /// <summary>Euler angles in degrees about x, y and z; z is applied first, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(_localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Matrix4x4 ToWorld
    {
        get
        {
            if (_dirty)
            {
                _toWorld = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
                _toWorld.Translation = _localPosition;
                if (Parent != null) _toWorld *= Parent.ToWorld;
                _dirty = false;
            }
            return _toWorld;
        }
    }

    /// <summary>The world matrix without z, for drawing.</summary>
    public Matrix3x2 ToWorld2D
    {
        get
        {
            var m = ToWorld;
            return new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Parent.WorldToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _localRotation : Parent.Rotation * _localRotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value);
    }

    /// <summary>The product of all scales up to the root; exact unless a rotation lies between non-uniform scales.</summary>
    public Vector3 Scale => Parent == null ? _localScale : Parent.Scale * _localScale;

    public Vector3 LocalToWorld(Vector3 point) => Vector3.Transform(point, ToWorld);

    /// <summary>An axis whose scale is 0 gives 0.</summary>
    public Vector3 WorldToLocal(Vector3 point)
    {
        if (Parent != null) point = Parent.WorldToLocal(point);
        point = Vector3.Transform(point - _localPosition, Quaternion.Conjugate(_localRotation));
        return new Vector3(Divide(point.X, _localScale.X), Divide(point.Y, _localScale.Y), Divide(point.Z, _localScale.Z));
    }

    private static float Divide(float value, float scale) => scale == 0 ? 0 : value / scale;

    /// <summary>
    /// Makes this the last child of another transform, keeping either its world or its local values. A destroyed parent counts as null.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (IsDestroyed) return;
        parent = parent.Alive();
        if (parent == Parent && GameObject.Attached)
        {
            SetSiblingIndex(int.MaxValue);
            return;
        }
        for (var t = parent; t != null; t = t.Parent)
            if (t == this) { Log.Error($"{GameObject.Path} can't be its own descendant."); return; }

        var (position, rotation, scale) = keepWorld ? (Position, Rotation, Scale) : default;
        Detach();
        Parent = parent;
        if (parent != null) parent._children.Add(this);
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            var above = parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
        }
        Invalidate();
        if (parent == null)
        {
            if (GameObject.Attached || GameObject.Scene != null) (GameObject.Scene ?? Scenes.Active).Add(GameObject);
        }
        else Lifecycle.Place(GameObject, parent.GameObject);
        OnParentChanged(keepWorld);
        parent?.OnChildrenChanged();
    }

    public int SiblingIndex => Siblings.IndexOf(this);

    public void SetSiblingIndex(int index)
    {
        var siblings = Siblings;
        siblings.Remove(this);
        siblings.Insert(Math.Clamp(index, 0, siblings.Count), this);
        Parent?.OnChildrenChanged();
    }

    public void SetAsLastSibling() => SetSiblingIndex(int.MaxValue);

    /// <summary>Negative if this comes before the other in a depth-first traversal of all scenes.</summary>
    public int CompareInHierarchy(Transform other)
    {
        if (this == other) return 0;
        Transform a = this, b = other;
        int depth = Depth - other.Depth;
        for (int i = depth; i > 0; i--) a = a.Parent!;
        for (int i = depth; i < 0; i++) b = b.Parent!;
        if (a == b) return depth;   // one is a descendant of the other
        for (; a.Parent != b.Parent; a = a.Parent!) b = b.Parent!;
        var (first, second) = (a.GameObject.Scene, b.GameObject.Scene);
        return first == second ? a.SiblingIndex - b.SiblingIndex : Scenes.IndexOf(first) - Scenes.IndexOf(second);
    }

    private int Depth => Parent == null ? 0 : Parent.Depth + 1;

    public Transform? Find(string path)
    {
        Transform? at = this;
        foreach (var name in path.Split('/'))
        {
            at = at._children.Find(child => child.GameObject.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    private List<Transform> Siblings => Parent?._children ?? GameObject.Scene?.Roots ?? [this];

    /// <summary>
    /// Removes this from its parent's children or its scene's roots. <see cref="Parent"/> stays set for the destroy hooks.
    /// </summary>
    internal void Detach()
    {
        Siblings.Remove(this);
        Parent?.OnChildrenChanged();
    }

    /// <summary>Sets the parent of a new transform without calling any hooks.</summary>
    internal void Attach(Transform parent)
    {
        Parent = parent;
        parent._children.Add(this);
    }

    internal void CopyPlace(Transform other)
    {
        _localPosition = other._localPosition;
        _localRotation = other._localRotation;
        _localScale = other._localScale;
        CopyFrom(other);
        Invalidate();
    }

    /// <summary>Invalidates the world matrices of this transform and its descendants.</summary>
    protected void Invalidate()
    {
        if (_dirty) return;   // its descendants are dirty too, since updating a child updates its parents
        _dirty = true;
        foreach (var child in _children) child.Invalidate();
    }

    protected virtual void CopyFrom(Transform other) { }
    protected virtual void OnMoved() { }
    protected virtual void OnParentChanged(bool keepWorld) { }
    /// <summary>A child was added, removed, activated, deactivated or reordered.</summary>
    protected internal virtual void OnChildrenChanged() { }

    public override string ToString() => GameObject.Path;
}
