namespace Vorna.Server;

/// <summary>
/// The game's days begin at the reset hour and its weeks on Mondays, in local time. If the clock is set back by a day or two, the player
/// stays in the latest day until the clock has passed it. Further back, the calendar follows: that day came from a wrong clock.
/// </summary>
static class Calendar
{
    private const int MostDaysBack = 2;

    private static readonly DateTime FirstMonday = new(2024, 1, 1);

    public static DateTime Today(Turn turn)
    {
        var wall = TimeZoneInfo.ConvertTime(turn.Now, turn.Options.Time.LocalTimeZone).DateTime;
        var day = wall.AddHours(-ResetHour(turn)).Date;
        var latest = turn.Player.Day > FirstMonday ? turn.Player.Day : FirstMonday;
        bool isClockLost = day < FirstMonday;   // as after a dead battery, until the system has asked for the time
        return !isClockLost && (day > latest || day < latest.AddDays(-MostDaysBack)) ? day : latest;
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
        if (player.Day < lastDay)
            FollowBack(turn, lastDay);
        // A day that has begun once isn't begun again when the clock returns to it.
        while (player.DaysAhead.Count > 0 && player.DaysAhead.Min <= player.Day)
        {
            lastDay = player.DaysAhead.Min;
            player.DaysAhead.Remove(lastDay);
        }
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

    private static void FollowBack(Turn turn, DateTime lastDay)
    {
        var player = turn.Player;
        player.DaysAhead.Add(lastDay);
        var by = player.LastSeen - turn.Now;
        foreach (int id in player.Buffs.Keys.ToArray())
            player.Buffs[id] -= by;
        foreach (var feature in turn.Features)
            feature.OnClockSetBack(turn, by);
    }

    private static int ResetHour(Turn turn) => turn.Rules.Setting("DailyResetHour");
}
