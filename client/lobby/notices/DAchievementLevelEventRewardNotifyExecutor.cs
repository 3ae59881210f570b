using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Announces that the gifts for a level are in the mail.</summary>
public sealed class DAchievementLevelEventRewardNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<AchievementLevelEventRewardNotify>() == null) yield break;
        yield return UntilClosed(PopupManager.OpenCommonTitlePopup(Texts.GetString("All_Event_Popup_LoginRewardTitle"),
            Texts.GetString("All_Event_Desc_LevelAchievedReward"), yesText: Texts.GetCommonString(COMMON_STRING_KEY.CLOSE)));
    }
}
