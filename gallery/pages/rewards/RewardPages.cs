/*
 * Shows the reward popup in its variants, then the list of rewards and the login gift. Most pages
 * call SetReward, where isConfirm separates a question from a plain announcement and the type
 * picks a special case. The level-limit page has its own setter, and the last two pages use other
 * popups that take whole lists.
 */
namespace Vorna.Gallery;

public sealed class RewardPage : GamePopupPage
{
    public override string About => "a reward that has come";

    protected override void Open() =>
        DRewardPopup.Address.Open()!.SetReward(MadeUp.Item(1, 5000), isConfirm: false);
}

public sealed class RewardBoxPage : GamePopupPage
{
    public override string About => "the question before a surprise box is opened";

    /// <summary>
    /// With isConfirm true the popup asks before the box is opened; RewardPage passes false for a
    /// reward that has already come.
    /// </summary>
    protected override void Open() =>
        DRewardPopup.Address.Open()!.SetReward(MadeUp.Item(51), isConfirm: true);
}

public sealed class RewardToyPage : GamePopupPage
{
    public override string About => "the question before a toy is taken from the mail";

    /// <summary>
    /// A toy needs ToyReward, since MadeUp.Item builds rewards for items.
    /// </summary>
    protected override void Open() =>
        DRewardPopup.Address.Open()!.SetReward(MadeUp.ToyReward(7), isConfirm: true);
}

public sealed class RewardHeartPage : GamePopupPage
{
    public override string About => "a friend's heart";

    /// <summary>
    /// The named argument skips the bonus and its end time, which RewardHeartBonusPage fills in.
    /// </summary>
    protected override void Open() =>
        DRewardPopup.Address.Open()!
            .SetReward(MadeUp.Item(3), true, DRewardPopup.Type.RECEIVE_HEART_FROM_FRIEND, nickName: "FeltSailor");
}

public sealed class RewardHeartBonusPage : GamePopupPage
{
    public override string About => "a friend's heart while its bonus runs";

    /// <summary>
    /// The bonus ends 1800 seconds, or half an hour, after the page opens, so it is still running
    /// whenever the page is shown.
    /// </summary>
    protected override void Open() =>
        DRewardPopup.Address.Open()!.SetReward(MadeUp.Item(3), true, DRewardPopup.Type.RECEIVE_HEART_FROM_FRIEND,
            MadeUp.Item(1, 20), DateUtil.GetUtcTimeStamp() + 1800, "TinPostie");
}

public sealed class RewardSkillMaxPage : GamePopupPage
{
    public override string About => "tickets in place of a toy whose trick is perfect";

    protected override void Open() =>
        DRewardPopup.Address.Open()!.SetReward(MadeUp.Item(32, 2), false, DRewardPopup.Type.SKILL_MAX_TICKET);
}

public sealed class RewardLevelMaxPage : GamePopupPage
{
    public override string About => "tickets in place of a toy that can't grow at all";

    /// <summary>
    /// Needs the toy's id, here 5, together with the tickets, which SetReward has no place for in
    /// these calls.
    /// </summary>
    protected override void Open() =>
        DRewardPopup.Address.Open()!.SetRecieveMaxLevelTicket(new() { characterId = 5, reward = MadeUp.Item(32, 2) });
}

public sealed class RewardListPage : GamePopupPage
{
    public override string About => "all that was taken from the mail";

    /// <summary>
    /// Mixes items with a toy in one list, so that both kinds of entry appear together.
    /// </summary>
    protected override void Open() =>
        DRewardListPopup.Address.Open()!.SetRewardList(
            [MadeUp.Item(1, 1450), MadeUp.Item(2, 12), MadeUp.Item(28), MadeUp.ToyReward(3), MadeUp.Item(31, 3), MadeUp.Item(44)]);
}

public sealed class LoginGiftPage : GamePopupPage
{
    public override string About => "what a login brings";

    protected override void Open() =>
        DLoginEventRewardPopup.Address.Open()!
            .InitEventReward(new() { rewardList = [MadeUp.Item(33), MadeUp.Item(52), MadeUp.Item(53)] });
}
