using System.Globalization;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Player data that is stored only on this device: flags that last until the daily reset, and what hasn't been viewed yet.
/// </summary>
public sealed class DLocalStorage : Component, IVornaComponent
{
    public const string SaveKey = "LocalStorage";
    public const string IS_NO_MORE_VIEW_RANK_KEY = "IS_NO_MORE_VIEW_RANK_KEY",
        IS_NO_MORE_VIEW_NOTICE_KEY_FORM = "IS_NO_MORE_VIEW_NOTICE_KEY_FORM_{0}";

    private const int MostDaysAhead = 2;

    private int _dailyResetHour = 11;
    private long _nextDailyResetTimeStamp;
    private readonly Dictionary<string, long> _dailResetDict = [];
    private readonly List<int> _newCharacters = [];
    private readonly Dictionary<int, int> _stepUpConfirmInfoDict = [];
    private readonly Subject<int> _onChangeNewCharacterCount = new();

    protected override void OnCreated() => Load();
    protected override void OnDestroyed() => Save();

    protected override void OnPaused(bool paused)
    {
        if (paused) Save();
    }

    public void Init() { }

    public void Load()
    {
        if (StoredRecords.Read<LocalStorageData>(SaveKey, stored => stored.IsValid()) is not { } data)
            return;
        (_dailyResetHour, _nextDailyResetTimeStamp) = (data.dailyResetHour, data.nextDailyResetTimeStamp);
        _newCharacters.Clear();
        _newCharacters.AddRange(data.newCharacters);
        _dailResetDict.Clear();
        foreach (var info in data.dailyResetInfo) _dailResetDict[info.eventName] = info.timestamp;
        _stepUpConfirmInfoDict.Clear();
        foreach (var info in data.stepUpConfirmInfos) _stepUpConfirmInfoDict[info.characterId] = info.step;
    }

    public void Save() => StoredRecords.Save(SaveKey, ConvertStorageData());

    public LocalStorageData ConvertStorageData() => new()
    {
        dailyResetHour = _dailyResetHour,
        nextDailyResetTimeStamp = _nextDailyResetTimeStamp,
        dailyResetInfo = [.. _dailResetDict.Select(mark => new DailyResetInfo { eventName = mark.Key, timestamp = mark.Value })],
        newCharacters = [.. _newCharacters],
        stepUpConfirmInfos = [.. _stepUpConfirmInfoDict.Select(info => new StepUpConfirmInfo { characterId = info.Key, step = info.Value })]
    };

    /// <summary>
    /// Updates the next reset time if it has passed, its hour has changed or it came from a clock that was days ahead. Then clears the
    /// per-day flags.
    /// </summary>
    public bool CheckAndUpdateNextResetTime(int hours)
    {
        int previous = _dailyResetHour;
        _dailyResetHour = hours;
        var now = DateUtil.LocalNow;
        var next = now.Date.AddHours(hours);
        if (now > next) next = next.AddDays(1);
        var latest = next.AddDays(MostDaysAhead);
        if (hours == previous && _nextDailyResetTimeStamp >= DateUtil.GetUtcTimeStamp(now)
            && _nextDailyResetTimeStamp <= DateUtil.GetUtcTimeStamp(latest))
            return false;

        _nextDailyResetTimeStamp = DateUtil.GetUtcTimeStamp(next);
        ClearDailyResetInfo();
        if (hours != previous) Save();
        return true;
    }

    public void ClearDailyResetInfo() => _dailResetDict.Clear();

    /// <summary>Seconds since 1970, in local time.</summary>
    public long GetNextDailyResetTimeStamp() => _nextDailyResetTimeStamp;
    public long GetDailyResetTimeStamp(string key) => _dailResetDict.GetValueOrDefault(key);
    public void SetResetTimeRecord(string key) => _dailResetDict[key] = _nextDailyResetTimeStamp;

    public void ToggleNoMoreViewRanking(bool isNoMoreRankingView) => Toggle(IS_NO_MORE_VIEW_RANK_KEY, isNoMoreRankingView);
    public bool IsNoMoreViewRanking() => GetDailyResetTimeStamp(IS_NO_MORE_VIEW_RANK_KEY) > 0;
    public void ToggleNoMoreViewNotice(long noticeID, bool isNoMoreNoticeView) => Toggle(NoticeKey(noticeID), isNoMoreNoticeView);
    public bool IsNoMoreViewNotice(long noticeID) => GetDailyResetTimeStamp(NoticeKey(noticeID)) > 0;

    /// <summary>The same character can be new several times.</summary>
    public void AddNewCharacter(int characterId)
    {
        _newCharacters.Add(characterId);
        Save();
        _onChangeNewCharacterCount.OnNext(_newCharacters.Count);
    }

    public void MarkConfirmCharacter(int characterId)
    {
        _newCharacters.Remove(characterId);
        Save();
        _onChangeNewCharacterCount.OnNext(_newCharacters.Count);
    }

    public bool IsContainNewCharacter(int characterId) => _newCharacters.Contains(characterId);

    /// <summary>Whether any of them is the player's. Another account on this device may have left some.</summary>
    public bool IsExistNewCharacter() => _newCharacters.Exists(User.ExistCharacter);

    public Observable<int> OnChangeNewCharacterCountAsObservable() => _onChangeNewCharacterCount;

    /// <summary>The last diorama step that the player was notified of, by character.</summary>
    public Dictionary<int, int> GetConfirmStepUpDict() => _stepUpConfirmInfoDict;
    public void ConfirmStepUpCharacter(int characterId, int step) => _stepUpConfirmInfoDict[characterId] = step;

    private void Toggle(string key, bool isMarked)
    {
        if (isMarked) SetResetTimeRecord(key);
        else _dailResetDict[key] = 0;
        Save();
    }

    private static string NoticeKey(long noticeID) =>
        string.Format(CultureInfo.InvariantCulture, IS_NO_MORE_VIEW_NOTICE_KEY_FORM, noticeID);

    // Agreed names that nothing uses at present.
    public void RemoveConfirmStepUpCharacte(int characterId) => _stepUpConfirmInfoDict.Remove(characterId);
}
