/*
 * Drives the ranking panel in the lobby, from opening and scrolling to sending hearts and changing
 * friends. Open builds a lobby, keeps its panel in _panel and lets frames pass; List and
 * IsInteractable read that field, so Open has to come first. PullTo moves the contents of the
 * list, and Loop.Advance gives animations and answers time to arrive.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna.Tests;

public sealed class RankingPanelTests : FriendsTest
{
    private DRankingUI _panel = null!;

    /// <summary>
    /// Inactive objects are searched too, since the list is also read after the panel was closed.
    /// </summary>
    private DRankingUIListBox List => _panel.GetBelow<DRankingUIListBox>(inactive: true)!;
    private bool IsInteractable => _panel.Get<CanvasGroup>()!.Interactable;

    private void Open(int frames = 150)
    {
        var lobby = MadeUp.Lobby(new GameObject("camera").Add<Camera>());
        _panel = lobby.GetBelow<DRankingUI>(inactive: true)!;
        DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup!(true);
        Loop.Advance(frames);
    }

    private void PullTo(float y)
    {
        List.ContentsTrans.AnchoredPosition = new Vector2(0, y);
        Loop.Advance(60);
    }

    [Fact]
    public void It_springs_to_the_own_row_and_fetches_the_rest_also_after_a_failure()
    {
        Befriend(Enumerable.Range(0, 32));
        Open();
        // Of 33 rows the last 30 arrive first, so the list starts at index 4 and three are missing
        // above.
        Assert.Equal((30, 4), (List.ItemCount, List.ItemDescList[0].RankInfo.index));
        Assert.Equal(List.ContentsTrans.Height - List.ViewPortSizeFactor, List.DirectionPivot, 1f);
        Assert.True(IsInteractable);

        Server.Faults.Set($"VORNA_REQ_FriendRanking=error:{(int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED} x1");
        // Pulling beyond the top asks for the missing rows. This try fails, and the list must be
        // scrollable afterwards, so that going back to 0 and pulling again can fetch them.
        PullTo(-250);
        Press(Top, "Yes");
        Assert.True(List.ScrollRect.Enabled);
        PullTo(0);
        PullTo(-250);
        Assert.Equal(Enumerable.Range(1, 33), List.ItemDescList.Select(desc => desc.RankInfo.index));
    }

    [Fact]
    public void An_opening_that_was_cut_off_begins_again_and_a_closed_panel_takes_no_answer()
    {
        // 15 frames are too few to finish. Hiding the canvas breaks off the opening, and showing
        // it again must start it over and not leave the panel locked.
        Open(frames: 15);
        var canvas = _panel.Transform.Parent!.GameObject;
        canvas.SetActive(false);
        Loop.Advance(60);
        canvas.SetActive(true);
        Loop.Advance(130);
        Assert.Equal((9, true), (List.ItemCount, IsInteractable));

        Press(_panel, "Close");
        Assert.False(_panel.IsActive);
        DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup!(true);
        Loop.Advance(15);
        DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup!(false);
        // An answer that comes in these frames finds the panel closed and must not fill the list.
        Loop.Advance(60);
        Assert.Equal((0, false), (List.ItemCount, _panel.IsActive));
    }

    [Fact]
    public void A_ranking_that_did_not_come_can_be_asked_for_again()
    {
        Server.Faults.Set("VORNA_REQ_EnterRankingLobby=cut x1");
        Open();
        Assert.Equal((0, true), (List.ItemCount, IsInteractable));
        Retry();
        Assert.Equal(9, List.ItemCount);
    }

    [Fact]
    public void A_heart_goes_to_whom_it_was_meant_for_though_the_row_shows_somebody_else_by_then()
    {
        Befriend(Enumerable.Range(0, 20));
        Open();
        var row = List.ItemCompDic[18];
        string meant = List.ItemDescList[18].RankInfo.userKey, own = DRankingUI.FriendMyRanking!.userKey;
        Press(row, "Heart");
        // The list moves while the question is open, so the row object may show another friend by
        // now. The heart has to go to the key noted before the press.
        PullTo(0);
        Press(Top, "Yes");
        // The player's own row cannot receive a heart either, so it appears beside the friend.
        Assert.Equal([meant, own], List.ItemDescList.Select(desc => desc.RankInfo).Where(info => !info.canSendToHeart)
            .Select(info => info.userKey));
        Assert.False(RankingNow.rankList.Single(info => info.userKey == meant).canSendToHeart);
    }

    [Fact]
    public void New_friends_come_into_the_list_and_removed_ones_leave_it()
    {
        Open();
        Press(_panel, "Friends");
        DFriendsPopup.Address.Active!.SetTabState(DFriendsPopup.TabState.SEARCH);
        Loop.Advance(5);
        Assert.False(DApplicationVorna.At<DFriendsControlSystem>().NewInvitation.CurrentValue);
        Press(Top.GetBelow<DInvitedFriendsListItem>()!, "Accept");
        Press(Top, "Close");
        Assert.Equal((10, true), (List.ItemCount, IsInteractable));

        PullTo(0);
        Press(List.ItemCompDic[0], "Picture");
        Press(Top, "Remove");
        Press(Top, "Yes");
        // The ranks close up once the first friend is gone, so they run from 1 to 9 without a gap.
        Assert.Equal(Enumerable.Range(1, 9), List.ItemDescList.Select(desc => desc.RankInfo.rank));
    }
}
