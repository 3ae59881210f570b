/*
 * Takes the level gift notify and, if there was one, holds the chain until the player has closed a
 * plain text popup; without one the step ends at once and doesn't dim the lobby.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Announces that the gifts for a level are in the mail.</summary>
public sealed class DAchievementLevelEventRewardNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<AchievementLevelEventRewardNotify>() == null) yield break;
        yield return UntilClosed(PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("All_Event_Popup_LoginRewardTitle"),
            StringDescriptor.GetString("All_Event_Desc_LevelAchievedReward"),
            yesText: StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)));
    }
}
