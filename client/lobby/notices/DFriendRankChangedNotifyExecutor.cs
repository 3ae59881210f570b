using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows who has overtaken the player, unless the ranking is open and shows it anyway.</summary>
public sealed class DFriendRankChangedNotifyExecutor : DLobbyNotifyExecutor
{
    public override bool IsNeedSkipByDailyReset => true;

    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<FriendRankChangedNotify>() is not { } notify || _lobbyControl.LobbyUI.IsActiveRankingUI)
            yield break;
        bool hasGone = false;
        DApplicationVorna.At<DFriendRankingControlSystem>().ActiveRakingDownNotice(notify, () => hasGone = true);
        yield return DimmedUntil(() => hasGone);
    }
}
