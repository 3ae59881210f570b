using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>One step of <see cref="DLobbyNotifyControlSystem"/>. A notify that it has taken is gone, whether it was shown or not.</summary>
public abstract class DLobbyNotifyExecutor : INotifyExecutor
{
    protected DLobbyController _lobbyControl = null!;

    /// <summary>Whether the step is skipped while a daily reset is pending.</summary>
    public virtual bool IsNeedSkipByDailyReset => false;

    /// <summary>The first run since the game started, or since a new day began.</summary>
    public static bool IsFirstLogin => App.IsFirstEnterLobby;
    public static bool IsExistDailyReset => App.HasNotify<DailyResetNotify>();

    /// <summary>Called before each run of the step.</summary>
    public virtual void Initiailze(DLobbyController control) => _lobbyControl = control;
    public virtual bool IsValid() => true;
    public abstract IEnumerator<Wait> Execute();

    /// <summary>For buttons that lead elsewhere: no further step follows this one.</summary>
    public void EnableSkip() => _lobbyControl.NoticeControlSystem!.IsNeedDynamicSkip = true;

    /// <summary>Waits until the popup has closed. Doesn't wait if it is null because it couldn't be opened.</summary>
    protected static Wait UntilClosed(DPopupBase? popup) =>
        DimmedUntil(() => popup == null || !PopupManager.ActivePopupList.Contains(popup));

    /// <summary>Waits with the lobby dimmed. It stays so until the run ends, so that it doesn't flash between two popups.</summary>
    protected static Wait DimmedUntil(Func<bool> isOver)
    {
        PopupManager.SetBlindKeep(true);
        return Wait.Until(isOver);
    }

    protected static void CloseRanking() => DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup?.Invoke(false);
}
