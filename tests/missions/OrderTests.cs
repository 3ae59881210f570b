/*
 * Tests the orders of the board: starting one, filling its boxes by playing stages and claiming
 * boxes, lines and the whole order. The constructor fixes the numbers of the first order and hooks
 * Note to the client's requests, so _claims records which claims were sent and in what order.
 * Opening the popup claims whatever is due by itself, so tests read coins and rubies before they
 * open it. Board asks the server anew at each use, which keeps checks independent of what the
 * popup shows.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

public sealed class OrderTests : MissionTest
{
    /// <summary>
    /// Claims in the order sent: box ids joined with +, line ids after the word lines, and the word
    /// order for the whole order.
    /// </summary>
    private readonly List<string> _claims = [];

    public OrderTests()
    {
        Client.RequestAction += Note;
        Arrange(turn =>   // the numbers of these tests, whatever the first order asks and pays at present
        {
            var rules = turn.Rules;
            rules.Orders[0] = rules.Orders[0] with { Points = 200_000, BoxCoins = 50, Rubies = 15 };
            // Gives the three boxes of a line goals of 2, 5 and 8 stages and 80, 100 and 120
            // percent of the points, that is 160,000, 200,000 and 240,000.
            for (int i = 0; i < 3; i++)
                rules.OrderBoxes[i] = new(i + 1, Stages: 2 + 3 * i, PointsPercent: 80 + 20 * i);
            // Four lines pay a practice ticket and the fifth a trick ticket, which explains the 4
            // tickets expected after a retried claim.
            for (int i = 0; i < 5; i++)
                rules.OrderLines[i] = rules.OrderLines[i] with { RewardId = i < 4 ? PracticeTickets : TrickTickets, Amount = 1 };
        });
    }

    private static CompanyMissionInfo Board => Ask<GetCompanyMissionInfo>(Client.ReqGetCompanyMissionInfo()).companyMissionInfo;

    /// <summary>
    /// Progress of the boxes in one line. Order and line are keys of the maps, not positions.
    /// </summary>
    private static List<int> Counts(int order, int line) =>
        [.. Board.missionSetMap[order].missionGroupMap[line].missionMap.Values.Select(box => box.accomplishedCount)];

    private static void Start(int order) => Ask<StartCompanyMission>(Client.ReqStartCompanyMission(order));

    private void Note(IMessage request)
    {
        if (request is VORNA_REQ_RequestCompanyMissionReward boxes) _claims.Add(string.Join('+', boxes.missionIdList));
        if (request is VORNA_REQ_RequestCompanyMissionGroupReward lines) _claims.Add($"lines {string.Join('+', lines.groupIdList)}");
        if (request is VORNA_REQ_RequestCompanyMissionSetReward) _claims.Add("order");
    }

    /// <summary>
    /// Opening sends claims for whatever is full, and the lock stays until they are answered.
    /// Returning earlier would let a test press or count too soon.
    /// </summary>
    private static DCompanyMissionPopup OpenAndSettle()
    {
        var popup = DCompanyMissionPopup.Address.Open()!;
        Until(() => !Locks.IsLock);
        return popup;
    }

    /// <summary>
    /// Eight stages of the usual amount reach the largest box goal, and 240,000 points are 120
    /// percent of 200,000.
    /// </summary>
    private void FillFirstOrder()
    {
        for (int i = 0; i < 8; i++) PlayStage(worth: 1, points: 240000);
    }

    [Fact]
    public void An_order_goes_from_its_doors_to_its_last_reward()
    {
        var popup = OpenAndSettle();
        Press(popup.GetListItem(1)!, "Start");
        PressWhenThere(DCompanyMissionPopup.Address, "Close");
        Assert.True(User.RPEventInfo.CurrentValue.isStartCompanyMission);

        FillFirstOrder();
        EnterLobby();
        Assert.NotNull(Notify<CompleteCompanyMissionNotify>());
        Assert.True(User.RPEventInfo.CurrentValue.isRemainUnreceivedReward);
        // Read before the popup opens, because opening it is what pays.
        var (coins, rubies) = (CoinCount, RubyCount);
        OpenAndSettle();

        Assert.Equal(["111+112+113", "121+122+123", "131+132+133", "141+142+143", "151+152+153", "lines 1+2+3+4+5", "order"], _claims);
        Assert.IsType<DRewardNotiPopup>(Top);
        // Five lines of three boxes make 15 boxes at 50 coins each.
        Assert.Equal((coins + 15 * 50, rubies + 15), (CoinCount, RubyCount));
        Assert.Equal(0, Board.selectedSetId);
        Assert.False(DApplicationVorna.At<DEventControlSystem>().IsAlertEvent.Value);
    }

    /// <summary>
    /// Faults that leave no answer bring up the retry question, and Yes sends the claim again. An
    /// error answer brings a plain message; the claim is then repeated by closing and reopening the
    /// popup.
    /// </summary>
    [Theory]
    [InlineData("lost x1", true)]
    [InlineData("silent x1", true)]
    [InlineData("error:60006 x1", false)]
    public void A_claim_that_fails_leaves_no_lock_and_nothing_is_paid_twice(string fault, bool isRetried)
    {
        Start(1);
        FillFirstOrder();
        var (coins, rubies) = (CoinCount, RubyCount);
        Server.Faults.Set($"VORNA_REQ_RequestCompanyMissionGroupReward={fault}");
        DCompanyMissionPopup.Address.Open();
        PressWhenThere(isRetried ? DPopupManager.RetryQuestion : DCommonTitlePopup.Address, "Yes");
        if (!isRetried)
        {
            PressWhenThere(DCompanyMissionPopup.Address, "Close");
            DCompanyMissionPopup.Address.Open();
        }
        Until(() => DRewardNotiPopup.Address.IsOpen);
        Assert.False(Locks.IsLock);
        Assert.Equal((coins + 15 * 50, rubies + 15), (CoinCount, RubyCount));
        // One ticket from each of four lines. A claim paid twice would show more.
        Assert.Equal(4, User.RPTicketInfo.CurrentValue.characterExpTicket);
    }

    [Fact]
    public void Only_full_boxes_of_the_started_order_pay_and_only_once()
    {
        Start(1);
        // Two stages' worth fills the first box of a line, with its goal of 2, but not the second,
        // with its goal of 5.
        PlayStage(worth: 2);
        int coins = CoinCount;
        // Each of these requests breaks one rule: a box that is not full, a box of another line,
        // an order that was not started, an unfinished line and an unfinished order. The coins
        // stay the same, so the full box 121 in the first request is not paid either.
        Assert.True(Ask(Client.ReqRequestCompanyMissionReward(1, 2, [121, 122])).HasError);
        Assert.True(Ask(Client.ReqRequestCompanyMissionReward(1, 3, [121])).HasError);
        Assert.True(Ask(Client.ReqRequestCompanyMissionReward(2, 2, [221])).HasError);
        Assert.True(Ask(Client.ReqRequestCompanyMissionGroupReward(1, [2])).HasError);
        Assert.True(Ask(Client.ReqRequestCompanyMissionSetReward(1)).HasError);
        Assert.Equal(coins, CoinCount);
        // Naming a box twice and repeating the request are both accepted, yet the box pays its 50
        // coins once.
        for (int i = 0; i < 2; i++) Assert.False(Ask(Client.ReqRequestCompanyMissionReward(1, 2, [121, 121])).HasError);
        Assert.Equal(coins + 50, CoinCount);
    }

    [Fact]
    public void Collecting_pauses_an_order_and_another_order_empties_its_begun_boxes()
    {
        Start(1);
        PlayStage(worth: 3);
        Ask(Client.ReqJoinMissionCollectItemEvent());
        Assert.Equal(3 * 50, InMail(VORNA_ENUM_Mail.MISSION_REWARD, Coins));   // for the boxes that were full
        // Played while the order is paused, so it must not add to the boxes.
        PlayStage(worth: 3);
        Assert.Equal(0, Board.selectedSetId);
        Start(1);
        Assert.False(User.RPEventInfo.CurrentValue.isJoinedMissionCollectItem);
        int merges = UsualAmount(VORNA_ENUM_Mission.INGAME_TOTAL_BLOCK_MATCH);
        // The stage before the pause gave 3 times the merges. The first box stops at its goal of
        // 2, and the others hold 3; had the paused stage counted, they would hold more.
        Assert.Equal([2 * merges, 3 * merges, 3 * merges], Counts(1, 2));
        Start(2);
        // Starting order 2 empties the boxes that were begun but keeps the full one.
        Assert.Equal([2 * merges, 0, 0], Counts(1, 2));
    }

    [Fact]
    public void A_finished_board_is_cleared_on_Monday()
    {
        // Marks each order as paid in full, using its id times 100 as the mark.
        Arrange(turn => turn.Player.PaidOrderParts = [.. turn.Rules.Orders.Select(order => order.Id * 100)]);
        // Four days on the board is still finished; the fifth day reaches Monday and clears it.
        ComeBack(4);
        Assert.True(Board.missionSetMap[1].isRewarded);
        ComeBack(1);
        Assert.DoesNotContain(Board.missionSetMap.Values, order => order.isRewarded);
    }

    [Fact]
    public void Pages_go_round_a_box_toggles_its_panel_and_a_page_fits_any_order()
    {
        var board = MadeUp.OrderBoard(running: 1, "oo oooo o");
        MadeUp.ServeOrders(board);
        var popup = OpenAndSettle();
        var (list, panel) = (popup.GetBelow<DCompanyMissionListBox>()!, popup.GetBelow<DCompanyMissionInfoUI>(inactive: true)!);
        Press(popup, "CompanyMissionSlot");
        Assert.Equal(111, panel.CurrMissionID);
        // The same box a second time closes the panel again.
        Press(popup, "CompanyMissionSlot");
        Assert.False(panel.IsActive);

        Press(popup, "Previous");
        // Pages count from 0, so going back from the first order ends at 9.
        Assert.Equal(9, list.GetCurrentPage());
        // Each page keeps 15 slots whatever its order needs. The pattern oo oooo o asks for 2 + 4
        // + 1 boxes, so 7 slots are visible on the first page.
        Assert.All(list.ItemCompDic.Values, page => Assert.Equal(15, page.MissionGroupList.Sum(line => line.MissionSlotList.Count)));
        Press(popup, "Next");
        Assert.Equal(7, popup.GetListItem(1)!.GetAllBelow<DCompanyMissionSlot>().Count);
    }

    [Theory]
    [InlineData(150, 9)]
    [InlineData(-150, 1)]
    public void The_line_under_the_orders_comes_back_after_a_swipe_also_round_the_end(float way, int page)
    {
        MadeUp.ServeOrders(MadeUp.OrderBoard(running: 1, "oo oooo o"));
        var popup = OpenAndSettle();
        var line = popup.GetAllBelow<Label>().Single(label => label.Text == Words("Lobby_Mission_Desc_StartPage01"));
        Loop.Advance(40);
        Input.Press(new(320, 560));
        // Drags in five steps, 30 units each for a way of 150, so that the colour can be checked
        // before the release. From page 0, dragging right goes round to 9 and dragging left leads
        // to 1.
        for (int i = 1; i <= 5; i++)
        {
            Loop.Advance(1);
            Input.Move(new(320 + way * i / 5, 560));
        }
        Loop.Advance(1);
        Assert.True(line.Color.A < 1);
        Input.Release(new(320 + way, 560));
        Loop.Advance(40);
        Assert.Equal((page, 1), (popup.GetBelow<DCompanyMissionListBox>()!.GetCurrentPage(), line.Color.A));
    }
}
