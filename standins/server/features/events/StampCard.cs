/*
 * Counts a player's cleared stages and given hearts towards a weekly stamp, and sends the gifts
 * once both goals are met. Progress goes through Count: from cleared stages, from hearts sent to
 * friends and from granted heart requests. A heart can complete the stamp, but the game is told
 * only after a stage, so IsStampUntold carries the news until then. OnNewWeek clears both counters
 * and leaves that flag alone, so a stamp from last week is still announced.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record StampRule(int Stages, int Hearts);
sealed record StampGift(int RewardId, int Amount);

sealed partial class Rules
{
    public StampRule StampRule => Rows<StampRule>()[0];
    public StampGift[] StampGifts => Rows<StampGift>();
}

sealed partial class Player
{
    public int StampStages { get; set; }
    public int StampHearts { get; set; }

    /// <summary>The stamp is earned, but the game hasn't been told: it shows this only after a stage.</summary>
    public bool IsStampUntold { get; set; }
}

/// <summary>Each week's picture stamp, for playing stages and giving hearts.</summary>
sealed class StampCard : Feature
{
    private static readonly EventHeading Heading =
        new(VORNA_ENUM_Event.MISSION_QUIB_STAMP, 1, "Event_Stamp_Title", "Event_Stamp_Desc", "Icon_EventList_Stamp_001");

    /// <summary>In the order of the weeks' themes.</summary>
    private static readonly string[] Pictures = ["stamp-tin", "stamp-wood", "stamp-felt", "stamp-vinyl"];

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_GetMissionQuibStampEventInfo>(Show);
        // HeartGifts answers this request; the hearts are counted here from the request, each
        // distinct key once.
        requests.After<VORNA_REQ_SendHeartToFriends, VORNA_RES_SendHeartToFriends>((turn, sent, _) =>
            Count(turn, hearts: sent.userKeyList.Distinct().Count()));
    }

    public static VORNA_ST_EventBannerInfo Banner(Turn turn) => Heading.Banner(turn);

    public override void OnNewWeek(Turn turn, DateTime? lastWeek) => turn.Player.StampStages = turn.Player.StampHearts = 0;

    public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
    {
        // Counting comes first, so a stage that completes the stamp announces it in its own turn.
        Count(turn, stages: 1);
        if (!turn.Player.IsStampUntold) return;
        turn.Player.IsStampUntold = false;
        turn.ExtraMessages.Add(new VORNA_PUSH_MissionQuibStampEventRewardNotify
        {
            eventTitle = Heading.Title,
            rewardList = [.. turn.Rules.StampGifts.Select(gift => Rewards.Of(turn.Rules, gift.RewardId, gift.Amount))],
        });
    }

    public override void OnHeartRequestGranted(Turn turn, MailSender sender) => Count(turn, hearts: 1);

    private static bool IsEarned(Turn turn) =>
        turn.Player.StampStages >= turn.Rules.StampRule.Stages && turn.Player.StampHearts >= turn.Rules.StampRule.Hearts;

    private static void Count(Turn turn, int stages = 0, int hearts = 0)
    {
        // Nothing is counted once the stamp is earned, which keeps the gifts to once a week. The
        // second test then catches the very call that crosses the goals: with goals of 5 stages
        // and 3 hearts, a player at 5 and 2 who sends two hearts goes to 4 hearts and gets the
        // gifts.
        if (IsEarned(turn)) return;
        turn.Player.StampStages += stages;
        turn.Player.StampHearts += hearts;
        if (!IsEarned(turn)) return;
        foreach (var gift in turn.Rules.StampGifts)
            Heading.SendGift(turn, gift.RewardId, gift.Amount);
        turn.Player.IsStampUntold = true;
    }

    private static IMessage Show(Turn turn, VORNA_REQ_GetMissionQuibStampEventInfo request)
    {
        var (player, rule) = (turn.Player, turn.Rules.StampRule);
        // The theme's number is the index, so there must be a picture for every theme.
        string picture = Pictures[Themes.OfWeek(turn)];
        return new VORNA_RES_GetMissionQuibStampEventInfo
        {
            eventInfo = new VORNA_ST_MissionQuibStampEventInfo
            {
                beginDate = Heading.Begin(turn),
                endDate = Heading.End(turn),
                title = Heading.Title,
                description = Heading.Description,
                stampId = Notices.PictureAddress(turn, picture),
                missionList =
                [
                    Measures.Mission(1, VORNA_ENUM_MissionCategory.EVENT, VORNA_ENUM_Mission.INGAME_TOTAL_PLAY, "Mission_Measure_Play",
                        player.StampStages, rule.Stages),
                    Measures.Mission(2, VORNA_ENUM_MissionCategory.EVENT, VORNA_ENUM_Mission.NONE, "Mission_Measure_GiveHearts",
                        player.StampHearts, rule.Hearts),
                ],
            },
        };
    }
}
