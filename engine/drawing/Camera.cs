using System.Numerics;

namespace Vorna.Engine;

/// <summary>Shows a part of the world: on the screen, in a texture, or in a <see cref="CameraView"/>.</summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> Found = [];
    private DrawList? _targetList;   // separate, so that drawing into the target mid-frame doesn't change what the screen shows

    internal readonly DrawList List = new();

    /// <summary>Half the visible height at a screen height of 1136, in world units.</summary>
    [Wired] public float Size { get; set; } = 7;
    /// <summary>Cameras draw in the order of their depth.</summary>
    [Wired] public int Depth { get; set; }
    /// <summary>A bit mask of the object layers that it shows.</summary>
    [Wired] public uint Mask { get; set; } = uint.MaxValue;
    /// <summary>The clear colour; transparent to not clear.</summary>
    [Wired] public Color Background { get; set; } = new(0, 0, 0, 0);
    public RenderTexture? Target { get; set; }
    internal CameraView? ShownIn { get; set; }

    /// <summary>The live camera with the lowest depth that draws on the screen.</summary>
    public static Camera? Main
    {
        get
        {
            FindActive(Found);
            return Found.Find(camera => camera.Target == null);
        }
    }

    /// <summary>Finds the cameras that draw by themselves, sorted by depth.</summary>
    internal static void FindActive(List<Camera> cameras)
    {
        Lifecycle.FindAll(cameras, inactive: false);
        cameras.RemoveAll(camera => !camera.Enabled || camera.ShownIn != null);
        cameras.Sort((a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Number.CompareTo(b.Number));
    }

    internal float Width => Target?.Texture.Width ?? ShownIn?.Rect.Width ?? Screen.Width;
    internal float Height => Target?.Texture.Height ?? ShownIn?.Rect.Height ?? Screen.Height;
    private float Scale => (Target != null || ShownIn != null ? Height : Screen.DesignHeight) / (2 * Size);

    /// <summary>The transform from world to picture coordinates, with y down.</summary>
    internal Matrix3x2 View
    {
        get
        {
            var at = Transform.Position;
            float turn = Angles.Of(Transform.Rotation).Z * (MathF.PI / 180);
            return Matrix3x2.CreateTranslation(-at.X, -at.Y) * Matrix3x2.CreateRotation(-turn)
                * Matrix3x2.CreateScale(Scale, -Scale) * Matrix3x2.CreateTranslation(Width / 2, Height / 2);
        }
    }

    public Vector2 WorldToScreen(Vector3 point)
    {
        var p = Vector2.Transform(new Vector2(point.X, point.Y), View);
        return new Vector2(p.X, Height - p.Y);
    }

    public Vector3 ScreenToWorld(Vector2 point)
    {
        Matrix3x2.Invert(View, out var back);
        var p = Vector2.Transform(new Vector2(point.X, Height - point.Y), back);
        return new Vector3(p, 0);
    }

    /// <summary>0 to 1 from the bottom left corner of the picture.</summary>
    public Vector2 WorldToViewport(Vector3 point) => WorldToScreen(point) / new Vector2(Width, Height);
    public Vector3 ViewportToWorld(Vector2 point) => ScreenToWorld(point * new Vector2(Width, Height));

    internal void Collect() => Collect(List);

    private void Collect(DrawList list)
    {
        list.Begin(this, View);
        AddWorld(list);
        list.End();
    }

    internal static void AddWorld(DrawList list)
    {
        for (int s = 0; s < Scenes.All.Count; s++)
        {
            var roots = Scenes.All[s].Roots;
            for (int i = 0; i < roots.Count; i++) list.Add(roots[i].GameObject);
        }
    }

    /// <summary>Draws the current state of the world into the target texture immediately.</summary>
    public void DrawNow()
    {
        if (Target == null)
            throw new InvalidOperationException("Only a camera with a target texture can draw at any time.");
        Layout.Run();
        var list = _targetList ??= new DrawList();
        Collect(list);
        Target.Surface.Canvas.Clear(Background.ToSkia());
        list.Paint(Target.Surface);
        Target.Finish();
    }
}
