/*
 * Checks the popup in which boosters are chosen before a stage, from the choice and its price to
 * the start of the stage. The constructor gives the player 700 coins and a scripted server whose
 * error code a test can change between two requests. Open shows the popup with made-up products,
 * Tap clicks cells by index, and Chosen reads the selection from the player's data rather than
 * from the popup. That is why a selection can be followed across closing and reopening.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class BoosterPopupTests : ScriptedTest
{
    /// <summary>
    /// The server's answer reads this field when a request comes in, so setting it affects the
    /// following requests without replacing Respond.
    /// </summary>
    private int _errCode;

    private static DEventControlSystem Events => DApplicationVorna.At<DEventControlSystem>();

    public BoosterPopupTests()
    {
        _ = App;   // creates the top bar
        MadeUp.Player(coins: 700);
        OptionData.LanguageType = EDLanguageType.EN;
        NetworkClient.Initialize(Server.Address);
        var stage = new VORNA_RES_PlayStage
        {
            stageSeq = 1,
            equippedCharacter = new() { isOwned = true, colorId = 3, characterId = 5 },
            appliedEventIdList = ["collecting"],
        };
        // The HTTP status stays 200 even for a refusal; the error code travels in the body. A
        // request to play gets the prepared stage, and other requests get an empty answer of their
        // own kind.
        Server.Respond = request =>
            (200, ScriptedServer.Body(_errCode, request is VORNA_REQ_PlayStage ? stage : ScriptedServer.EmptyAnswerTo(request)));
    }

    private static DBoosterPopup Open(params List<VORNA.Network.BoosterProduct> products)
    {
        var popup = DBoosterPopup.Address.Open(MadeUp.BoosterShop(products))!;
        Loop.Advance(40);
        return popup;
    }

    private static void Tap(DBoosterPopup popup, params int[] cells)
    {
        foreach (int cell in cells) popup.GetAllBelow<DBoosterPopupItemSlot>()[cell].Get<Button>()!.Click();
    }

    /// <summary>
    /// Product ids of the selected slots in slot order, such as "1 3 4", or an empty string when
    /// nothing is selected.
    /// </summary>
    private static string Chosen =>
        string.Join(" ", User.GetBoosterPopupItemSlotInfos().Where(slot => slot.IsSelect).Select(slot => slot.Product.productId));

    [Fact]
    public void Boosters_must_be_paid_unless_there_is_a_ticket_or_they_still_work()
    {
        // One ticket for booster 3 makes its price of 900 irrelevant for a player with 700 coins.
        // Booster 4 still works for 60 seconds, so it is selected from the start without a tap.
        User.RPTicketInfo.CurrentValue.boosterItemTicketDict[3] = 1;
        var popup = Open(MadeUp.Booster(1, 500), MadeUp.Booster(2, 900), MadeUp.Booster(3, 900),
            MadeUp.Booster(4, 900, seconds: 60), MadeUp.Booster(5, 300));
        Assert.Equal("4", Chosen);

        Tap(popup, 1);   // costs more than the player has
        Assert.Equal("Not enough Coins!\nGet more in the shop? | Cancel | OK",
            Read(PopupManager.GetActivePopup("CommonPopup")!));
        Press(PopupManager.GetActivePopup("CommonPopup")!, "No");
        // Booster 1 costs 500 and booster 3 uses the ticket, so the sum stays within 700 and no
        // coin popup is due.
        Tap(popup, 0, 2);
        Assert.Equal("1 3 4", Chosen);
        Assert.False(popup.DetermineOpenCoinPopup());

        // Booster 5 brings the sum to 500 + 300 = 800, more than 700. The tap itself is accepted,
        // and Play then asks about coins instead of sending a request. Declining drops the paid
        // and ticket boosters and keeps only the one that still works.
        Tap(popup, 4);   // the player can afford either, but not both
        Press(popup, "Play");
        Assert.Empty(Server.Requests);
        Press(PopupManager.GetActivePopup("CommonPopup")!, "No");
        Assert.Equal("4", Chosen);
    }

    [Fact]
    public void Every_cell_has_its_place_and_a_chosen_booster_says_how_strong_it_is()
    {
        var popup = Open([.. Enumerable.Range(1, 5).Select(buff => MadeUp.Booster(buff, 100))]);
        var cells = popup.GetAllBelow<DBoosterPopupItemSlot>().ConvertAll(cell => cell.Transform.LocalPosition);
        // Five products still give eight cells. The fifth stands below the first and the eighth
        // below the fourth, so they form rows of four.
        Assert.Equal((8, cells[0].X, cells[3].X), (cells.Count, cells[4].X, cells[7].X));
        // The first tap selects the booster and shows its strength; the second deselects it and
        // brings the general text back.
        Tap(popup, 0);
        Assert.Contains(Words("Item_Desc_Score(10)"), Read(popup));
        Tap(popup, 0);
        Assert.Contains(Words("Lobby_Booster_Popup_ItemDesc"), Read(popup));
    }

    [Fact]
    public void What_is_chosen_stays_chosen_as_long_as_it_is_on_offer()
    {
        var popup = Open(MadeUp.Booster(1, 100), MadeUp.Booster(2, 100), MadeUp.Booster(3, 100));
        Tap(popup, 0, 2);
        popup.Close();
        Loop.Advance(30);
        // Booster 3 is no longer offered, so its selection is dropped while that of booster 1
        // survives the reopening.
        popup = Open(MadeUp.Booster(1, 100), MadeUp.Booster(2, 100));
        Assert.Equal("1", Chosen);
        Tap(popup, 2);   // an empty cell
        Assert.Equal("1", Chosen);
        // With 50 coins the remembered booster for 100 can't be paid, which the popup has to
        // notice on opening. The third cell, empty the last time, must show a price again.
        User.UpdateData(new CoinInfo { count = 50 });
        popup = Open(MadeUp.Booster(1, 100), MadeUp.Booster(2, 100), MadeUp.Booster(3, 100));
        Assert.True(PopupManager.IsOpenedPopup("CommonPopup"));   // the player can't afford it any more
        Assert.Equal("100", popup.GetAllBelow<DBoosterPopupItemSlot>()[2].Transform.Find("Price/Amount")!.GameObject.Get<Label>()!.Text);
        User.UpdateData(new VORNA.Network.Request.Login { userNo = 2 });   // another player on the same device
        Assert.Equal("", Chosen);
    }

    [Fact]
    public void A_booster_that_has_stopped_working_is_for_sale_again()
    {
        var popup = Open(MadeUp.Booster(1, 12345, seconds: 90));
        var price = popup.GetBelow<DBoosterPopupItemSlot>()!.Transform.Find("Price/Amount")!.GameObject.Get<Label>()!;
        Assert.Equal("01:30", price.Text);
        // After 60 of the 90 seconds the booster is deselected and selected again. Only 30 seconds
        // may remain: had the taps started the time anew, the price wouldn't be back after the
        // next 30.
        Loop.Advance(60 * 60);
        Tap(popup, 0, 0);   // doesn't restore its free time
        Loop.Advance(60 * 30);
        Assert.Equal("12,345", price.Text);
        Assert.Equal("", Chosen);
    }

    [Fact]
    public void A_stage_begins_also_when_only_the_second_try_succeeds()
    {
        var popup = Open(MadeUp.Booster(1, 100), MadeUp.Booster(2, 100));
        Tap(popup, 1);
        // The event id is set by hand here, and it has to be part of the first request and of its
        // repetition.
        Events.AddEventId("collecting");
        // This code makes the popup offer a retry. Until the player answers, the start animation
        // doesn't run and the popup stays locked.
        _errCode = 40001;
        Press(popup, "Play");
        Loop.Advance(10);
        Assert.False(popup.IsPlayingDirection);
        Assert.False(popup.Get<CanvasGroup>()!.Interactable);   // a second press would cost a second heart

        _errCode = 0;
        Press(PopupManager.GetActivePopup("RetryPopup")!, "Yes");
        Loop.Advance(90);
        Assert.True(popup.IsPlayingDirection);
        // The retry must repeat the same choice: cell 1 holds product 2, so each request carries
        // [2] and the same event.
        Assert.All(Server.Requests, request =>
        {
            var play = Assert.IsType<VORNA_REQ_PlayStage>(request.Message);
            Assert.Equal([2], play.boosterProductIdList);
            Assert.Equal(["collecting"], play.eventIdList);
        });
        Loop.Advance(200);
        Assert.IsType<DInGameConfigure_PlayStage>(App.InGameConfigure);
        Assert.Equal(["collecting"], Events.GetEventIds());   // for the stage's result
    }

    /// <summary>
    /// The first request fails in a way that can be retried, and the retry is then refused with the
    /// given code. Code 20020 keeps the event id for a further try, while 60006 clears it. In both
    /// cases the popup must accept presses again.
    /// </summary>
    [Theory]
    [InlineData(20020, "HeartNotEnoughPopup", "collecting")]
    [InlineData(60006, "CommonTitlePopup", "")]
    public void After_a_refusal_the_player_can_go_on(int code, string expected, string events)
    {
        var popup = Open(MadeUp.Booster(1, 100));
        Events.AddEventId("collecting");
        _errCode = 40001;
        Press(popup, "Play");
        Loop.Advance(30);
        _errCode = code;
        Press(PopupManager.GetActivePopup("RetryPopup")!, "Yes");   // try again
        Loop.Advance(30);
        Assert.True(PopupManager.IsOpenedPopup(expected));
        Assert.True(popup.Get<CanvasGroup>()!.Interactable);
        Assert.Equal(events, string.Join(" ", Events.GetEventIds()));
    }
}
