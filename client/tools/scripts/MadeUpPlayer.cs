using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Sets up what the debug scripts' scene needs from the game: a player, sound, and popups in its camera.</summary>
public sealed class MadeUpPlayer : Component
{
    protected override void OnStarted() => Enter();

    public static void Enter()
    {
        // First, because this creates the application, whose systems must see the player data arrive.
        App.RestartScene = Scenes.Active.Name;
        OptionData.LanguageType = EDLanguageType.EN;
        MadeUp.Collector();
        // A restart has unloaded the tables' bundle, and without it only the built-in texts are found.
        ResourceSystem.GetTextResource(EDAssetBundle.Table, "StringTable", "");
        MadeUp.AnswerOffline(MadeUp.EventLobby());
        MadeUp.AnswerTo<VORNA_REQ_EnterLobby>(new EnterLobby());
        MadeUp.AnswerTo<VORNA_REQ_EnterRankingLobby>(new EnterRankingLobby { friendRankinginfo = MadeUp.Ranking() });
        Resources.Load<GameObject>("Prefabs/Sound/AudioController")!.Instantiate();
        PopupManager.SetMainCamera(Camera.Main);
    }
}
