/*
 * Stages the ranking scenes with made-up data. Pages derived from LobbyPage draw the whole lobby
 * first and then reach the ranking controls through DFriendRankingControlSystem, while pages
 * derived from GamePopupPage open one popup and hand it its data. RankingAlonePage and
 * BoastChoicesPage vary their parent by overriding one member, so a change to RankingPage or
 * BoastPage reaches them too.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna.Gallery;

public class RankingPage : LobbyPage
{
    public override string About => "the lobby's ranking panel";

    /// <summary>
    /// Show reads this for its answer, so a derived page swaps the data and keeps the order of
    /// steps.
    /// </summary>
    protected virtual RankingInfo Ranking => MadeUp.Ranking();

    public override void Show(RectTransform ground)
    {
        base.Show(ground);
        // The answer is set up before the panel is opened, so this ranking is in place by the time
        // the panel needs it.
        MadeUp.AnswerTo<VORNA_REQ_EnterRankingLobby>(new EnterRankingLobby { friendRankinginfo = Ranking });
        DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup!(true);
    }
}

public sealed class RankingAlonePage : RankingPage
{
    public override string About => "the ranking of a player without friends";

    protected override RankingInfo Ranking
    {
        get
        {
            // One entry serves as the player's own and as the sole row of both lists, which keeps
            // it in step with a total of 1.
            var own = MadeUp.Ranking().myRank;
            own.rank = own.index = 1;
            return new() { totalCount = 1, myRank = own, topRankList = [own], rankList = [own] };
        }
    }
}

public sealed class OvertakenPage : LobbyPage
{
    public override string About => "the band that shows who has overtaken the player, and the animated ranking button";

    public override void Show(RectTransform ground)
    {
        base.Show(ground);
        DApplicationVorna.At<DFriendRankingControlSystem>()
            .ActiveRakingDownNotice(new() { friendNickname = "FeltPiper", aheadCount = 1, changedRank = 6 }, null);
    }
}

public sealed class RankingPrizePage : GamePopupPage
{
    public override string About => "how last week ended";

    protected override void Open() =>
        DRankingRewardPopup.Address.Open()!.InitRankingRewardList(new FriendRewardRanking { rankingInfo = MadeUp.LastWeeksRanking() });
}

public sealed class RankingPrizesPage : GamePopupPage
{
    public override string About => "all of last week's prizes";

    protected override void Open()
    {
        var ranking = MadeUp.LastWeeksRanking();
        // The player's own result travels through a static member of the other popup, which this
        // page doesn't open, so it has to be set here before the detail list is filled.
        DRankingRewardPopup.MyRewardRaningInfo = ranking.myRank;
        DRankingRewardDetailPopup.Address.Open()!.InitRewardRankingList(ranking.rankList);
    }
}

public sealed class RankUpPage : GamePopupPage
{
    public override string About => "two friends have been overtaken";

    protected override void Open() => DRankupPopup.Address.Open()!.SetRankOverNoti(MadeUp.Overtaking(), null);
}

public sealed class RankUpQuietPage : GamePopupPage
{
    public override string About => "one friend has been overtaken, after the day's last boast";

    protected override void Open()
    {
        // With both boast lists emptied, the popup gets an overtaking that offers no titles and no
        // rewards for boasting.
        var notify = MadeUp.Overtaking(count: 1);
        (notify.showOffTitleList, notify.showOffRewardList) = ([], []);
        DRankupPopup.Address.Open()!.SetRankOverNoti(notify, null);
    }
}

public class BoastPage : GamePopupPage
{
    public override string About => "what to tell the friend who has been overtaken";

    protected override void Open() => DRankupBoastPopup.Address.Open()!.SetBoaseInfo(MadeUp.Overtaking(), null);
}

public sealed class BoastChoicesPage : BoastPage
{
    public override string About => "the messages to boast with, unfolded";

    protected override void Open()
    {
        // The base opens the popup first; only then does Address.Active have one whose drop-down
        // can be unfolded.
        base.Open();
        DRankupBoastPopup.Address.Active!.GetBelow<DDropDownUI>()!.ActiveDropDown(true);
    }
}
