using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Opens one of the team's tools as the program does, and drives it with the steps of an input script.</summary>
public abstract class ToolTest : EngineTest
{
    protected static DDioramaStageInfoCache Cache => DApplicationVorna.At<DDioramaStageInfoCache>();

    protected static T Open<T>(string scene) where T : Component
    {
        var options = new RunOptions { Data = Storage.DataFolder };
        ToolScene.Named(scene)!.Prepare(options);
        Screen.Resize(options.Width, options.Height);
        LocalTables.Apply();
        Scenes.Load(scene);
        return Await<T>();
    }

    /// <summary>Waits until the loading scene is ready, and returns its root.</summary>
    protected static T Await<T>() where T : Component
    {
        static bool IsReady(Component? root) => root
            is DDioramaStageEditor { TouchObserver: not null }
            or DDioramaStageRunner { Stage: not null }
            or DInhouseDioramaViewer { Stage: not null }
            or DInhouseSpineModelViewer { Model: not null };

        for (int frame = 0; frame < 600 && !IsReady(Find.First<T>()); frame++) Loop.Advance(1);
        Loop.Advance(2);
        return Find.First<T>()!;
    }

    /// <summary>Each step gets a second, since buttons accept only one click in half a second.</summary>
    protected void Do(params string[] steps)
    {
        const int framesEach = 10;
        string file = Path.Combine(Data, "script.txt");
        File.WriteAllLines(file, steps.Select((step, index) => $"{index * framesEach} {step}"));
        var script = InputScript.Read(file);
        for (int frame = 0; frame < steps.Length * framesEach; frame++)
        {
            script.Play(frame);
            Loop.Advance(1, 1f / framesEach);
        }
    }

    protected void With(Key held, params string[] steps) => Do([$"hold {held}", .. steps, $"let {held}"]);

    protected void Choose(string dropdown, string entry) => Do($"tap {dropdown}", $"tap DropdownMenu/{entry}");

    /// <summary>A screen position in the format of input scripts.</summary>
    protected static string Place(Vector2 screen) => $"{screen.X} {Screen.Height - screen.Y}";

    protected static T Named<T>(string name) where T : Component => Find.All<T>(inactive: true).Single(one => one.GameObject.Name == name);

    protected static string? Toast => DPopupToastMsg.Address.Active?.GetBelow<Label>()?.Text;
}
