/*
 * Opens a tool's scene at its own size, with the game server and SDK started first where the tool
 * needs them, and plays input steps on it. Derived tests call Open once and then Do.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Opens a tool's scene and uses it with pointer and keys.</summary>
public abstract class ToolSceneTest : PlayerTest
{
    protected static List<string> Captions => [.. Find.All<TextBlock>().Select(label => label.Text)];

    public override void Dispose()
    {
        // The size is static and would otherwise reach the next test.
        Screen.ToolSize = null;
        base.Dispose();
    }

    protected void Open(string scene)
    {
        var tool = ToolScene.Named(scene)!;
        Screen.ToolSize = tool.Size;
        if (tool.Size is { } size) Screen.Resize(size.Width, size.Height);
        if (tool.NeedsServers)
        {
            StartGameServer();
            StartSdk(isAttended: false);
        }
        LocalTables.Apply();
        _ = SceneController.Instance;
        Scenes.Load(scene);
        Loop.Advance(3);
    }

    /// <summary>Steps of an input script, one after another.</summary>
    protected void Do(params string[] steps)
    {
        string file = Path.Combine(Data, "steps.txt");
        foreach (string step in steps)
        {
            // Each step is a script of its own, played at frame 2 of 9, which leaves the scene six
            // frames to react before the next step.
            File.WriteAllText(file, "2 " + step);
            var script = InputScript.Read(file);
            for (int frame = 0; frame < 9; frame++)
            {
                script.Play(frame);
                Loop.Advance(1);
            }
        }
    }
}
