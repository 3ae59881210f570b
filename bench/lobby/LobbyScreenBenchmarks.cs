using System.Diagnostics;
using Vorna.Engine;

namespace Vorna.Bench;

/// <summary>The lobby of a player who has everything, and the popups that open over it.</summary>
static class LobbyScreenBenchmarks
{
    public static readonly Benchmark[] All =
    [
        new("the whole lobby, a frame with its picture", 4, "ms", () => DrawingBenchmarks.InWindow(OpenLobby, warmUp: 600)),
        new("garbage of the whole lobby, a frame with its picture", 4096, "B", () =>
            DrawingBenchmarks.InWindow(OpenLobby, 600, frame => Benchmark.Garbage(frame, 1200))),
        new("the slowest popup over the lobby, made and drawn for the first time", 50, "ms", () =>
            DrawingBenchmarks.InWindow(OpenLobby, 300, SlowestPopup)),
    ];

    private static void OpenLobby()
    {
        MadeUp.PlayerWithEverything();
        MadeUp.Lobby(new GameObject("Main Camera").Add<Camera>());
        DLobbyController.PreparePopups();
    }

    /// <summary>Each popup is measured as its template defines it, without content from the server.</summary>
    private static double SlowestPopup(Action frame)
    {
        // Popups reuse pictures of the title and the stage, which the real game has loaded by then.
        var seen = new GameObject("Seen");
        string[] sprites = ["places/grounds/title-1-sky", "places/grounds/stage-fever-3-confetti", "places/furniture/crown"];
        foreach (string sprite in sprites)
            new GameObject(sprite, seen.Transform).Add<SpriteRenderer>().Sprite = Resources.Load<Sprite>(sprite);
        frame();
        seen.DestroyNow();
        for (int i = 0; i < 60; i++) frame();

        var costs = new List<(double Milliseconds, string Name)>();
        foreach (var type in typeof(DPopupBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(DPopupBase))))
        {
            dynamic? address = type.GetField("Address")?.GetValue(null);
            if (address == null) continue;
            string template = address!.Folder + address.Name;
            long start = Stopwatch.GetTimestamp();
            var popup = Resources.Load<GameObject>(template)!.Instantiate(PopupManager.BaseDim.Parent);
            frame();
            costs.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, type.Name));
            popup.DestroyNow();
        }
        Console.WriteLine("  " + string.Join(", ", costs.OrderDescending().Take(5).Select(cost => $"{cost.Name} {cost.Milliseconds:0}")));
        return costs.Max().Milliseconds;
    }
}
