/*
 * Keeps what a running stage needs to know: the settings, the characters taking part, the events
 * and the buffs. Initialize must run first, after the global table has been loaded, because it
 * copies the settings out of that table and the read-only properties forward to the copy. The
 * lists, the queue and the flags are plain shared state that Initialize leaves as it is, so
 * whoever runs a stage fills and resets them.
 */
using VORNA.Network;

namespace Vorna;

/// <summary>The data of the current stage: its settings, characters, events and buffs.</summary>
public sealed class DInGameData : IDisposable
{
    private DGameData GameData { get; set; } = null!;
    private DUserData UserData { get; set; } = null!;
    /// <summary>
    /// Null until Initialize. Reading any property that forwards to it before then throws a
    /// NullReferenceException.
    /// </summary>
    private DInGameSettingData SettingData { get; set; } = null!;

    public DInGameCharacterInfo? EquippedCharacterInfo { get; set; }
    public List<DInGameCharacterInfo> NPCInfoList { get; } = [];
    /// <summary>The order in which characters take over the toy machine.</summary>
    public Queue<DInGameCharacterInfo> DustyRotationQueue { get; } = [];
    public List<DInGameEvent> InGameEvents { get; } = [];
    /// <summary>
    /// Unlike the other collections this one can be replaced as a whole, so don't hold on to the
    /// list across a change.
    /// </summary>
    public List<Buff> BuffList { get; set; } = [];
    public bool IsDetermineContinue { get; set; }
    /// <summary>The stage has been continued once, and can't be again.</summary>
    public bool IsAlreadyContinue { get; set; }

    public int Time => SettingData.Time;
    public float ToyMachineChangeTime => SettingData.ToyMachineChangeTime;
    public DInGameConfiguration_Normal NormalModeConfig => SettingData.NormalModeConfig;
    public DInGameConfiguration_Fever FeverModeConfig => SettingData.FeverModeConfig;
    /// <summary>
    /// Only the fever configuration is given this rate, so it is read from there whatever mode the
    /// stage is in.
    /// </summary>
    public int ToyMachineColorBlockDropRate => SettingData.FeverModeConfig.ToyMachineColorBlockDropRate;
    public int ColorRevisionValue => SettingData.ColorRevisionValue;
    public int RevisionMaxRate => SettingData.RevisionMaxRate;
    public int BlockMaxStep => SettingData.BlockMaxStep;
    public int FeverMaxAmount => SettingData.FeverMaxAmount;
    public int FeverTime => SettingData.FeverTime;
    public int FeverTimeConditionAmount => SettingData.FeverTimeConditionAmount;
    /// <summary>
    /// The size of the field is taken from DInGameDefine and not from the settings, so it can be
    /// read before Initialize.
    /// </summary>
    public int TotalRows => DInGameDefine.FIELD_ROW;
    public int TotalColumns => DInGameDefine.FIELD_COL;

    public void Initialize(DGameData gameData, DUserData userData)
    {
        (GameData, UserData) = (gameData, userData);
        var settings = gameData.GlobalDescriptorManager;
        // These are copies. If the server replaces the global table later, the stage keeps the old
        // values until Initialize runs again. Some names differ between the two sides:
        // FeverNeedBlockCount becomes FeverMaxAmount, and FeverBonusTime becomes
        // FeverTimeConditionAmount.
        SettingData = new()
        {
            Time = settings.InGameTime,
            ToyMachineChangeTime = settings.ToyMachineChangeTime,
            NormalModeConfig = new()
            {
                KeepBlockMinimumCount = settings.NormalModeKeepBlockCountMin,
                KeepBlockMaximumCount = settings.NormalModeKeepBlockCountMax,
                CreateBlockRandomCountMinimumValue = settings.NormalModeCreateBlockRandomCountMin,
                CreateBlockRandomCountMaximumValue = settings.NormalModeCreateBlockRandomCountMax
            },
            FeverModeConfig = new()
            {
                KeepBlockMinimumCount = settings.FeverModeKeepBlockCount_Min,
                KeepBlockMaximumCount = settings.FeverModeKeepBlockCount_Max,
                CreateBlockRandomCountMinimumValue = settings.FeverModeCreateBlockRandomCount_Min,
                CreateBlockRandomCountMaximumValue = settings.FeverModeCreateBlockRandomCount_Max,
                ToyMachineColorBlockDropRate = settings.ToyMachineColorBlockDropRate
            },
            ColorRevisionValue = settings.ColorRevisionValue,
            RevisionMaxRate = settings.RevesionMaxRate,
            BlockMaxStep = settings.NormalBlockMaxLevel,
            FeverMaxAmount = settings.FeverNeedBlockCount,
            FeverTime = settings.FeverTime,
            FeverTimeConditionAmount = settings.FeverBonusTime
        };
    }

    /// <summary>All characters but those of the toy machine's present colour, in random order.</summary>
    public Queue<DInGameCharacterInfo> ShuffleAndFillRotationQueue(IEnumerable<DInGameCharacterInfo> characterInfos,
        Enum_BlockColor currentDustyColor)
    {
        // The queue is emptied before the argument is read, so the queue itself must not be passed
        // as characterInfos.
        DustyRotationQueue.Clear();
        // A character without a colour descriptor compares as null, which differs from every
        // colour, so it stays in. With characters of colours A, B and C and a present colour of B,
        // A and C remain; if all have colour B, the queue ends up empty.
        List<DInGameCharacterInfo> others = [.. characterInfos.Where(info => info.ColorDescriptor?.ColorName != currentDustyColor)];
        foreach (var info in DCollectionUtil.GetRandomElements(others, others.Count))
            DustyRotationQueue.Enqueue(info);
        // This is the shared queue and not a copy: taking a character from the result also takes
        // it from DustyRotationQueue.
        return DustyRotationQueue;
    }

    public bool HasCollectEvent => HasEvent<DInGameEvent_CollectItem>();

    /// <summary>Whether an event of exactly that class is on.</summary>
    public bool HasEvent<T>() where T : DInGameEvent => InGameEvents.Exists(one => one.GetType() == typeof(T));

    public void Dispose() { }

    // Agreed names that nothing uses at present.
    public const int COMBO_MAX_GRADE = 10, STAGE_FIELD_SORTING_ORDER = 10, BLOCK_COLOR_MINIMUM_COUNT = 3, BLOCK_COLOR_MAXIMUM_COUNT = 5;
    public const float DISTANCE_X = 0.86f, DISTANCE_Y = 0.86f;
    public const string SAVE_KEY = "InGameInfo";
}
