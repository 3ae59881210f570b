using System.Numerics;
using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Plays the cut-in of a skill. The stage is paused from its first tack until the last has ended and the skill, which one of them
/// fires, has changed the board.
/// </summary>
public sealed class DSkillSceneSystem : Component, IInGameComponent
{
    public const string BundleEnding = "_ingame";

    [Wired] private DSkillSceneTargetBG _targetBG = null!;
    [Wired] private SpriteRenderer _dustyBlockShine = null!;

    // By the scene's name; null for one that couldn't be read, which isn't tried again.
    private readonly Dictionary<string, DSkillScenePack?> _packs = [];
    private readonly List<DTimeLineSpine> _timelineSpineList = [];
    private Queue<DSkillCombinerPickResult> _skillCombinePickResults = [];
    private ICaster _combineSkillCaster = null!;
    private DSkillScenePack? _curPack;
    private DSkill? _skill;
    private bool _isLoad;

    public DInGameController InGameController { get; private set; } = null!;
    public DSkillSceneTargetBG TargetBG => _targetBG;
    public SpriteRenderer DustyBlockShine => _dustyBlockShine;
    public DObjectPoolManager FieldSlicePoolManager { get; } = new();
    public DObjectPoolManager BlockShinePoolManager { get; } = new();

    private DSkillSystem SkillSystem => InGameController.SkillSystem;

    /// <summary>Tables write "null" where a skill has no scene or bundle.</summary>
    public static bool IsName(string? name) => name is not (null or "" or "null");

    /// <summary>The bundle with a character's cut-ins and their effects.</summary>
    public static string InGameName(string name) => name.EndsWith(BundleEnding, StringComparison.Ordinal) ? name : name + BundleEnding;

    public void Init(DInGameController controller)
    {
        InGameController = controller;
        FieldSlicePoolManager.Alloc<SpriteRenderer>(AssetManager.FieldSlice!, null);
        BlockShinePoolManager.Alloc<SpriteRenderer>(AssetManager.BlockShine!, null);
        if (Find.First<DSpineObjectPoolManager>() == null) new GameObject("SkillSceneSpinePool", Transform).Add<DSpineObjectPoolManager>();
    }

    public void Link(DInGameController controller) { }

    /// <summary>The effects of a cut-in would outlive a stage that is left in the middle of it.</summary>
    public void Dispose()
    {
        foreach (var tack in Tacks) tack.Effects.ReturnAll();
    }

    private IEnumerable<DSkillSceneTack> Tacks => _curPack?.TimeLines.SelectMany(line => line.TackList) ?? [];

    /// <summary>Reads a cut-in, and all that its tacks need.</summary>
    public IEnumerator<Wait> DoLoadData(string bundleName, string skillSceneName)
    {
        if (!IsName(bundleName) || !IsName(skillSceneName) || _packs.ContainsKey(skillSceneName))
            yield break;
        var file = ResourceSystem.GetTextResource(EDAssetBundle.InGameCharacter, skillSceneName, InGameName(bundleName));
        yield return Wait.For(DoLoadText(bundleName, skillSceneName, file?.Text));
    }

    /// <summary>Parses the text and stores it as the cut-in of that name.</summary>
    public IEnumerator<Wait> DoLoadText(string bundleName, string skillSceneName, string? text)
    {
        DSkillScenePack? pack = null;
        try
        {
            if (text == null) Log.Warning($"The bundle '{InGameName(bundleName)}' has no cut-in '{skillSceneName}'.");
            else pack = SkillSceneData.Parse(text).ConvertGameData(this, bundleName);
        }
        catch (JsonException error) { Log.Warning($"The cut-in '{skillSceneName}' can't be read: {error.Message}"); }

        _packs[skillSceneName] = pack;
        if (pack == null) yield break;
        pack.Id = skillSceneName;
        yield return Wait.For(pack.PreLoadData());
    }

    public bool IsPlaying() => _isLoad || _curPack?.IsPlay() == true;

    /// <summary>Ignored while another one plays.</summary>
    public void PlaySkillScene(DSkill skill)
    {
        if (!IsPlaying()) StartRoutine(Play(skill));
    }

