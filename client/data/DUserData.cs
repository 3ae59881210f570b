/*
 * Holds the player's state and lets the interface observe it. Server records come in through the
 * UpdateData overloads, which put them into private reactive properties; other code subscribes to
 * the read-only views of these. Login data, notices, missions and rankings are plain data, so a
 * change to them notifies no one. Initialize must be called before GetUknownedCharacter, which
 * reads the game's tables. The properties live as long as this object and end together in Dispose.
 */
using R3;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using ToyMissionInfo = VORNA.Network.Push.ToyMissionInfo;

namespace Vorna;

/// <summary>
/// The player's state as last pushed by the server. Each push replaces the record, so subscribers are notified even if its values are
/// the same.
/// </summary>
public sealed partial class DUserData : IDisposable
{
    private readonly CompositeDisposable _compositeDisposable = [];
    /// <summary>
    /// One property for each element id, made at its first push and reused afterwards, so that
    /// subscribers stay attached from one push to the next.
    /// </summary>
    private readonly Dictionary<int, ReactiveProperty<DioramaElement>> _dioramaElemInfoDict = [];

    private readonly ReactiveProperty<UserInfo> _userInfo = new(new());
    private readonly ReactiveProperty<HeartInfo> _heartInfo = new(new());
    private readonly ReactiveProperty<CoinInfo> _coinInfo = new(new());
    private readonly ReactiveProperty<RubyInfo> _rubyInfo = new(new());
    /// <summary>
    /// The dictionaries start empty rather than null so that tickets can be looked up before the
    /// first push. The character list below is prepared for the same reason.
    /// </summary>
    private readonly ReactiveProperty<TicketInfo> _ticketInfo =
        new(new() { characterExpTicketDict = [], characterSkillExpTicketDict = [], boosterItemTicketDict = [] });
    private readonly ReactiveProperty<CharacterInfo> _characterInfo = new(new() { characterList = [] });
    private readonly ReactiveProperty<long> _weeklyBestScore = new(0);
    private readonly ReactiveProperty<MailInfo> _mailInfo = new(new());
    private readonly ReactiveProperty<FriendInfo> _friendInfo = new(new());
    private readonly ReactiveProperty<DioramaStepUpInfo> _dioramaStepUpInfo = new(new());
    private readonly ReactiveProperty<EventInfo> _eventInfo = new(new());
    private readonly ReactiveProperty<NecessaryTutorialInfo?> _necessaryTutorialInfo = new(null);

    private DGameData GameData { get; set; } = null!;

    /// <summary>
    /// The same instance for the whole run. Signing in copies values into it, so references to it
    /// stay valid.
    /// </summary>
    public Login LoginData { get; } = new() { nickname = "" };
    public ReadOnlyReactiveProperty<UserInfo> RPUserInfo => _userInfo;
    public ReadOnlyReactiveProperty<HeartInfo> RPHeartInfo => _heartInfo;
    public ReadOnlyReactiveProperty<CoinInfo> RPCoinInfo => _coinInfo;
    public ReadOnlyReactiveProperty<RubyInfo> RPRubyInfo => _rubyInfo;
    public ReadOnlyReactiveProperty<TicketInfo> RPTicketInfo => _ticketInfo;
    public ReadOnlyReactiveProperty<CharacterInfo> RPCharacterInfo => _characterInfo;
    public ReadOnlyReactiveProperty<long> WeeklyBestScore => _weeklyBestScore;
    public ReadOnlyReactiveProperty<MailInfo> RPMailInfo => _mailInfo;
    public ReadOnlyReactiveProperty<FriendInfo> RPFriendInfo => _friendInfo;
    public ReadOnlyReactiveProperty<EventInfo> RPEventInfo => _eventInfo;
    /// <summary>Null until the server has sent it.</summary>
    public ReadOnlyReactiveProperty<NecessaryTutorialInfo?> RPNecessaryTutorialInfo => _necessaryTutorialInfo;

