namespace Vorna.Server;

/// <summary>The game's days begin at the reset hour, its weeks on Mondays; both by the clock on the player's wall.</summary>
static class Calendar
{
    public static (DateTime Day, DateTime Week) Of(Turn turn)
    {
        var local = TimeZoneInfo.ConvertTime(turn.Now, turn.Options.Time.LocalTimeZone).DateTime;
        var day = local.AddHours(-turn.Rules.Setting("DailyResetHour")).Date;
        return (day, day.AddDays(-((int)day.DayOfWeek + 6) % 7));
    }

    /// <summary>Ends what lasts for a day or a week. True when a day has begun since the last time.</summary>
    public static bool TurnOver(Turn turn)
    {
        var (day, week) = Of(turn);
        bool isNew = day > turn.Player.Day;
        if (week > turn.Player.Week)
            turn.Player.WeeklyBest = 0;
        (turn.Player.Day, turn.Player.Week) = (day, week);
        return isNew;
    }
}
