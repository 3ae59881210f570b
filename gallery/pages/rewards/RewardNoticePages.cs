/*
 * Shows the reward notice popup in its different forms, one page for each. Three pages share
 * SetReward and differ in item and type, while the step, buff and stamp pages go through methods
 * of their own. Each opens the popup first and fills it afterwards.
 */
namespace Vorna.Gallery;

public sealed class RewardNoticePage : GamePopupPage
{
    public override string About => "a reward on its glowing panel";

    protected override void Open() =>
        DRewardNotiPopup.Address.Open()!.SetReward(MadeUp.Item(33), DRewardNotiPopup.Type.NOTIFY);
}

public sealed class RewardWeekPage : GamePopupPage
{
    public override string About => "the prize for the week's best score";

    /// <summary>
    /// This type also gets a number, 1234567, as the score beside the prize.
    /// </summary>
    protected override void Open() =>
        DRewardNotiPopup.Address.Open()!.SetReward(MadeUp.Item(1, 2000), DRewardNotiPopup.Type.WEEKLY_HIGH, 1234567);
}

public sealed class RewardOrderPage : GamePopupPage
{
    public override string About => "the reward of a finished order";

    protected override void Open() =>
        DRewardNotiPopup.Address.Open()!.SetReward(MadeUp.Item(2, 15), DRewardNotiPopup.Type.COMPANYMISSION_REWRAD);
}

public sealed class RewardStepPage : GamePopupPage
{
    public override string About => "the reward of a home's next step";

    protected override void Open() =>
        DRewardNotiPopup.Address.Open()!.SetStepUpReward(MadeUp.Item(31, 3));
}

public sealed class RewardBuffPage : GamePopupPage
{
    public override string About => "what a finished home does for its toy";

    /// <summary>
    /// Takes a buff by its id, here 2, in place of a reward item.
    /// </summary>
    protected override void Open() =>
        DRewardNotiPopup.Address.Open()!.ShowDiroamaBuff(new() { buffId = 2 });
}

public sealed class RewardStampPage : GamePopupPage
{
    public override string About => "the week's stamp";

    /// <summary>
    /// Takes no data at all, so the popup has to supply the content itself.
    /// </summary>
    protected override void Open() =>
        DRewardNotiPopup.Address.Open()!.SetCompleteStampEventMissionNotify();
}
