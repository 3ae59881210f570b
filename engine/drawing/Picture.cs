using SkiaSharp;

namespace Vorna.Engine;

/// <summary>Draws a frame: cameras by depth, then overlays, then the OnDrawOver hooks.</summary>
public static class Picture
{
    private static readonly List<Camera> Cameras = [], OnScreen = [];
    private static readonly Cover Cover = new();

    /// <summary>What is drawn over all cameras, in screen units.</summary>
    public static DrawList Overlay { get; } = new();

    /// <summary>Counts the collected frames. Anything started since the last one hasn't been shown yet.</summary>
    internal static long Number { get; private set; }

    /// <summary>Collects the draw lists. Runs even if nothing is displayed, because touches are resolved in drawing order.</summary>
    internal static void Collect()
    {
        Glyphs.Trim();
        Number++;
        OnScreen.Clear();
        Camera.FindActive(Cameras);
        foreach (var camera in Cameras)
        {
            if (camera.Target != null) camera.DrawNow();
            else OnScreen.Add(camera);
        }
        foreach (var camera in OnScreen) camera.Collect();
        Overlay.Begin(null, System.Numerics.Matrix3x2.CreateScale(1, -1) * System.Numerics.Matrix3x2.CreateTranslation(0, Screen.Height));
        Canvas.CollectOverlays(Overlay);
        Overlay.End();
    }

    /// <summary>Draws the collected picture; the surface's canvas is scaled to the 640 wide picture.</summary>
    internal static void Paint(SKSurface surface)
    {
        OnScreen.RemoveAll(camera => camera.IsDestroyed);
        Cover.Begin(Screen.Width, Screen.Height);
        int number = 0;
        foreach (var camera in OnScreen) camera.List.AddTo(Cover, ref number);
        Overlay.AddTo(Cover, ref number);

        foreach (var camera in OnScreen)
        {
            if (camera.Background.A > 0) surface.Canvas.DrawColor(camera.Background.ToSkia());
            camera.List.Paint(surface, Cover);
        }
        Overlay.Paint(surface, Cover);
        Screen.OverCanvas = surface.Canvas;
        Lifecycle.DrawOver.Run();
        Screen.OverCanvas = null;
    }

    /// <summary>
    /// Visits the elements that take touches at a point of the screen, front one first, until <paramref name="found"/> returns true.
    /// </summary>
    public static void Touched(System.Numerics.Vector2 screen, Func<Component, bool, bool> found)
    {
        var point = new System.Numerics.Vector2(screen.X, Screen.Height - screen.Y);
        bool done = false;
        bool Ask(Component element, bool reacts) => done = found(element, reacts);
        Overlay.Touched(point, Ask);
        for (int i = OnScreen.Count - 1; i >= 0 && !done; i--) OnScreen[i].List.Touched(point, Ask);
    }

    /// <summary>The frontmost collider at a screen point, for the frontmost camera that sees one there.</summary>
    internal static BoxCollider? Collider(System.Numerics.Vector2 screen, out System.Numerics.Vector3 world)
    {
        world = default;
        for (int i = OnScreen.Count - 1; i >= 0; i--)
        {
            if (!OnScreen[i].IsActive) continue;
            world = OnScreen[i].ScreenToWorld(screen);
            BoxCollider.FindAt(new(world.X, world.Y), Colliders, OnScreen[i].Mask);
            if (Colliders.Count > 0) return Colliders[0];
        }
        return null;
    }

    private static readonly List<BoxCollider> Colliders = [];

    internal static void Clear()
    {
        Cameras.Clear();
        OnScreen.Clear();
    }
}
