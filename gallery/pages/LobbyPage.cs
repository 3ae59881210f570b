/*
 * Shows the lobby: the made-up player is set up first, then the lobby's canvas is instantiated and
 * initialised.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class LobbyPage : Page
{
    public override string About => "the lobby, with toys that stroll in their garden";

    public override void Show(RectTransform ground)
    {
        MadeUp.Player();
        Resources.Load<GameObject>("Lobby/Lobby_Canvas")!.Instantiate().Get<DLobbyUIManager>()!.Init();
    }
}
