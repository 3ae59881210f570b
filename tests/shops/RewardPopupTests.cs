/*
 * Checks three reward popups with made-up data and no server. Each popup is filled a second time
 * after it was opened or filled before, because texts, callbacks and items of the first use must
 * not show through in the second. The tests read the popup's text, its buttons or the positions of
 * its items to tell the two uses apart.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class RewardPopupTests : EngineTest
{
    /// <summary>
    /// Language and player are set before a popup opens, since the expected texts and the toy's
    /// name depend on them.
    /// </summary>
    public RewardPopupTests()
    {
        OptionData.LanguageType = EDLanguageType.EN;
        MadeUp.Player();
    }

    [Fact]
    public void The_close_callback_may_open_it_again_and_only_ok_says_yes()
    {
        // The callback opens the same popup again while it is closing. The new content and handler
        // have to survive the rest of that close.
        var popup = DRewardPopup.Address.Open(onClose: () => Ask(MadeUp.ToyReward(1), "second"))!;
        popup.SetReward(MadeUp.Item(51), isConfirm: true);
        popup.onClickYesEvent = () => Recorded.Add("first");
        Press(popup, "No");
        Assert.Equal(Words("All_MailBox_Title_Mail_Massage_Pop_up | X1 | Toy_Name_Nubo | All_MailBox_Script_Mail_Receive_Check"
            + " | All_Button_Cancel | All_Popup_Ok"), Read(popup));
        Assert.DoesNotContain(popup.GetAllBelow<Button>(), button => button.GameObject.Name == "Info");
        Press(popup, "Yes");
        // No must not run the first handler, and Yes must run just the one set last.
        Assert.Equal(["second"], Recorded);

        void Ask(VORNA.Network.Reward reward, string name)
        {
            var again = DRewardPopup.Address.Open()!;
            again.SetReward(reward, isConfirm: true);
            again.onClickYesEvent = () => Recorded.Add(name);
        }
    }

    [Fact]
    public void Nothing_is_left_of_the_last_notice()
    {
        var popup = DRewardNotiPopup.Address.Open()!;
        popup.SetReward(MadeUp.Item(1, 2000), DRewardNotiPopup.Type.WEEKLY_HIGH, 1234567);
        Loop.Advance(40);
        Assert.Contains("1,234,567 | X2,000", Read(popup));
        DRewardNotiPopup.Address.Open()!.SetCompleteStampEventMissionNotify();
        // The score and the amount were the digits on screen, so a single digit left would belong
        // to the earlier notice.
        Assert.DoesNotMatch("[0-9]", Read(popup));
        Press(popup, "Yes");
        DRewardNotiPopup.Address.Open()!.SetStepUpReward(MadeUp.Item(31, 3));
        Assert.Equal(Words("All_Common_Words_Reward | Manage_DioramaStepUp_Words_StepReward | X3 | Manage_DioramaStepUp_PopUp_StepUpReward"
            + " | All_Event_Popup_Desc | All_Common_Button_OK"), Read(popup));
    }

    /// <summary>
    /// Gifts stand 160 apart around zero: two at -80 and 80, three at -160, 0 and 160. Five are cut
    /// to three.
    /// </summary>
    [Theory]
    [InlineData(5, "-160 0 160")]
    [InlineData(2, "-80 80")]
    [InlineData(0, "")]
    public void Up_to_three_login_gifts_stand_around_the_middle(int count, string places)
    {
        var popup = DLoginEventRewardPopup.Address.Open()!;
        popup.InitEventReward(new() { rewardList = [MadeUp.Item(1), MadeUp.Item(2), MadeUp.Item(3)] });
        // The second call has to replace the three items of the first, even when its list is
        // empty.
        popup.InitEventReward(new() { rewardList = [.. Enumerable.Repeat(MadeUp.Item(999), count)] });
        Assert.Equal(places, string.Join(' ', popup.GetAllBelow<DLoginEventRewardItem>().Select(item => item.Transform.LocalPosition.X)));
    }
}