    public NoticeInfo NoticeInfo { get; set; } = new() { noticeList = [] };
    /// <summary>Updated in place.</summary>
    public List<ToyMission> ToyMissionList { get; } = [];
    public DRankingInfo FriendsRankingInfo { get; set; } = new(new RankingInfo { myRank = new(), rankList = [] });
    public DRankingInfo GlobalRankingInfo { get; set; } = new(new RankingInfo { myRank = new(), rankList = [] });

    /// <summary>The shared placeholder for elements that the player has never had.</summary>
    public ReactiveProperty<DioramaElement> DefaultDioramaElement { get; } = new(new());

    /// <summary>
    /// The 1 applies only if the record itself is null. Before the first push this is the level of
    /// a new UserInfo.
    /// </summary>
    public int Level => _userInfo.Value?.level ?? 1;
    /// <summary>
    /// It is -1 while the record has no equipped character.
    /// </summary>
    public int EquippedCharacterId => _characterInfo.Value.equippedCharacter?.id ?? -1;
    /// <summary>The server has asked for detailed play logs of this player.</summary>
    public bool IsTrackingTarget => LoginData.trackingLevel > VORNA_ENUM_TrackingLevel.WARNING;

    public DUserData()
    {
        // A property that is added to this class must be listed here too, or Dispose won't end it.
        // Those of the diorama elements are added as they are made.
        IDisposable[] properties =
        [
            _userInfo, _heartInfo, _coinInfo, _rubyInfo, _ticketInfo, _characterInfo, _weeklyBestScore, _mailInfo, _friendInfo,
            _dioramaStepUpInfo, _eventInfo, _necessaryTutorialInfo, DefaultDioramaElement,
        ];
        foreach (var property in properties) _compositeDisposable.Add(property);
    }

    public void Initialize(DGameData gameData) => GameData = gameData;

    public void UpdateData(Login login)
    {
        // Compare before the number is overwritten on the next line, or a change of player would
        // go unnoticed. Signing in again as the same player keeps the booster selection.
        if (LoginData.userNo != login.userNo) ResetSelectedBoosterProductIds();
        LoginData.userNo = login.userNo;
        LoginData.sessionId = login.sessionId;
        LoginData.nickname = login.nickname;
        LoginData.serviceCountryCode = login.serviceCountryCode;
        LoginData.trackingLevel = login.trackingLevel;
    }

    public void UpdateData(UserInfo record) => _userInfo.Value = record;
    public void UpdateData(HeartInfo record) => _heartInfo.Value = record;
    public void UpdateData(CoinInfo record) => _coinInfo.Value = record;
    public void UpdateData(RubyInfo record) => _rubyInfo.Value = record;
    public void UpdateData(TicketInfo record) => _ticketInfo.Value = record;
    public void UpdateData(CharacterInfo record) => _characterInfo.Value = record;
    public void UpdateData(MailInfo record) => _mailInfo.Value = record;
    public void UpdateData(FriendInfo record) => _friendInfo.Value = record;
    public void UpdateData(DioramaStepUpInfo record) => _dioramaStepUpInfo.Value = record;
    public void UpdateData(EventInfo record) => _eventInfo.Value = record;
    public void UpdateData(NecessaryTutorialInfo record) => _necessaryTutorialInfo.Value = record;
    public void UpdateData(NoticeInfo record) => NoticeInfo = record;
    /// <summary>
    /// A long is compared by value, so setting the same score again notifies no one, unlike a newly
    /// pushed record.
    /// </summary>
    public void UpdateBestScore(long bestScore) => _weeklyBestScore.Value = bestScore;

    public void UpdateData(ToyMissionInfo record)
    {
        // The list object is kept, so code that holds it sees the new missions, but it has to look
        // again by itself.
        ToyMissionList.Clear();
        ToyMissionList.AddRange(record.missionList);
    }

