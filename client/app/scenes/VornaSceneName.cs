/*
 * Names passed to SceneController, which also finds handlers by Scene.Name, so each must match its
 * scene exactly.
 */
namespace Vorna;

/// <summary>The game's scenes.</summary>
public static class VornaSceneName
{
    public const string CorpLogo = "_CorpLogo", Init = "_Init", Intro = "_Intro", Loading = "_Loading",
        Lobby = "_Lobby", Game = "_Game", DailyReset = "_DailyReset", Tutorial = "_Tutorial";
}
