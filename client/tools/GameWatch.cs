using Vorna.Engine;
using VUdozid;

namespace Vorna;

/// <summary>What the watch and command lists hold when the program is started with them: ways into the running game.</summary>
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

    /// <summary>For trying a setting of the loggers.</summary>
    public static void LogEachLevel()
    {
        Debug.Log("A message from the command window");
        Debug.LogWarning("A warning from the command window");
        Debug.LogError("An error from the command window");
    }
}
