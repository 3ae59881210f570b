using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The days of a card of one length.</summary>
public sealed class DLoginPresenceEventDayUI : Component
{
    public GameObject Panel => GameObject;
    public List<DLoginPresenceEventReward> Rewards => field ??= GetAllBelow<DLoginPresenceEventReward>(inactive: true);
}

/// <summary>One day of the card.</summary>
public sealed class DLoginPresenceEventReward : Component
{
    [Wired] private Label _day = null!, _amount = null!;
    [Wired] private Image _rewardImage = null!;
    [Wired] private Transform _stampPlace = null!;

    public Transform StampPlace => _stampPlace;

    /// <summary>Null until the day is first shown as claimed.</summary>
    public Animator? Stamp { get; set; }

    public void Init(LoginPresenceReward round)
    {
        var reward = round.rewardList.FirstOrDefault();
        _day.Text = StringDescriptor.GetString("All_Event_Popup_LoginTurn", round.round);
        _rewardImage.Enabled = reward != null;
        _amount.Text = reward == null ? "" : DStringUtil.CommaNumberText(reward.rewardAmount);
        if (reward != null) DUIUtil.SetRewardIcon(_rewardImage, reward);
    }
}
