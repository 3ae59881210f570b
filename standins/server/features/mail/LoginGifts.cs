/*
 * Mails gifts at a player's first lobby visit, which a stored flag keeps to once, and when a new
 * day begins. Both paths use one helper that sends each table row for the occasion as gift mail. A
 * new day's gifts are also gathered in a single notify, kept for the lobby only if something was
 * sent.
 */
using Vorna.Protocol;

namespace Vorna.Server;

enum LoginOccasion { FirstLobby, Weekend, Return }

sealed record LoginGift(LoginOccasion Occasion, int RewardId, int Amount);

sealed partial class Rules
{
    public LoginGift[] LoginGifts => Rows<LoginGift>();
}

sealed partial class Player
{
    public bool IsWelcomed { get; set; }
}

/// <summary>The gifts for logging in: in the first lobby, at the weekend, and after a long time away.</summary>
sealed class LoginGifts : Feature
{
    private const int DaysAway = 7;

    public override void OnLobbyEntry(Turn turn)
    {
        if (turn.Player.IsWelcomed) return;
        turn.Player.IsWelcomed = true;
        Send(turn, LoginOccasion.FirstLobby, VORNA_ENUM_Mail.TUTORIAL_REWARD, null);
    }

    public override void OnNewDay(Turn turn, DateTime? lastDay)
    {
        // Not on the first day, which already has a present and enough popups.
        if (lastDay == null) return;
        var notify = new VORNA_PUSH_LoginConnectEventRewardNotify();
        if (turn.Player.Day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday)
            Add(LoginOccasion.Weekend, "Event_Title_WeekendGift");
        // Counts calendar days: a player last seen on the 1st gets this from the 8th on.
        if ((turn.Player.Day - lastDay.Value).Days >= DaysAway)
            Add(LoginOccasion.Return, "Event_Title_ReturnGift");
        if (notify.rewardList.Count > 0)
            turn.KeepForLobby(notify);

        // When both occasions apply, the one notify lists both gifts under the return title, which
        // is set last. Each mail keeps its own title.
        void Add(LoginOccasion occasion, string eventTitle)
        {
            notify.eventTitle = eventTitle;
            notify.rewardList.AddRange(
                Send(turn, occasion, VORNA_ENUM_Mail.EVENT_REWARD, new { eventTitle, eventType = VORNA_ENUM_Event.LOGIN_CONNECT }));
        }
    }

    /// <summary>
    /// The list is built at once, so the mail goes out even if the caller drops the result.
    /// </summary>
    private static List<VORNA_ST_Reward> Send(Turn turn, LoginOccasion occasion, VORNA_ENUM_Mail kind, object? attribute) =>
    [
        .. turn.Rules.LoginGifts.Where(gift => gift.Occasion == occasion)
            .Select(gift => Mail.SendGift(turn, kind, gift.RewardId, gift.Amount, attribute)),
    ];
}
