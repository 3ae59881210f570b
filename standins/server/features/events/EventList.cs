using System.Text.Json;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>An event's entry in the event list, and its mail.</summary>
/// <param name="Weeks">How long a period lasts; periods follow each other from the calendar's first Monday on.</param>
sealed record EventHeading(VORNA_ENUM_Event Kind, int Weeks, string Title, string Description, string Icon)
{
    /// <summary>It always runs: each period is prolonged by the next one before it ends.</summary>
    public bool IsProlonged { get; init; }

    public long Begin(Turn turn) => StartOfPeriod(turn, 0);

    public long End(Turn turn) => StartOfPeriod(turn, IsProlonged ? 2 : 1);

    public VORNA_ST_EventBannerInfo Banner(Turn turn, object? attribute = null) => new()
    {
        eventType = (int)Kind,
        beginDate = Begin(turn),
        endDate = End(turn),
        title = Title,
        description = Description,
        icon = Icon,
        eventAttribute = attribute == null ? "" : JsonSerializer.Serialize(attribute),
    };

    public VORNA_ST_Reward SendGift(Turn turn, int rewardId, int amount) =>
        Mail.SendGift(turn, VORNA_ENUM_Mail.EVENT_REWARD, rewardId, amount, new { eventTitle = Title, eventType = Kind });

    private long StartOfPeriod(Turn turn, int later)
    {
        var week = turn.Player.Week;
        return Calendar.StartOf(turn, week.AddDays(7 * (later * Weeks - Calendar.WeekNumber(week) % Weeks))).ToUnixTimeSeconds();
    }
}

/// <summary>The list of the running events.</summary>
sealed class EventList : Feature
{
    public override void Serve(Requests requests) => requests.On<VORNA_REQ_EnterEventLobby>(Enter);

    private static IMessage Enter(Turn turn, VORNA_REQ_EnterEventLobby request) => new VORNA_RES_EnterEventLobby
    {
        companyMissionBannerInfo = Orders.Banner(turn),
        eventBannerInfoList = [Collecting.Banner(turn), StampCard.Banner(turn), LevelGifts.Banner(turn), LoginCard.Banner(turn)],
    };
}
