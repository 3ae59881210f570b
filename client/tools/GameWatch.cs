using Vorna.Engine;
using VUdozid;

namespace Vorna;

/// <summary>The watches and commands that <c>--watch</c> registers for inspecting the running game.</summary>
public sealed class GameWatch
{
    public string Scene => Scenes.Active.Name;
    public List<GameObject> RootObjects => [.. Scenes.All.SelectMany(scene => scene.RootObjects)];
    public DDataManager Data => DDataManager.Instance;

    public static void Show()
    {
        var watch = new GameWatch();
        Debug.WatchContinue(nameof(Scene), watch, "Game");
        Debug.AddCommand(nameof(LogEachLevel), watch);
        VUdozidMain.instance.viewer.Show();
    }

    /// <summary>For testing the logger settings.</summary>
    public static void LogEachLevel()
    {
        Debug.Log("A message from the command window");
        Debug.LogWarning("A warning from the command window");
        Debug.LogError("An error from the command window");
    }
}
