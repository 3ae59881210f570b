using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Holds every skill from its cast until it is used up. The idle stage takes them one at a time: first those that fire once, then those
/// that are kept and fire again after each swipe.
/// </summary>
public sealed class DSkillSystem : Component, IInGameComponent, IInGameTimer
{
    private readonly List<DSkill> _skills = [], _keepSkills = [];
    private readonly Queue<DSkill> _keepSkillBuffer = [];
    private readonly Dictionary<string, DSkillInfoData> _skillInfoDataDict = [];

    // The skills fired last. One cut-in can fire several that overlap.
    private readonly List<DSkill> _activeSkills = [];

    private DInGameController _inGameController = null!;
    private DSkillProcessor _skillProcessor = null!;
    private DSkillSceneSystem? _skillSceneSystem;
    private bool _isPause;

    /// <summary>Whether a skill is changing the board.</summary>
    public bool IsChangingBoard => _activeSkills.Exists(static skill => skill.IsPlaying);

    /// <summary>Whether a skill will be used as soon as the stage is idle.</summary>
    public bool IsWaiting => _skills.Count > 0 || _keepSkillBuffer.Count > 0;

    public void Init(DInGameController controller) => _inGameController = controller;

    public void Link(DInGameController controller) => (_skillSceneSystem, _skillProcessor) = (controller.SkillSceneSystem, new(controller));

    /// <summary>Ends the skills that are still kept.</summary>
    public void Dispose()
    {
        foreach (var skill in _keepSkills) skill.Dispose();
        _keepSkills.Clear();
    }

    public void Pause() => _isPause = true;
    public void Resume() => _isPause = false;

    protected override void OnFrame()
    {
        if (_isPause) return;
        foreach (var skill in _keepSkills)
            if (skill.IsValidKeeper) skill.Update(Clock.Delta);
    }

    public DSkill? CreateSkill(int skillId, ICaster caster) => _skillProcessor.Create(skillId, caster);

    public void RegisterSkill(int skillId, ICaster caster, bool applyInvokeRange)
    {
        if (CreateSkill(skillId, caster) is { } skill) RegisterSkill(skill, applyInvokeRange);
    }

    /// <param name="skill">Its targets are chosen now.</param>
    /// <param name="applyInvokeRange">For the picks of a combine skill: their fields are chosen now too, and they go first.</param>
    public void RegisterSkill(DSkill skill, bool applyInvokeRange)
    {
        skill.SetRangeInfo();
        if (applyInvokeRange)
        {
            skill.SetInvokeRange();
            skill.IsAlreadySetInvokeRange = true;
        }

        if (skill.Keeper is not DSkillKeeper_Instant)
        {
            _keepSkills.Add(skill);
            _keepSkillBuffer.Enqueue(skill);
        }
        else if (applyInvokeRange) _skills.Insert(_skills.FindLastIndex(other => other.IsAlreadySetInvokeRange) + 1, skill);
        else _skills.Add(skill);
    }

    public DSkill? GetFirstReserveInvokeSkill() => _skills.Count > 0 ? _skills[0] : null;

    /// <summary>Takes the first instant skill out of the queue; null when there is none.</summary>
    public DSkill? GetValidInvokeSkill()
    {
        var skill = GetFirstReserveInvokeSkill();
        if (skill != null) _skills.RemoveAt(0);
        return skill;
    }

    /// <summary>Uses the next skill; false when none waits.</summary>
    public bool UseSkill()
    {
        if ((GetValidInvokeSkill() ?? TakeKeepSkill()) is not { } skill) return false;
        UseSkill(skill);
        return true;
    }

    private DSkill? TakeKeepSkill()
    {
        while (_keepSkillBuffer.TryDequeue(out var skill))
        {
            if (skill.IsDisposed) continue;
            skill.SetSkillRange();
            return skill;
        }
        return null;
    }

    /// <summary>Plays the skill's cut-in, which fires it; without one it fires at once.</summary>
    public void UseSkill(DSkill skill)
    {
        skill.Caster.PublishInGameLog(_inGameController, skill.Id);
        if (!skill.IsAlreadySetInvokeRange) Aim(skill);

        bool hasScene = DSkillSceneSystem.IsName(skill.SkillSceneName) && !skill.IsPlayedSkillScene && !skill.Keeper.IsPlayDirection;
        if (hasScene && _skillSceneSystem != null) _skillSceneSystem.PlaySkillScene(skill);
        else Fire(skill);
    }

    private static void Aim(DSkill skill)
    {
        skill.SetInvokeRange();
        if (skill.InvokeRange.Count > 0 || skill.Caster is DBlockActor) return;

        // The button was pressed in the middle of a swipe and the targets have gone since. That must not cost the player the trick.
        skill.SetSkillRange();
        skill.SetInvokeRange();
    }

    /// <summary>Plays the skill's sound and starts its change of the board, without a cut-in.</summary>
    public void Fire(DSkill skill)
    {
        _activeSkills.RemoveAll(other => !other.IsPlaying);
        _activeSkills.Add(skill);
        if (skill.SkillSound is { } sound) DSoundPlayer.PlaySound(sound);
        skill.Invoke();
    }

    public bool IsPlaying() => IsChangingBoard || _skillSceneSystem?.IsPlaying() == true;

    /// <summary>Whether the skill is queued, playing or kept.</summary>
    public bool Holds(DSkill skill) =>
        skill.IsPlaying || skill.IsPlayedSkillScene || _skills.Contains(skill) || _keepSkills.Contains(skill);

    public void InvokeSkill(IEnumerator<Wait> routine) => StartRoutine(routine);

    public bool IsExistKeepSkill() => _keepSkills.Count > 0;

    public bool IsEmptyKeepSkillBuffer() => _keepSkillBuffer.Count == 0;

    /// <summary>Queues each kept skill to fire once more.</summary>
    public void BufferingKeepSkill()
    {
        foreach (var skill in _keepSkills) _keepSkillBuffer.Enqueue(skill);
    }

    public void DecreaseKeepSkill()
    {
        foreach (var skill in _keepSkills) skill.Keeper.Decrease();
    }

    /// <summary>Ends the kept skills whose time or swipes have run out.</summary>
    public void CleanKeepSkill()
    {
        foreach (var skill in _keepSkills)
            if (skill.Keeper.IsExpire) skill.Dispose();
        _keepSkills.RemoveAll(static skill => skill.IsDisposed);
    }

    /// <summary>
    /// Each file is read once in a stage. A missing or broken one gives an empty range, so skills that need no fields still work.
    /// </summary>
    public DSkillInfoData ImportSkillInfoData(DSkillDescriptor skillRow)
    {
        string name = skillRow.RangeInfo ?? "";
        if (!_skillInfoDataDict.TryGetValue(name, out var data)) _skillInfoDataDict.Add(name, data = Read(skillRow));
        return data;
    }

    private static DSkillInfoData Read(DSkillDescriptor row)
    {
        try
        {
            if (DSkillInfoUtil.Load(row) is { } record) return DSkillInfoUtil.Import(record);
            Log.Warning($"The skill {row.Id} has no range file '{row.RangeInfo}'.");
        }
        catch (JsonException error) { Log.Warning($"The range file '{row.RangeInfo}' can't be read: {error.Message}"); }
        return new();
    }
}
