/*
 * Handles two notifies in a fixed order, the unlock before the completion, so that one run can
 * show two popups in a row.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Announces that orders are unlocked, or that one is done.</summary>
public sealed class DCompnayMissionNotifyExecutor : DLobbyNotifyExecutor
{
    public override bool IsNeedSkipByDailyReset => true;

    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<UnlockCompanyMissionNotify>() != null)
        {
            var popup = DCompanyMissionUnlockNoticePopup.Address.Open();
            popup?.OnOpenCompanyMission = EnableSkip;
            yield return UntilClosed(popup);
        }
        // EnableSkip only sets a flag that isn't read here, so this is reached even after the
        // unlock popup's button was pressed.
        if (App.PopNotify<CompleteCompanyMissionNotify>() != null)
        {
            var popup = DCompanyMissionCompleteNotiPopup.Address.Open();
            popup?.onGoCompanyMission = EnableSkip;
            yield return UntilClosed(popup);
        }
    }
}
