using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// One cast of a skill. It finds its targets, places its range around them, narrows that to the fields that it acts on, and changes the
/// board.
/// </summary>
public abstract class DSkill
{
    protected const int OverBoard = (int)eDGameSortingLayer.Effect;

    protected DInGameController _inGameController = null!;
    protected DSkillDescriptor _skillDescriptor = null!;
    protected List<DNormalFieldActor> _targets = [];
    private List<DSkillInvokeRangeInfo> _invokeInfos = [];
    private DSkillInfoData? _skillInfoData;

    public ICaster Caster { get; private set; } = null!;
    public DSkillKeeper Keeper { get; private set; } = null!;

    /// <summary>Lifts the blocks that it touches above the shade of its cut-in.</summary>
    public int AddSortingOrder { get; set; }

    /// <summary>Whether its fields were already chosen when it was registered, as for the picks of a combine skill.</summary>
    public bool IsAlreadySetInvokeRange { get; set; }

    /// <summary>Whether it is changing the board.</summary>
    public bool IsPlaying { get; set; }

    public bool IsDisposed { get; set; }

    /// <summary>Whether its cut-in is running.</summary>
    public bool IsPlayedSkillScene { get; set; }

    /// <summary>Whether it has fired, so that its keeper is counting down.</summary>
    public bool IsValidKeeper { get; set; }

    /// <summary>Every field around every target. A field that several targets or groups reach may be listed more than once.</summary>
    public List<DSkillRangeField> SkillRange { get; private set; } = [];

    /// <summary>The fields that it will act on.</summary>
    public List<DSkillRangeField> InvokeRange { get; private set; } = [];

    public int Id => _skillDescriptor.Id;
    public string SkillSceneName => _skillDescriptor.Scene;
    public Enum_Skill SkillType => _skillDescriptor.SkillType;
    public string? SkillSound => _skillDescriptor.SkillSound;
    public string BundleName => _skillDescriptor.BundleName;
    public bool IsInvokeRangeIndependent => _skillDescriptor.TargetInfo.TargetChaser.IsInvokeRangeIndependent;

    protected DBoardManager BoardManager => _inGameController.BoardManager;
    protected List<int> Values => _skillDescriptor.Values;
    protected DSkillEffectDescriptor Effects => _skillDescriptor.SkillEffectDescriptor;

    public void Initialize(DInGameController controller, DSkillDescriptor row, ICaster caster)
    {
        IsDisposed = IsPlayedSkillScene = false;
        (_inGameController, _skillDescriptor, Caster) = (controller, row, caster);
        OnInitialized();
        InitKeeper();
    }

    protected virtual void OnInitialized() { }

    public void InitKeeper()
    {
        var (type, value) = _skillDescriptor.KeepInfo;
        if (type is not ("INSTANT" or "TIME" or "MOVE")) Log.Warning($"The skill {Id} can't be kept by '{type}'; it fires once.");
        Keeper = type switch
        {
            "TIME" => new DSkillKeeper_Time(value),
            "MOVE" => new DSkillKeeper_Move(value),
            _ => new DSkillKeeper_Instant()
        };
    }

    public virtual void SetRangeInfo()
    {
        _skillInfoData = _inGameController.SkillSystem.ImportSkillInfoData(_skillDescriptor);
        SetSkillRange();
    }

    /// <summary>Finds targets on the board as it is now.</summary>
    public void SetSkillRange()
    {
        if (_skillInfoData?.Range is not { } range) return;
        _targets = CollectTargets(BoardManager, range);
        _invokeInfos = CollectInvokeRangeFields(BoardManager, _targets, range.InvokeRanges);
        SkillRange = GetSkillRange();
    }

    public DSkillTargetChaser CreateTargetChaser(DBoardManager board, DSkillRange range)
    {
        var chaser = _skillDescriptor.TargetInfo.TargetChaser;
        chaser.Initialize(this, board, _skillDescriptor, range);
        return chaser;
    }

