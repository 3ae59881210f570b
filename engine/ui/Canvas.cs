using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// The root of UI elements. With a camera it lives in the world and fills that camera's view; without one, or once that is destroyed,
/// it is drawn over all cameras. A nested canvas only gives its elements their own drawing order.
/// </summary>
public sealed class Canvas : Component, IDrawScope
{
    private static readonly List<Canvas> All = [];
    private string _sortingLayer = "Default";
    private int _layer;
    private Camera? _camera;

    [Wired]
    public Camera? Camera
    {
        get => _camera;
        set
        {
            _camera = value;
            if (GameObject is { ActiveInHierarchy: true }) Place();
        }
    }

    /// <summary>Keeps its own place and size in the world, and every camera shows it.</summary>
    [Wired] public bool StaysInWorld { get; set; }

    /// <summary>A nested canvas uses its own sorting layer and order instead of the outer one's.</summary>
    [Wired] public bool HasOwnOrder { get; set; }
    [Wired] public string SortingLayer { get => _sortingLayer; set => (_sortingLayer, _layer) = (value, SortingLayers.Index(value)); }
    [Wired] public int Order { get; set; }

    /// <summary>Not nested in another canvas.</summary>
    public bool IsRoot => Transform.Parent?.GameObject.GetAbove<Canvas>() == null;

    /// <summary>The camera that shows it while that is enabled; null for an overlay canvas.</summary>
    public Camera? ShownBy => Camera.Alive();

    protected internal override void OnCreated()
    {
        All.Add(this);
        Place();
    }

    protected internal override void OnEnabled() => Place();

    protected internal override void OnDestroyed() => All.Remove(this);

    /// <summary>Lets a root canvas fill the view of its camera, or the screen.</summary>
    private void Place()
    {
        if (StaysInWorld || Transform is not RectTransform rect || !IsRoot) return;
        var camera = ShownBy;
        float unit = camera == null ? 1 : 2 * camera.Size / Screen.DesignHeight;
        float height = camera == null ? Screen.Height : camera.Target == null ? camera.Height : Screen.DesignHeight;
        rect.Pivot = new Vector2(0.5f);
        rect.Size = new Vector2(camera?.Target == null ? Screen.Width : camera.Width * height / camera.Height, height);
        rect.Position = camera == null ? new Vector3(Screen.Width / 2, height / 2, 0) : camera.Transform.Position with { Z = 0 };
        rect.Rotation = camera == null ? Quaternion.Identity : camera.Transform.Rotation;
        var above = rect.Parent?.Scale ?? Vector3.One;
        rect.LocalScale = new Vector3(SafeDivide(unit, above.X), SafeDivide(unit, above.Y), SafeDivide(unit, above.Z));
    }

    private static float SafeDivide(float value, float scale) => scale == 0 ? 0 : value / scale;

    /// <summary>Converts a screen point to the world space of this UI element.</summary>
    public static Vector3 ScreenToWorld(Transform element, Vector2 screen) =>
        CameraOf(element)?.ScreenToWorld(screen) ?? new Vector3(screen, 0);

    /// <summary>Converts a point in this UI element's world space to the screen.</summary>
    public static Vector2 WorldToScreen(Transform element, Vector3 world) =>
        CameraOf(element)?.WorldToScreen(world) ?? new Vector2(world.X, world.Y);

    private static Camera? CameraOf(Transform element)
    {
        Canvas? root = null;
        for (var canvas = element.GameObject.GetAbove<Canvas>(); canvas != null; canvas =
            canvas.Transform.Parent?.GameObject.GetAbove<Canvas>()) root = canvas;
        return root == null || root.StaysInWorld ? Camera.Main : root.ShownBy;
    }

    internal static void PlaceAll()
    {
        for (int i = 0; i < All.Count; i++)
            if (All[i].GameObject.ActiveInHierarchy) All[i].Place();
    }

    internal static void CollectOverlays(DrawList list)
    {
        for (int i = 0; i < All.Count; i++)
            if (All[i] is { IsActive: true, StaysInWorld: false, ShownBy: null, IsRoot: true } canvas) list.Add(canvas.GameObject);
    }

    public bool Enter(DrawList list)
    {
        bool isRoot = !list.State.InCanvas;
        if (isRoot && (StaysInWorld ? list.Camera == null : list.Camera != ShownBy)) return false;
        if (isRoot || HasOwnOrder) (list.State.Layer, list.State.Order) = (_layer, Order);
        list.State.InCanvas = true;
        list.State.TakesTouches = Get<HitTester>() is { IsActive: true };
        return true;
    }

    public bool HidesWhenDisabled => true;
}
