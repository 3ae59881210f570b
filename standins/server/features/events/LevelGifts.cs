/*
 * Mails the gifts attached to player levels and shows them as an event. OnLevelReached sends each
 * matching gift and gathers them in a single notify for the turn, while Info and Banner describe
 * the event from the same heading and the player's current level.
 */
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>
/// Several rows may name the same level: each is mailed on its own, and Info groups them into one
/// entry.
/// </summary>
sealed record LevelGift(int Level, int RewardId, int Amount);

sealed partial class Rules
{
    public LevelGift[] LevelGifts => Rows<LevelGift>();
}

/// <summary>Gifts that some player levels send by mail, in addition to the level reward.</summary>
sealed class LevelGifts : Feature
{
    /// <summary>
    /// Being prolonged, each 13-week period shows the end of the following one, so the end is
    /// always more than 13 weeks away.
    /// </summary>
    private static readonly EventHeading Heading =
        new(VORNA_ENUM_Event.ACHIEVEMENT_LEVEL, 13, "Event_Levels_Title", "Event_Levels_Desc", "Icon_EventList_Levels_001")
        {
            IsProlonged = true,
        };

    public override void Serve(Requests requests) => requests.On<VORNA_REQ_GetAchievementLevelEventInfo>((turn, _) =>
        new VORNA_RES_GetAchievementLevelEventInfo { eventInfo = Info(turn) });

    public static VORNA_ST_EventBannerInfo Banner(Turn turn) => Heading.Banner(turn, new { level = turn.Player.Level });

    public override void OnLevelReached(Turn turn, int level)
    {
        foreach (var gift in turn.Rules.LevelGifts.Where(gift => gift.Level == level))
        {
            // The game keeps only the last notify of a kind, so levels that are reached at once share one.
            var notify = turn.ExtraMessages.OfType<VORNA_PUSH_AchievementLevelEventRewardNotify>().FirstOrDefault();
            if (notify == null)
                turn.ExtraMessages.Add(notify = new() { eventTitle = Heading.Title });
            // SendGift both mails the gift and returns it for the list, so it must run just once
            // per gift. The notify is already among the messages and is updated in place.
            notify.rewardList = Rewards.Summed(turn.Rules, [.. notify.rewardList, Heading.SendGift(turn, gift.RewardId, gift.Amount)]);
        }
    }

    /// <summary>
    /// No record of sent gifts is read: a level counts as rewarded once the player's level is at or
    /// above it.
    /// </summary>
    private static VORNA_ST_AchievementLevelEventInfo Info(Turn turn) => new()
    {
        beginDate = Heading.Begin(turn),
        endDate = Heading.End(turn),
        title = Heading.Title,
        description = Heading.Description,
        rewardList =
        [
            .. turn.Rules.LevelGifts.GroupBy(gift => gift.Level).Select(gifts => new VORNA_ST_AchievementLevelReward
            {
                level = gifts.Key,
                isRewarded = gifts.Key <= turn.Player.Level,
                rewardList = [.. gifts.Select(gift => Rewards.Of(turn.Rules, gift.RewardId, gift.Amount))],
            }),
        ],
    };
}
