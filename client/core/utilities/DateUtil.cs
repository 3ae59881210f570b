/*
 * Converts between timestamps in seconds and DateTime values, and turns the time left until a due
 * second into short text. The present moment comes from Clock.UtcNow and the zone for local times
 * from Clock.Zone. A countdown goes from a due timestamp through Remaining to a TimeSpan, is held
 * at zero once past, and reaches GetTimeForm, which picks the units to show. The class holds no
 * changing state, so its methods need no order of calls.
 */
using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>The server's times, which are UTC seconds since 1970, as dates and as the texts of countdowns.</summary>
public static class DateUtil
{
    /// <summary>
    /// Its Kind is Unspecified, and so is that of the dates FromTimestamp derives from it. ToLocal
    /// reads such dates as UTC, so they can be passed to it unmarked.
    /// </summary>
    public static readonly DateTime EPOCH_TIME = new(1970, 1, 1);

    public static DateTime FromTimestamp(long timestamp) => EPOCH_TIME.AddSeconds(timestamp);

    /// <summary>
    /// Subtracting dates ignores their Kind, so the argument must already be in UTC to give a UTC
    /// timestamp. The cast drops the fraction: 1.9 seconds after the epoch gives 1.
    /// </summary>
    public static long GetUtcTimeStamp(DateTime dateTime) => (long)(dateTime - EPOCH_TIME).TotalSeconds;
    public static long GetUtcTimeStamp() => GetUtcTimeStamp(Clock.UtcNow.UtcDateTime);
    public static long GetUtcTimeStampMilliseconds() => (long)(Clock.UtcNow.UtcDateTime - EPOCH_TIME).TotalMilliseconds;
    public static long GetUtcTimeStampFromRemainSeconds(long remainSeconds) =>
        GetUtcTimeStamp(Clock.UtcNow.UtcDateTime.AddSeconds(remainSeconds));

    /// <summary>Seconds since 1970 in local time; only comparable with other local timestamps.</summary>
    public static long GetLocalTimeStamp(DateTime dateTime) => GetUtcTimeStamp(ToLocal(dateTime));

    public static DateTime LocalNow => ToLocal(Clock.UtcNow.UtcDateTime);

