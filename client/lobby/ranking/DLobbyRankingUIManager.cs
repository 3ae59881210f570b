using Vorna.Engine;

namespace Vorna;

/// <summary>The place of the ranking's button and panel in the lobby. There is no panel yet.</summary>
public sealed class DLobbyRankingUIManager : Component
{
    public new bool IsActive => false;

    public void Init(DLobbyUIManager lobbyUIManager) { }
    public void PlayOpenRankingUI() { }
    public void PlayCloseRankingUI() { }
}
