/*
 * Plays the opening of a surprise box followed by its contents, and shows the odds of two boxes.
 * The contents follow through the close callback, so the reward list appears after the box popup
 * has gone. The two odds pages share the same made-up odds.
 */
namespace Vorna.Gallery;

public sealed class BoxOpensPage : GamePopupPage
{
    public override string About => "a surprise box opens, and then its contents show; also \"hearts\"";

    protected override void Open() =>
        DRewardDirectPopup.Address.Open(onClose: ShowContents)!.SetReward(MadeUp.Item(HasHearts ? 53 : 51));

    /// <summary>
    /// Both steps ask this, so box and contents agree: item 53 leads to item 28, and item 51 to
    /// items 3 and 2.
    /// </summary>
    private static bool HasHearts => Words.Contains("hearts");

    private static void ShowContents() =>
        DRewardListPopup.Address.Open()!.SetRewardList(HasHearts ? [MadeUp.Item(28)] : [MadeUp.Item(3), MadeUp.Item(2, 20)]);
}

public sealed class BoxOddsPage : GamePopupPage
{
    public override string About => "what a surprise box holds, and the odds";

    protected override void Open() =>
        DRandomItemRatioPopup.Address.Open(MadeUp.BoxOdds())!.SetRandomBoxName("Item_Name_Gift");
}

public sealed class BoxContentsPage : GamePopupPage
{
    public override string About => "what the box at the end of the wishes holds";

    protected override void Open() =>
        DRandomItemRatioSimplePopup.Address.Open(MadeUp.BoxOdds())!.SetRandomItemRatioSimplePopupInfo(
            Text("Mission_ToyMission_Popup_RoundRewardTitle"), Text("Mission_ToyMission_Popup_RoundRewardDesc", 2));
}
