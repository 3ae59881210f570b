/*
 * Carries the fields that DLocalStorage fills when saving and copies back when loading, if IsValid
 * accepts them.
 */
namespace Vorna;

/// <summary>The stored form of <see cref="DLocalStorage"/>.</summary>
public sealed class LocalStorageData
{
    public int dailyResetHour = 11;
    public long nextDailyResetTimeStamp;
    public List<DailyResetInfo> dailyResetInfo = [];
    public List<int> newCharacters = [];
    public List<StepUpConfirmInfo> stepUpConfirmInfos = [];

    /// <summary>
    /// Null entries are refused because Load reads the members of each one.
    /// </summary>
    public bool IsValid() =>
        nextDailyResetTimeStamp >= 0 && nextDailyResetTimeStamp < DateUtil.GetUtcTimeStamp(DateTime.MaxValue.AddYears(-1))
        && dailyResetInfo.TrueForAll(info => info != null) && stepUpConfirmInfos.TrueForAll(info => info != null);
}

public sealed class DailyResetInfo
{
    public string eventName = "";
    /// <summary>
    /// Zero means unmarked; marking stores the next reset time.
    /// </summary>
    public long timestamp;
}

public sealed class StepUpConfirmInfo
{
    public int characterId, step;
}
