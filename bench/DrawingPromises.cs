/*
 * Times whole frames of a scene in a window, and supplies one such scene of 2,000 sprites.
 * InWindow opens the loop and the window before it calls the opener, warms up, then measures a
 * step together with its picture; other benchmark classes pass it their own openers.
 */
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>What a frame costs, with the picture drawn by software OpenGL when the machine has no graphics card.</summary>
static class DrawingPromises
{
    public static readonly Promise[] All =
    [
        new("2,000 moving sprites, a frame with its picture", 1000 / 60.0, "ms", () => InWindow(ManySprites)),
    ];

    /// <summary>Opens a world in a window and measures whole frames.</summary>
    public static double InWindow(Action open, int warmUp = 60, int times = 200)
    {
        Loop.Open();
        // Seeded before the scene opens, so that the start offsets of the movers repeat from run
        // to run.
        Chance.Seed(1);
        using var window = Window.Open("Bench", 640, 1136);
        open();
        Loop.Advance(warmUp);
        double cost = Promise.Milliseconds(() =>
        {
            Loop.Step();
            window.Present();
        }, times);
        Loop.Close();
        return cost;
    }

    static void ManySprites()
    {
        new GameObject("Camera").Add<Camera>();
        var sprites = Resources.LoadAll<Sprite>("ui/icons").Take(20).ToArray();
        for (int i = 0; i < 2000; i++)
        {
            var mover = new GameObject("Sprite").Add<Mover>();
            // The remainder shares out up to 20 sprites: with 20 of them, sprites 0, 20, 40 and so
            // on look alike. At least one must load.
            mover.GameObject.Add<SpriteRenderer>().Sprite = sprites[i % sprites.Length];
            mover.Transform.LocalScale = new(0.4f);
        }
    }

    sealed class Mover : Component
    {
        readonly float _start = Chance.Next(0, 100f);

        protected override void OnFrame()
        {
            float t = _start + (float)Clock.Time;
            Transform.LocalPosition = new(MathF.Sin(t * 1.3f) * 3.5f, MathF.Cos(t * 0.7f) * 6.5f, 0);
            Transform.LocalAngle = t * 40;
        }
    }
}
