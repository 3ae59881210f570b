/*
 * Checks the offer to continue a stage, from the answer that opens it to the press that closes it.
 * Offer starts a stage, builds the server's answer by hand and passes it to the stage as if it had
 * arrived, then returns the popup this opens. The tests read the popup's texts, press its button
 * through real input, or pass in a failed purchase.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna.Tests;

public sealed class ContinueOfferTests : StageTest
{
    private static IEnumerable<string> Texts(Component part) => part.GetAllBelow<TextBlock>().Select(text => text.Text);

    private DInGameContinuePopup Offer(VORNA_ENUM_ProductEvent sale, params RankInfo[] above)
    {
        Begin();
        // The score has to be there before the answer arrives, as the popup shows it when it
        // opens.
        Factors.AddToTotalScore(231650);
        var answer = new DResponse();
        answer.responseMessage.Add(new EnterStageContinueShop
        {
            product = new() { productPrice = new() { price = 8, orgPrice = 10, eventType = sale } },
            upperRankInfoList = [.. above]
        });
        Stage.OnResEnterContinuePopup(answer);
        return (DInGameContinuePopup)PopupManager.GetActivePopup("ContinuePopup")!;
    }

    private static RankInfo Player(int rank, string name) =>
        new() { rank = rank, nickname = name, score = 240000, characterId = 1, userKey = "", thumbnailUrl = "" };

    [Fact]
    public void Rivals_stand_in_the_order_of_their_ranks()
    {
        // Rank 12 is passed before 11, so the popup has to sort them. The long name is cut after
        // nine characters, before its markup begins.
        var offer = Offer(VORNA_ENUM_ProductEvent.NONE, Player(12, "One with <b>a name"), Player(11, "Lina"));
        Assert.Equal(["11 Lina 240,000", "12 One with ... 240,000"],
            offer.GetAllBelow<DInGameContinuePopupRankingUnit>().Select(unit => string.Join(' ', Texts(unit))));
        Assert.Contains("231,650", Texts(offer));
        // Whole texts are compared, so a 10 inside a longer number wouldn't count.
        Assert.DoesNotContain("10", Texts(offer));
    }

    /// <summary>
    /// After 20 frames even a still press is too early. After 40, a finger that moves 80 is
    /// swiping, while one that moves 12 still counts as a press.
    /// </summary>
    [Theory]
    [InlineData(20, 0, false)]
    [InlineData(40, 80, false)]
    [InlineData(40, 12, true)]
    public void Neither_a_swipe_nor_a_press_in_the_first_moment_answers_the_offer(int frames, float moved, bool isAnswered)
    {
        var offer = Offer(VORNA_ENUM_ProductEvent.NONE);
        Loop.Advance(frames);
        var button = (RectTransform)offer.GetAllBelow<Button>().Single(found => found.GameObject.Name == "Stop").Transform;
        // The button's centre goes from its own space to the world and then to the screen, where
        // input is given.
        var point = Canvas.WorldToScreen(button, button.LocalToWorld(new(button.Rect.Center, 0)));
        Input.Press(point);
        Loop.Advance(1);
        Input.Release(point with { X = point.X + moved });
        Loop.Advance(Second);
        Assert.Equal(isAnswered, offer.IsClosed);
    }

    [Fact]
    public void An_offer_that_has_ended_says_so_and_asks_again()
    {
        var offer = Offer(VORNA_ENUM_ProductEvent.SALE);
        Assert.Empty(offer.GetAllBelow<DInGameContinuePopupRankingUnit>());
        Assert.Contains("10", Texts(offer));
        // The purchase fails, which brings up a notice. Closing that must bring back the offer and
        // not end the stage or count as continued.
        Stage.OnResBuyContinueProduct(new DResponse { header = new() { errCode = 60006 } });
        PopupManager.GetActivePopup("ContinueNoticePopup")!.Close();
        Loop.Advance(Second);
        Assert.True(offer.GameObject.ActiveInHierarchy);

        offer.OnClickCloseButton();
        Loop.Advance(Second);
        Assert.Equal((false, false), (Stage.IsCurrState<DInGameState_Idle>(), InGameData.IsAlreadyContinue));
    }
}
