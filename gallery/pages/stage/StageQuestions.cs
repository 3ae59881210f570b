/*
 * Stages the moments at which a running stage shows a popup: the offer of more time, the notice
 * once that offer is over, and the weekly record. Each page supplies a Play routine, which
 * StageMomentPage starts with the scene's controller. The two offer pages share one routine and
 * differ only in Rivals, which decides both the price's event type and the list of players. The
 * other two pages wait one frame and open their popup directly.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna.Gallery;

/// <summary>The offer of more time, with or without rivals who could be overtaken.</summary>
public abstract class StageOfferPage : StageMomentPage
{
    protected abstract int Rivals { get; }

    /// <summary>
    /// Waits until the stage accepts input, then sets the scores, pauses and passes in a response
    /// built here, so the popup gets its data without a request.
    /// </summary>
    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        while (controller.LockUserInput) yield return Wait.Frame;
        User.UpdateBestScore(254800);
        // The amount added is 23,150 less than the best score above, which brings the record
        // within reach.
        controller.FactorManager.AddToTotalScore(231650);
        controller.Pause();
        var response = new DResponse();
        // With three rivals, i = 0, 1, 2 gives ranks 12, 11, 10 and scores 240000, 249000, 258000,
        // so a better rank goes with a higher score. With none, the list is empty and the price
        // carries no event.
        response.responseMessage.Add(new EnterStageContinueShop
        {
            shopId = 1,
            product = new()
            {
                productId = 1,
                productPrice = new()
                {
                    priceType = VORNA_ENUM_ProductPrice.RUBY,
                    price = 8,
                    orgPrice = 10,
                    eventType = Rivals > 0
                        ? VORNA_ENUM_ProductEvent.SALE
                        : VORNA_ENUM_ProductEvent.NONE,
                },
            },
            upperRankInfoList = [.. Enumerable.Range(0, Rivals).Select(i => new RankInfo
            {
                rank = 12 - i, characterId = i * 3 + 1, score = 240000 + i * 9000, nickname = i == 0
                    ? "The one with a long name"
                    : "Player " + i, userKey = "", thumbnailUrl = ""
            })]
        });
        controller.OnResEnterContinuePopup(response);
    }
}

public sealed class StageOfferRecordPage : StageOfferPage
{
    public override string About => "more time is offered: the record is near";
    protected override int Rivals => 0;
}

public sealed class StageOfferPursuitPage : StageOfferPage
{
    public override string About => "more time is offered: others are near";
    protected override int Rivals => 3;
}

public sealed class StageOfferOverPage : StageMomentPage
{
    public override string About => "the offer of more time has ended";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        yield return Wait.Frame;
        DInGameContinueNoticePopup.Address.Open();
    }
}

public sealed class StageRecordPage : StageMomentPage
{
    public override string About => "the best score of the week";

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        yield return Wait.Frame;
        // The popup takes its score only after it is open; if Open returns null, the page just
        // leaves the stage running.
        if (DHighScorePopoup.Address.Open() is { } popup)
            popup.SetAchieveBestScoreNotify(new AchieveBestScoreNotify { bestScore = 1254800 }, controller);
    }
}
