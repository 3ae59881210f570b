/*
 * Measures frames of sprites, labels and a whole stage, and the first appearance of a popup.
 * InWindow is the shared frame: it opens the loop and a window, lets the caller build a scene,
 * warms up, and hands one complete frame as an action to a measuring function, which may time it
 * or count its garbage. The other benchmark classes use it as well. FirstPopup does its own
 * timing, since a first time can't be repeated.
 */
using System.Diagnostics;
using System.Globalization;
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>Frame times. Drawing is done in software when the machine has no graphics card.</summary>
static class DrawingBenchmarks
{
    /// <summary>
    /// The first limit is one frame at 60 a second, 1000 / 60 = 16.7 ms; the others are fixed
    /// budgets.
    /// </summary>
    public static readonly Benchmark[] All =
    [
        new("2,000 moving sprites, a frame with its picture", 1000 / 60.0, "ms", () => InWindow(ManySprites)),
        new("a whole stage with its toys, a frame with its picture", 4, "ms", () => InWindow(() => LocalGameScene.Load(), warmUp: 600)),
        new("garbage of a frame with its picture while the stage waits", 4096, "B", () =>
            InWindow(() => LocalGameScene.Load(), 600, frame => Benchmark.Garbage(frame))),
        new("ten numbers that count, a frame with its picture", 4, "ms", () => InWindow(Counters)),
        new("a popup that opens for the first time, to its picture", 100, "ms", FirstPopup),
    ];

    /// <summary>Opens a scene in a window and measures whole frames.</summary>
    public static double InWindow(Action open, int warmUp = 60, int times = 200) =>
        InWindow(open, warmUp, frame => Benchmark.Milliseconds(frame, times));

    /// <summary>
    /// The measuring function decides how often the frame runs. With the default 200 times,
    /// Benchmark.Milliseconds runs 50 more untimed frames after the warm-up, then takes the median
    /// of 200.
    /// </summary>
    public static double InWindow(Action open, int warmUp, Func<Action, double> measure)
    {
        Loop.Open();
        Chance.Seed(1);
        using var window = Window.Open("Bench", 640, 1136);
        open();
        Loop.Advance(warmUp);
        double cost = measure(() =>
        {
            Loop.Step();
            window.Present();
            // Finishing belongs to the frame, so that drawing still under way is part of its cost.
            Window.Finish();
        });
        Loop.Close();
        return cost;
    }

    /// <summary>Loads, activates and draws a popup over a running stage.</summary>
    static double FirstPopup()
    {
        Loop.Open();
        using var window = Window.Open("Bench", 640, 1136);
        LocalGameScene.Load();
        // The stage is presented as well as advanced, so its own first drawing is over before the
        // popup is timed.
        for (int i = 0; i < 300; i++)
        {
            Loop.Advance(1);
            window.Present();
        }
        // Without this, pending drawing of the stage would be charged to the popup.
        Window.Finish();
        long start = Stopwatch.GetTimestamp();
        var canvas = NewCanvas();
        // A high order puts the popup in front of the stage.
        canvas.Order = 1000;
        Resources.Load<GameObject>("Samples/Popup")!.Instantiate(canvas.Transform);
        Loop.Step();
        window.Present();
        Window.Finish();
        double cost = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Loop.Close();
        return cost;
    }

    static Canvas NewCanvas() => new GameObject("Canvas", null, new RectTransform()).Add<Canvas>();

    static void Counters()
    {
        var canvas = NewCanvas();
        for (int i = 0; i < 10; i++)
        {
            // The positions go from 500 down to -400 in steps of 100, so labels 80 high leave gaps
            // of 20.
            var label = new GameObject("Number", canvas.Transform, new RectTransform(0, 500 - i * 100, 400, 80)).Add<Label>();
            label.OutlineWidth = 0.1f;
            label.GameObject.Add<Counter>();
        }
    }

    sealed class Counter : Component
    {
        /// <summary>
        /// The text differs in each frame, for example 700 in frame 100 and 707 in frame 101, so no
        /// label can keep its old picture.
        /// </summary>
        protected override void OnFrame() => Get<Label>()!.Text = (Clock.Frame * 7).ToString(CultureInfo.InvariantCulture);
    }

    static void ManySprites()
    {
        new GameObject("Camera").Add<Camera>();
        var sprites = Resources.LoadAll<Sprite>("ui/icons").Take(20).ToArray();
        for (int i = 0; i < 2000; i++)
        {
            var mover = new GameObject("Sprite").Add<Mover>();
            mover.GameObject.Add<SpriteRenderer>().Sprite = sprites[i % sprites.Length];
            mover.Transform.LocalScale = new(0.4f);
        }
    }

    sealed class Mover : Component
    {
        /// <summary>
        /// Random offsets spread the sprites along the path; with equal ones they would lie on top
        /// of each other.
        /// </summary>
        readonly float _start = Chance.Next(0, 100f);

        protected override void OnFrame()
        {
            float t = _start + (float)Clock.Time;
            // The two rates differ, so the path isn't a plain ellipse. It stays within 3.5 units
            // sideways and 6.5 up and down.
            Transform.LocalPosition = new(MathF.Sin(t * 1.3f) * 3.5f, MathF.Cos(t * 0.7f) * 6.5f, 0);
            Transform.LocalAngle = t * 40;
        }
    }
}