    private IEnumerator<Wait> Play(DSkill skill)
    {
        _isLoad = true;
        try { yield return Wait.For(DoLoadData(skill.BundleName, skill.SkillSceneName)); }
        finally { _isLoad = false; }

        if (_packs.GetValueOrDefault(skill.SkillSceneName) is not { } pack)
        {
            SkillSystem.Fire(skill);
            while (_skillCombinePickResults.Count > 0) RegisterCombineSkill();
            yield break;
        }

        (_skill, _curPack) = (skill, pack);
        skill.IsPlayedSkillScene = true;
        InGameController.InGameUI?.SetPauseButton(false);
        InGameController.PauseForCutIn(true);
        pack.PlaySkillScene();
        DSoundPlayer.PlaySound("SFX_UI_Ingame_Skill");
    }

    protected override void OnFixedStep()
    {
        if (_curPack == null) return;
        _curPack.UpdateSkillScene(Clock.FixedDelta);
        if (_curPack.IsPlay()) return;

        _targetBG.GameObject.SetActive(false);
        InGameController.InGameUI?.ChangeSkin(InGameController.FactorManager.IsFever() ? InGameUISkin.Fever : InGameUISkin.Normal);
        if (SkillSystem.IsChangingBoard) return;

        _skill!.IsPlayedSkillScene = false;
        (_skill, _curPack) = (null, null);
        InGameController.PauseForCutIn(false);
        InGameController.InGameUI?.SetPauseButton(true);
    }

    /// <summary>Cuts the scene short, because its skill has nothing to act on.</summary>
    public void ForceEnd()
    {
        foreach (var tack in Tacks) tack.ForceEnd();
        _skill?.IsPlayedSkillScene = false;
        _skillCombinePickResults.Clear();
    }

    // Called by the tacks.

    public void SetSkillSceneBG(EDSkillSceneTackBGType bgType, bool active) => _targetBG.SetSkillSceneBG(bgType, active);

    /// <summary>Whether a later tack of that kind on the timeline keeps showing what this one shows.</summary>
    public bool IsRemainSameTypeByTimeLine(EDSkillSceneTackType tackType, int timelineId, int startFrame) =>
        Tacks.Any(tack => tack.TimeLineID == timelineId && tack.GetTackType() == tackType && tack.StartFrame > startFrame);

    /// <summary>
    /// Made once for each timeline and name, and hidden at first; null when there is no such skeleton. The caller places it.
    /// </summary>
    public DSpineObject? RentSpineSkeletonGraphic(int timelineId, EDAssetBundle kind, string bundleName, Vector3 position = default)
    {
        var known = _timelineSpineList.Find(entry => entry.Id == timelineId && entry.SkeletonGraphic.GameObject.Name == bundleName);
        if (known != null) return known.SkeletonGraphic;
        if (DSpineUtil.GetSkeletonDataAssetReNewal(kind, bundleName, bundleName) is not { } data)
        {
            Log.Warning($"A cut-in plays without the skeleton '{bundleName}', which doesn't exist.");
            return null;
        }
        var spine = DSpineUtil.CreateSpineObjectBySkeletonAsset(Transform, data, bundleName);
        spine.GameObject.SetActive(false);
        spine.GameObject.Name = bundleName;
        _timelineSpineList.Add(new(timelineId, spine));
        return spine;
    }

    public void CollectCombineSkills(IEnumerable<DSkillCombinerPickResult> pickResults, ICaster caster) =>
        (_skillCombinePickResults, _combineSkillCaster) = (new(pickResults), caster);

    /// <summary>Makes the combine skill's next pick the tacks' current skill, until it is fired.</summary>
    public void RegisterCombineSkill()
    {
        if (_skillCombinePickResults.TryDequeue(out var pick)) SkillSystem.RegisterSkill(pick.Id, _combineSkillCaster, true);
    }

    /// <summary>The queued pick, or else the scene's own skill. Other queued skills wait until the scene has ended.</summary>
    public DSkill? GetRegisterSkill() => SkillSystem.GetFirstReserveInvokeSkill() is { IsAlreadySetInvokeRange: true } pick ? pick : _skill;

    /// <summary>Whether the registered skill has this id (0 means any) and something to act on.</summary>
    public bool IsUseSkill(int skillId)
    {
        if (GetRegisterSkill() is not { } skill || (skillId != 0 && skillId != skill.Id))
            return false;
        if (skill.SkillType == Enum_Skill.COMBINE) return true;
        return skill.SkillRange.Count > 0 && (skill.IsInvokeRangeIndependent || skill.InvokeRange.Count > 0);
    }

    /// <summary>Fires the skill that <see cref="GetRegisterSkill"/> returned.</summary>
    public void UseSkill(DSkill skill)
    {
        if (skill == _skill) SkillSystem.Fire(skill);
        else SkillSystem.UseSkill();
    }
}