    /// <summary>Elements that are not in the record stay as they were.</summary>
    public void UpdateData(DioramaElementInfo record)
    {
        foreach (var element in record.elementList)
        {
            if (!_dioramaElemInfoDict.TryGetValue(element.id, out var property))
            {
                // For example, the first push of element 7 adds a property under 7, and the next
                // push finds that one and only changes its value.
                _dioramaElemInfoDict.Add(element.id, property = new(new()));
                _compositeDisposable.Add(property);
            }
            // OnNext notifies subscribers without first comparing the element with the present
            // one.
            property.OnNext(element);
        }
    }

    /// <summary>Returns <see cref="DefaultDioramaElement"/> until the server has sent the element, so don't keep that result.</summary>
    public ReactiveProperty<DioramaElement> GetDioramaElement(int id) => _dioramaElemInfoDict.GetValueOrDefault(id, DefaultDioramaElement);

    public bool ExistCharacter(int id) => GetCharacter(id) != null;
    /// <summary>
    /// Searches the last pushed list and returns null for a character that the player doesn't own.
    /// The next push brings a new list, so look the character up again rather than keeping it.
    /// </summary>
    public Character? GetCharacter(int id) => _characterInfo.Value.characterList.Find(character => character.id == id);

    /// <summary>Placeholder data for showing a character that the player doesn't own.</summary>
    public Character GetUknownedCharacter(int id)
    {
        // For an id that isn't in the table, the result still has a skill and a diorama, so
        // callers can read through them without a null check. Its own id is not set to the one
        // asked for.
        if (GameData.CharacterDescriptorManager.Find(id) is not { } row)
            return new Character { skill = new(), diorama = new() };
        // A new object each time, so changing it doesn't touch the player's data. Without a
        // diorama descriptor, the diorama has id 0 and is at step 1 of 1; with a MaxLevel of 5 it
        // is at step 1 of 5.
        return new Character
        {
            id = row.Id,
            curExp = GameData.CharacterDescriptorManager.MinExp,
            maxExp = 100,
            curLevel = 1,
            maxLevel = 10,
            blockScore = 0,
            skill = new Skill
            {
                id = row.SkillDataList.FirstOrDefault().SkillId,
                maxLevel = 3,
                curExp = 0,
                maxExp = 1000,
                totalExp = 0,
                curLevel = 1,
                maxSp = 10,
            },
            diorama = new Diorama
            {
                id = row.DioramaDataDescriptor?.Id ?? 0,
                curStep = 1,
                maxStep = row.DioramaDataDescriptor?.MaxLevel ?? 1,
            }
        };
    }

    /// <summary>
    /// The result is a new list, but its characters are those of the current record.
    /// </summary>
    public List<Character> GetCanStepUpCharacters() =>
        _characterInfo.Value.characterList.FindAll(character => character.IsAvailableStepUp());

    /// <summary>
    /// Also completes the subscriptions to these properties, so nothing should be pushed
    /// afterwards.
    /// </summary>
    public void Dispose() => _compositeDisposable.Dispose();

    // Agreed names that nothing uses at present.
    public int ScoreBonus => _userInfo.Value?.scoreBonus ?? 0;
    public ReadOnlyReactiveProperty<DioramaStepUpInfo> RPDioramaStepUpInfo => _dioramaStepUpInfo;
    /// <summary>
    /// The message must be of the property's own type, or the cast throws an InvalidCastException.
    /// </summary>
    public void UpdateData<T>(IServerMessage message, ReactiveProperty<T> property) where T : class, IServerMessage =>
        property.OnNext((T)message);

    /// <summary>Does nothing: only the server changes the player's inventory.</summary>
    public void SetInvenCount(VORNA_ENUM_ProductPrice priceType, int changePrice, bool isTimeBuff) { }

    /// <summary>
    /// Covers the user and heart records only.
    /// </summary>
    public string dump() => JSON.ToJsonEx(new { userInfo = _userInfo.Value, heartInfo = _heartInfo.Value });
}
