/*
 * Shows the level event from the server's answer. SetupNetworkMessage takes the event out of the
 * response, fills the period and the texts, and passes the rewards on to SetRewardList, which
 * builds the rows.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The gifts that the player's levels bring, with a stamp on those already received.</summary>
public sealed class DAchievementLevelEventPopup : DPopupBase
{
    public static readonly PopupAddress<DAchievementLevelEventPopup> Address = new("Reward/AchievementLevelEventPopup");

    [Wired] private DAchievementLevelEventListBox _rewardListBox = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private Label _title = null!, _description = null!, _period = null!;

    protected override void OnAwake() => _closeButton.OnClickAddListener(CloseWithSoundCancel);

    /// <summary>
    /// The response must carry GetAchievementLevelEventInfo; without it this throws before any text
    /// is set.
    /// </summary>
    public override void SetupNetworkMessage(DResponse? response)
    {
        var info = response!.GetResponseMessage<GetAchievementLevelEventInfo>()!.eventInfo;
        _period.Text = EventDialogs.Period(info.beginDate, info.endDate);
        _title.Text = StringDescriptor.GetString(info.title);
        _description.Text = StringDescriptor.GetString(info.description);
        SetRewardList(info.rewardList);
    }

    public void SetRewardList(List<AchievementLevelReward> achievementLevelRewards)
    {
        _rewardListBox.Initialize();
        foreach (var level in achievementLevelRewards)
        {
            // Flattens levels into rows: a level with two rewards and one with a single reward
            // make three rows. A level without rewards adds none.
            foreach (var reward in level.rewardList) _rewardListBox.AddItem(new(reward, level.isRewarded, level.level));
        }
        _rewardListBox.RefreshList();
    }
}
