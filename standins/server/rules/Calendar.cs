namespace Vorna.Server;

/// <summary>
/// The game's days begin at the reset hour and its weeks on Mondays, in local time. If the clock is set back by a day or two, the player
/// stays in the latest day until the clock has passed it. Further back, the calendar follows: that day came from a wrong clock.
/// </summary>
static class Calendar
{
    private const int MostDaysBack = 2;

    private static readonly DateTime FirstMonday = new(2024, 1, 1);

    /// <summary>By now, the first day has begun everywhere.</summary>
    private static readonly DateTimeOffset FirstMoment = new(FirstMonday.AddDays(2), TimeSpan.Zero);

    /// <summary>
    /// The clock's time. A clock from before the game is lost, as after a dead battery until the system has asked for the time: then the
    /// player's time goes on from their last request.
    /// </summary>
    public static DateTimeOffset Now(Player player, DateTimeOffset clock)
    {
        if (clock >= FirstMoment)
            player.ClockLostBy = default;
        else if (clock + player.ClockLostBy < Latest(player.LastSeen, FirstMoment))
            player.ClockLostBy = Latest(player.LastSeen, FirstMoment) - clock;
        return clock + player.ClockLostBy;
    }

    public static DateTime Today(Turn turn)
    {
        var wall = TimeZoneInfo.ConvertTime(turn.Now, turn.Options.Time.LocalTimeZone).DateTime;
        var (day, latest) = (wall.AddHours(-ResetHour(turn)).Date, turn.Player.Day);
        return day > latest || day < latest.AddDays(-MostDaysBack) ? day : latest;
    }

    public static DateTime MondayOf(DateTime day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    /// <summary>Whole days since Monday, 1 January 2024.</summary>
    public static int DayNumber(DateTime day) => (day - FirstMonday).Days;

    /// <summary>Whole weeks since Monday, 1 January 2024.</summary>
    public static int WeekNumber(DateTime day) => DayNumber(MondayOf(day)) / 7;

    /// <summary>The moment at which a day begins.</summary>
    public static DateTimeOffset StartOf(Turn turn, DateTime day)
    {
        var wall = DateTime.SpecifyKind(day.AddHours(ResetHour(turn)), DateTimeKind.Unspecified);
        return new DateTimeOffset(wall, turn.Options.Time.LocalTimeZone.GetUtcOffset(wall));
    }

    /// <summary>Applies everything that has become due since the player's last request.</summary>
    public static void CatchUp(Turn turn)
    {
        var player = turn.Player;
        var lastDay = player.Day;
        player.Day = Today(turn);
        player.Week = MondayOf(player.Day);
        bool isSetBack = player.Day < lastDay;
        if (isSetBack) player.DaysAhead.Add(lastDay);
        var begun = player.DaysAhead.Where(day => day <= player.Day).ToList();
        if (isSetBack || begun.Count > 0) FollowClock(turn, lastDay);
        // A day that has begun once isn't begun again when the clock returns to it.
        lastDay = begun.LastOrDefault(lastDay);
        player.DaysAhead.ExceptWith(begun);
        var lastWeek = MondayOf(lastDay);
        var (isNewDay, isNewWeek) = (player.Day > lastDay, player.Week > lastWeek);
        player.IsNewDayUntold |= isNewDay;
        Hearts.Charge(turn);

        var strangers = turn.Features.Where(feature => player.MetFeatures.Add(feature.Name)).ToList();
        foreach (var feature in strangers)
            feature.OnNewPlayer(turn);
        foreach (var feature in isNewWeek ? turn.Features : strangers)
            feature.OnNewWeek(turn, strangers.Contains(feature) ? null : lastWeek);
        if (isNewWeek)
            player.WeeklyBest = 0;   // only now, because the features reward it
        foreach (var feature in isNewDay ? turn.Features : strangers)
            feature.OnNewDay(turn, strangers.Contains(feature) ? null : lastDay);
        foreach (var feature in turn.Features)
            feature.CatchUp(turn);
        player.LastSeen = turn.Now;
    }

    private static void FollowClock(Turn turn, DateTime lastDay)
    {
        var (player, buffs) = (turn.Player, turn.Player.Buffs);
        // The last request came in that day, unless an earlier version has kept the player there.
        var before = Latest(player.LastSeen, StartOf(turn, lastDay));
        foreach (var (id, until) in buffs.ToArray())
        {
            if (until > before) buffs[id] = turn.Now + (until - before);   // what was left is left
            else if (until <= player.LastSeen) buffs.Remove(id);
        }
        foreach (var feature in turn.Features)
            feature.OnClockSet(turn, before);
    }

    private static DateTimeOffset Latest(DateTimeOffset one, DateTimeOffset other) => one > other ? one : other;

    private static int ResetHour(Turn turn) => turn.Rules.Setting("DailyResetHour");
}
