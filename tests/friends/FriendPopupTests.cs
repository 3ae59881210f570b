/*
 * Plays through the friends, heart request, weekly prize and overtaking popups by pressing named
 * buttons and reading the text shown. The server is prepared first, then a popup is opened through
 * its Address, and Loop.Advance gives it frames to fill its rows. Top stands for the uppermost
 * popup, so the order of the presses matters: a press can open or close the popup that the next
 * one acts on.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna.Tests;

public sealed class FriendPopupTests : FriendsTest
{
    private static DFriendsPopup OpenFriends(DFriendsPopup.TabState tab)
    {
        var popup = DFriendsPopup.Address.Open(Ask(Client.ReqEnterFriendLobby()))!;
        popup.SetTabState(tab);
        Loop.Advance(30);
        return popup;
    }

    [Fact]
    public void The_third_invitation_shows_two_rewards_and_then_counts()
    {
        // Two invitations made directly on the server bring the count to 2, so the one pressed
        // below is the third and earns the extra reward.
        Ask(Client.ReqInviteQuibFriend("", "PaperBoat"));
        Ask(Client.ReqInviteQuibFriend("", "PaperKite"));
        var friends = OpenFriends(DFriendsPopup.TabState.INVITE);
        Press(friends.GetBelow<DQuibFriendsListItem>()!, "Invite");
        Press(Top, "Ok");
        Assert.Contains("Hearts", Read(Top));
        Press(Top, "Yes");
        Assert.Contains("Thanks for inviting 3 friends!", Read(Top));
        Assert.Contains("2 / 12", Read(friends));
        Press(Top, "Yes");
        Loop.Advance(30);
        Assert.Contains("3 / 12", Read(friends));
        Assert.Contains("Invited", Read(friends));
        Assert.Single(friends.GetAllBelow<DStampUI>());
    }

    [Fact]
    public void Somebody_found_is_asked_from_their_profile_which_forgets_its_last_opener()
    {
        var friends = OpenFriends(DFriendsPopup.TabState.SEARCH);
        var field = friends.GetBelow<TextField>()!;
        foreach (var (keyword, notice) in new[]
        {
            ("<b", "Letters and numbers only"), ("TinBaker", "You and TinBaker are already friends"),
        })
        {
            field.Value = keyword;
            Press(friends, "Find");
            Assert.StartsWith(notice, Read(Top));
            Press(Top, "Close");
        }
        field.Value = "vinylfa";
        Press(friends, "Find");
        var row = Assert.Single(friends.GetAllBelow<DSearchFriendsListItem>());
        Press(row, "Picture");
        Press(Top, "Ask");
        Assert.Matches("^VinylFarmer .* Sent$", Read(row));
        // A profile opened from elsewhere must not find the handler of the search row still
        // attached, or that row would be told of requests it has nothing to do with.
        Assert.Null(DProfilePopup.Address.Open()!.onRequest);
    }

    [Fact]
    public void The_list_to_ask_for_hearts_can_be_closed_after_a_refusal_and_remembers_who_was_asked()
    {
        Server.Faults.Set($"VORNA_REQ_EnterHeartRequestLobby=error:{(int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED} x1");
        var popup = DHeartRequestFriendsPopup.Address.Open()!;
        Loop.Advance(30);
        Press(Top, "Yes");
        Press(popup, "Close");
        Assert.False(DHeartRequestFriendsPopup.Address.IsOpen);

        Befriend(Enumerable.Range(0, 32));
        DHeartRequestFriendsPopup.Address.Open();
        Loop.Advance(30);
        // The popup from the first opening is used again, so this relies on the address handing
        // out the same object after a close.
        var list = popup.GetBelow<DHeartRequestFriendsListBox>()!;
        Press(list.ItemCompDic[0], "Ask");
        Press(Top, "Yes");
        // Going to the end brings in the remaining rows, and the way back to the top shows whether
        // row 0 still knows that it was asked.
        list.ContentsTrans.AnchoredPosition = new Vector2(0, list.ContentsTrans.Height);
        Loop.Advance(60);
        list.ResetToInitPosition();
        Assert.Equal((32, "TinBaker | Done"), (list.ItemCount, Read(list.ItemCompDic[0])));
    }

    [Fact]
    public void Last_weeks_list_stops_asking_at_its_end_and_a_shorter_week_leaves_no_old_rows()
    {
        Befriend(Enumerable.Range(0, 12));
        Score(100_000);
        Time.Now = Time.Now.AddDays(7);
        var ranking = Ask<FriendRewardRanking>(Client.ReqFriendRewardRanking(0, 10, true));
        var popup = DRankingRewardPopup.Address.Open()!;
        popup.InitRankingRewardList(ranking);
        Press(popup, "Details");
        var list = Top.GetBelow<DRankingRewardDetailListBox>()!;
        // Twelve friends and the player make 13 rows, and the first request asked for ten. Four
        // pulls are more than the rest needs, and the surplus must leave the page at 2.
        for (int pull = 0; pull < 4; pull++)
        {
            list.ResetToInitPosition();
            Loop.Advance(1);
            list.ContentsTrans.AnchoredPosition = new Vector2(0, list.ContentsTrans.Height);
            Loop.Advance(60);
        }
        Assert.Equal((13, 2), (list.ItemCount, list.ScrollPage));

        // RemoveRange needs at least ten rows here. With nine of them gone, the list box must come
        // out empty and not keep rows of the longer week.
        ranking.rankingInfo.rankList.RemoveRange(1, 9);
        popup.InitRankingRewardList(ranking);
        Assert.Equal(0, popup.GetBelow<DRankingRewardListBox>()!.ItemCount);
    }

    [Fact]
    public void A_boast_whose_answer_is_lost_counts_once_and_lets_the_result_go_on_once()
    {
        _ = App;
        Score(900_000);
        var popup = DRankupPopup.Address.Open()!;
        popup.SetRankOverNoti(App.PopNotify<FriendRankOverTakeNotify>()!, () => Recorded.Add("next"));
        Press(popup, "Boast");
        Press(Top, "Close");
        Assert.Equal(popup, Top);
        Press(popup, "Boast");
        // The answer is lost after the request was sent, so Retry repeats it. The single mail at
        // the end shows that the repeat was not counted again.
        Server.Faults.Set("VORNA_REQ_ShowOffFriendRanking=cut x1");
        Press(Top, "Ok");
        Retry();
        Assert.Empty(Recorded);
        Press(Top, "Yes");
        // Closing after the final Yes must not run the callback a second time.
        popup.Close();
        Assert.Equal(["next"], Recorded);
        Assert.Single(MailBox.giftMailList, mail => mail.mailType == VORNA_ENUM_Mail.RANKING_SHOWOFF_REWARD);
    }
}