    public List<DNormalFieldActor> CollectTargets(DBoardManager board, DSkillRange range) => CreateTargetChaser(board, range).Chase();

    public static List<DSkillInvokeRangeInfo> CollectInvokeRangeFields(DBoardManager board, List<DNormalFieldActor> targets,
        List<DSkillRangeUnit> invokeUnits) => targets.ConvertAll(target => new DSkillInvokeRangeInfo(board, target, invokeUnits));

    public List<DSkillRangeField> GetSkillRange() =>
        [.. _invokeInfos.SelectMany(info => info.GetInvokeRangeFields()).Distinct(DSkillRangeFieldComparer.Instance)];

    public void SetInvokeRange() => InvokeRange = GetInvokeRange();

    protected virtual List<DSkillRangeField> GetInvokeRange() => SkillRange;

    public abstract void Invoke();

    public void StartInvokeSkill()
    {
        IsPlaying = true;
        if (!Keeper.IsPlayDirection) Keeper.PlayDirection(_inGameController.InGameUI, _skillDescriptor);
        IsValidKeeper = true;
    }

    public void Update(float deltaTime) => Keeper.Update(deltaTime);

    public void Dispose()
    {
        Keeper.StopDirection();
        Keeper.Reset();
        (_targets, _invokeInfos, SkillRange, InvokeRange) = ([], [], [], []);
        (IsAlreadySetInvokeRange, IsValidKeeper, IsDisposed) = (false, false, true);
    }

    /// <summary>The row's own selector, set up for this use: all skills that name the row share it.</summary>
    public static DSkillRangeColorSelector CreateColorSelector(DBoardManager board, DBlockColorSelectionDescriptor colorSelectionRow)
    {
        var selector = colorSelectionRow.ColorSelector;
        selector.Initialize(board, colorSelectionRow.ColorPickNum);
        return selector;
    }

    // Helpers for the kinds.

    /// <summary>Plays a change of the board across frames. <see cref="IsPlaying"/> is cleared even if it throws.</summary>
    protected void ChangeBoard(IEnumerator<Wait> change)
    {
        StartInvokeSkill();
        _inGameController.SkillSystem.InvokeSkill(Play());

        IEnumerator<Wait> Play()
        {
            try { yield return Wait.For(change); }
            finally { IsPlaying = false; }
        }
    }

    /// <summary>Goes through the invoke range: all fields of one order at once, with the row's delay after each order.</summary>
    protected Wait InOrder(Action<DNormalFieldActor> act)
    {
        return Wait.For(Play());

        IEnumerator<Wait> Play()
        {
            foreach (var group in InvokeRange.GroupBy(range => range.Order).OrderBy(group => group.Key))
            {
                foreach (var range in group) act(range.Field);
                yield return Wait.Seconds(_skillDescriptor.OrderDelay);
            }
        }
    }

    protected DSkillRangeColorSelector ColorSelector(int colorSelectionId) =>
        CreateColorSelector(BoardManager, GameData.BlockDescriptorManager.GetBlockColorSelection(colorSelectionId));

    /// <summary>The fields of the range whose block matches <paramref name="fits"/> and has one of the selection's colours.</summary>
    protected List<DSkillRangeField> BlocksInRange(Predicate<DBlockActor> fits, int colorSelectionId) =>
        ColorSelector(colorSelectionId).Select(SkillRange.FindAll(range => range.Field.Block is { } block && fits(block)));

    /// <summary>Up to <paramref name="count"/> different fields, in random order.</summary>
    protected static List<DSkillRangeField> PickFields(List<DSkillRangeField> fields, int count) =>
        [.. DCollectionUtil.GetRandomElements(fields.DistinctBy(range => range.Field), count)];

    protected void Lift(DBlockActor block) => block.SetSortingOrder(block.InitSortingOrder + AddSortingOrder);

    internal static DEffectEmitter? PlayEffect(string name, Vector3 position, int sortingOrder, Action? onComplete = null) =>
        DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect, name, position, false, onComplete, sortingOrder);
}
