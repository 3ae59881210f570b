namespace Vorna.Server;

/// <summary>The game's days begin at the reset hour, its weeks on Mondays; both by the clock on the player's wall.</summary>
static class Calendar
{
    /// <summary>Does what the time since the player's last request has done.</summary>
    public static void CatchUp(Turn turn)
    {
        Hearts.Charge(turn);
        var day = Today(turn);
        var week = day.AddDays(-(((int)day.DayOfWeek + 6) % 7));
        if (week > turn.Player.Week)
            turn.Player.WeeklyBest = 0;
        turn.Player.Week = week;
    }

    /// <summary>True once a day for each player.</summary>
    public static bool IsNewDay(Turn turn)
    {
        var today = Today(turn);
        bool isNew = today > turn.Player.Day;
        turn.Player.Day = today;
        return isNew;
    }

    private static DateTime Today(Turn turn) =>
        TimeZoneInfo.ConvertTime(turn.Now, turn.Options.Time.LocalTimeZone).DateTime.AddHours(-turn.Rules.Setting("DailyResetHour")).Date;
}