    /// <summary>
    /// Marking the result Local lets a second pass return it unchanged, as when GetLocalTimeStamp
    /// receives LocalNow; otherwise the zone offset would be applied twice. Dates marked Utc or
    /// Unspecified are both read as UTC.
    /// </summary>
    private static DateTime ToLocal(DateTime dateTime) =>
        dateTime.Kind == DateTimeKind.Local
            ? dateTime
            : DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(dateTime, DateTimeKind.Utc), Clock.Zone),
                DateTimeKind.Local);

    // Computed in UTC, because local time jumps with daylight saving.
    private static TimeSpan Remaining(long dueSeconds) => FromTimestamp(dueSeconds) - Clock.UtcNow.UtcDateTime;

    /// <summary>
    /// At the due moment itself the answer is already false.
    /// </summary>
    public static bool IsRemainTimeByDueSeconds(long dueSeconds) => Remaining(dueSeconds) > TimeSpan.Zero;

    public static string GetRemainTimeByDueSeconds(long dueSeconds, bool typeMark = false)
    {
        var left = Remaining(dueSeconds);
        return GetTimeForm(left < TimeSpan.Zero ? TimeSpan.Zero : left, typeMark);
    }

    /// <summary>
    /// Below one second, negatives included, the text is that of zero. Larger fractions are cut, so
    /// 59.9 gives 00:59.
    /// </summary>
    public static string GetRemainTimeBySeconds(double remainSeconds, bool typeMark = false) =>
        GetTimeForm(remainSeconds < 1 ? TimeSpan.Zero : TimeSpan.FromSeconds(remainSeconds), typeMark);

    /// <summary>
    /// Shows only the largest units and cuts the rest: 47 hours give 1Day, 3725 seconds give 01:02
    /// as hours and minutes, and 125 seconds give 02:05 as minutes and seconds. Spans should not be
    /// negative, since minus two hours would land in the minutes branch; the callers in this class
    /// clamp to zero first.
    /// </summary>
    public static string GetTimeForm(TimeSpan timeSpan, bool typeMark)
    {
        var culture = CultureInfo.InvariantCulture;
        if (timeSpan.Days >= 1)
            return typeMark
                ? string.Create(culture, $"{timeSpan.Days}D")
                : string.Create(culture, $"{timeSpan.Days}Day");
        if (timeSpan.Hours < 1)
            return typeMark
                ? string.Create(culture, $"{timeSpan.Minutes:00}M {timeSpan.Seconds:00}S")
                : string.Create(culture, $"{timeSpan.Minutes:00}:{timeSpan.Seconds:00}");
        return typeMark
            ? string.Create(culture, $"{timeSpan.Hours:00}H {timeSpan.Minutes:00}M")
            : string.Create(culture, $"{timeSpan.Hours:00}:{timeSpan.Minutes:00}");
    }

    public static string GetTimeForm(DateTime dateTime) => dateTime.ToString("HH':'mm", CultureInfo.InvariantCulture);
    public static string GetDateForm(DateTime dateTime) => dateTime.ToString("MM'.'dd", CultureInfo.InvariantCulture);

    // Agreed names that nothing uses at present.
    public static long GetLocalTimeStamp() => GetUtcTimeStamp(LocalNow);
    /// <summary>
    /// This and the conversions below go through TimeSpan, so they keep fractions (36 hours give
    /// 1.5 days) but throw OverflowException beyond its range of about 10.7 million days.
    /// </summary>
    public static double ConvertMillisecondsToDays(double value) => TimeSpan.FromMilliseconds(value).TotalDays;
    public static double ConvertSecondsToDays(double value) => TimeSpan.FromSeconds(value).TotalDays;
    public static double ConvertMinutesToDays(double value) => TimeSpan.FromMinutes(value).TotalDays;
    public static double ConvertHoursToDays(double value) => TimeSpan.FromHours(value).TotalDays;
    public static double ConvertMillisecondsToHours(double value) => TimeSpan.FromMilliseconds(value).TotalHours;
    public static double ConvertSecondsToHours(double value) => TimeSpan.FromSeconds(value).TotalHours;
    public static double ConvertMinutesToHours(double value) => TimeSpan.FromMinutes(value).TotalHours;
    public static double ConvertDaysToHours(double value) => TimeSpan.FromDays(value).TotalHours;
    public static double ConvertMillisecondsToMinutes(double value) => TimeSpan.FromMilliseconds(value).TotalMinutes;
    public static double ConvertSecondsToMinutes(double value) => TimeSpan.FromSeconds(value).TotalMinutes;
    public static double ConvertHoursToMinutes(double value) => TimeSpan.FromHours(value).TotalMinutes;
    public static double ConvertDaysToMinutes(double value) => TimeSpan.FromDays(value).TotalMinutes;
    public static double ConvertMillisecondsToSeconds(double value) => TimeSpan.FromMilliseconds(value).TotalSeconds;
    public static double ConvertMinutesToSeconds(double value) => TimeSpan.FromMinutes(value).TotalSeconds;
    public static double ConvertHoursToSeconds(double value) => TimeSpan.FromHours(value).TotalSeconds;
    public static double ConvertDaysToSeconds(double value) => TimeSpan.FromDays(value).TotalSeconds;
    public static double ConvertSecondsToMilliseconds(double value) => TimeSpan.FromSeconds(value).TotalMilliseconds;
    public static double ConvertMinutesToMilliseconds(double value) => TimeSpan.FromMinutes(value).TotalMilliseconds;
    public static double ConvertHoursToMilliseconds(double value) => TimeSpan.FromHours(value).TotalMilliseconds;
    public static double ConvertDaysToMilliseconds(double value) => TimeSpan.FromDays(value).TotalMilliseconds;
}
