using Vorna.Protocol;

namespace Vorna.Server;

sealed record LoginDay(int RewardId, int Amount);

sealed partial class Rules
{
    public LoginDay[] LoginDays => Rows<LoginDay>();
}

sealed partial class Player
{
    /// <summary>How many days the card has; 0 before the first one starts.</summary>
    public int LoginCardDays { get; set; }
    public int LoginStamps { get; set; }

    /// <summary>The day of the latest stamp, and nothing once the next day has begun.</summary>
    public DateTime LastLoginStamp { get; set; }
}

/// <summary>A stamp and a gift for each day on which the player comes into the lobby. A full card is followed by a new one.</summary>
sealed class LoginCard : Feature
{
    private const int ShortCard = 7;

    private static readonly EventHeading Heading =
        new(VORNA_ENUM_Event.LOGIN_PRESENCE, 13, "Event_LoginCard_Title", "Event_LoginCard_Desc", "Icon_EventList_Login_001")
        {
            IsProlonged = true,
        };

    public override void Serve(Requests requests) =>
        requests.On<VORNA_REQ_GetLoginPresenceEventInfo>((turn, _) => new VORNA_RES_GetLoginPresenceEventInfo { eventInfo = Info(turn) });

    public static VORNA_ST_EventBannerInfo Banner(Turn turn) => Heading.Banner(turn, new { round = turn.Player.LoginStamps });

    public override void OnNewDay(Turn turn, DateTime? lastDay) => turn.Player.LastLoginStamp = default;

    public override void OnLobbyEntry(Turn turn)
    {
        var player = turn.Player;
        if (player.LastLoginStamp != default) return;
        player.LastLoginStamp = player.Day;
        if (player.LoginStamps >= player.LoginCardDays)
            (player.LoginStamps, player.LoginCardDays) = (0, player.Day.Month is 6 or 12 ? turn.Rules.LoginDays.Length : ShortCard);
        var day = turn.Rules.LoginDays[player.LoginStamps++];
        Heading.SendGift(turn, day.RewardId, day.Amount);
        turn.KeepForLobby(new VORNA_PUSH_LoginPresenceEventRewardNotify { round = player.LoginStamps, eventInfo = Info(turn) });
    }

    private static VORNA_ST_LoginPresenceEventInfo Info(Turn turn) => new()
    {
        beginDate = Heading.Begin(turn),
        endDate = Heading.End(turn),
        accumulateType = (int)VORNA_ENUM_EventAccumulate.ACCUMULATE,
        title = Heading.Title,
        description = Heading.Description,
        rewardList =
        [
            .. turn.Rules.LoginDays.Take(Math.Max(turn.Player.LoginCardDays, ShortCard)).Select((day, i) => new VORNA_ST_LoginPresenceReward
            {
                round = i + 1,
                isRewarded = i < turn.Player.LoginStamps,
                rewardList = [Rewards.Of(turn.Rules, day.RewardId, day.Amount)],
            }),
        ],
    };
}
