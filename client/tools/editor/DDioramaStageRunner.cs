/*
 * Plays the home held by DDioramaStageInfoCache, or a sample when that cache isn't initialized,
 * with a toy in it. OnCreated hooks quitting and starts loading the assets; Initialize then builds
 * the stage, completes its marks, shows the grid, selects a step and adds the toy. After that,
 * buttons and digit keys change the step through SelectLevel, and the model list changes the toy
 * through PutCharacter. Stage stays null until Initialize has built it, so the frame methods
 * return early before that.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Runs a toy in the home from the editor, or in a sample home, at any of its steps.</summary>
public sealed class DDioramaStageRunner : Component
{
    public const string DefaultCharacterAssetName = "Nubo", DefaultStagePath = "Dio_Nubo";
    private const string DefaultBehavior = "Dio_Behavior_Slide", SampleStage = "Etc/Tools/SampleStage", StageSuffix = "_stage";
    /// <summary>The key A fires this event on this object's animation.</summary>
    private const string TestedThing = "gutter", TestedEvent = "emit_effect";
    private static readonly Color CharacterColor = new(0, 1, 0);

    /// <summary>How far the grid is lifted for each level that a digit chooses.</summary>
    public float OffsetSize = 0.5f;

    [Wired] private Toggle _gridSwitch = null!;
    [Wired] private Transform _levelBtnsRoot = null!;
    [Wired] private NameList _modelView = null!;
    [Wired] private Button _loadModelBtn = null!, _backBtn = null!;
    [Wired] private FilePicker _filePicker = null!;

    private DGridViewer _gridViewer = null!;
    private LevelButtons _levelBtns = null!;
    private string _cachedBehaviorName = "";

    public DDioramaStage? Stage { get; private set; }

    protected override void OnCreated()
    {
        _backBtn.OnClickAddListener(OnClickGotoBack);
        Loop.MayQuit = MayQuit;
        StartRoutine(ToolAssets.Load(ToolAssets.OfHomes, Initialize));
    }

    /// <summary>
    /// The hook is static and would outlive this component, so it is taken back here.
    /// </summary>
    protected override void OnDestroyed() => Loop.MayQuit = null;

    /// <summary>
    /// Compares the cached home, in the text form that StageFile makes for comparing, with the kept
    /// one. On a difference it refuses to quit and hands Loop.Quit to the file picker's
    /// confirmation as the way to go on.
    /// </summary>
    private bool MayQuit()
    {
        var cache = DApplicationVorna.At<DDioramaStageInfoCache>();
        bool hasChanges = cache.Initialized && StageFile.TextToCompare(cache.StageData) != cache.KeptStage;
        if (!hasChanges) return true;
        _filePicker.ConfirmDropping(Loop.Quit);
        return false;
    }

    public void OnClickGotoBack() => Scenes.Load(ToolScene.StageEditor);

    private void Initialize()
    {
        var cache = DApplicationVorna.At<DDioramaStageInfoCache>();
        if (!cache.Initialized) cache.PlayLevel = DDioramaStage.MaxStep;
        var plan = cache.Initialized ? cache.StageData : JSON.FromJson<DioramaStageData>(Resources.Load<TextAsset>(SampleStage)!.Text);
        Stage = DDioramaStage.Create("runnerTemp", plan, true, DDioramaStage.MaxStep);
        if (Stage == null) return;
        string name = cache.StageName;
        // The table is searched without the suffix: "Dio_Nubo_stage" becomes "Dio_Nubo".
        if (name.EndsWith(StageSuffix, StringComparison.Ordinal)) name = name[..^StageSuffix.Length];
        var home = Stage.DescriptData = GameData.DioramaDescriptorManager.GetDioramaData(name);
        // Without a table row, the last step is the highest one with a start node, or 0 if there
        // is none.
        ContinueLastStep(Stage, home?.MaxLevel ?? Stage.StartNodes.Keys.DefaultIfEmpty().Max());
        ShowGrid(Stage);

        _levelBtns = new(_levelBtnsRoot, SelectLevel);
        // PlayLevel counts from 1 and the buttons from 0. With 5 buttons, a level of 9 is clamped
        // to 5 and selects index 4, which SelectLevel turns back into step 5.
        SelectLevel(Math.Clamp(cache.PlayLevel, 1, _levelBtns.Count) - 1);

        _modelView.SetItems(GameData.CharacterDescriptorManager.Values().Select(toy => new NamedItem(toy.ResourceId, toy.ThumbnailFace)));
        _loadModelBtn.OnClickAddListener(() =>
        {
            if (_modelView.SelectedItem is { } chosen) PutCharacter(chosen.Name, "");
        });

        if (home?.CharacterDescriptor is { ResourceId: not "" } owner) PutCharacter(owner.ResourceId, home.Behavior);
        else PutCharacter(DefaultCharacterAssetName, DefaultBehavior);
    }

    // Most homes have fewer steps than there are buttons. Without this, the toy would start the extra steps stuck in the grid's corner.
    // A mark that is missing in one of the home's own steps stays missing, so that the designer sees it.
    private static void ContinueLastStep(DDioramaStage stage, int last)
    {
        // If last is 3, step 4 and those after it take over the marks of step 3. TryAdd leaves a
        // mark that such a step already has.
        for (int step = last + 1; step <= DDioramaStage.MaxStep; step++)
        {
            if (stage.StartNodes.TryGetValue(last, out var start)) stage.StartNodes.TryAdd(step, start);
            if (stage.CandidateNodes.TryGetValue(last, out var candidates)) stage.CandidateNodes.TryAdd(step, candidates);
        }
    }

    private void ShowGrid(DDioramaStage stage)
    {
        var camera = Camera.Main!;
        camera.LookAt(stage);
        foreach (var thing in stage.EnvObjects) DGridViewer.DrawOverCells(thing.GameObject);
        _gridViewer = DGridViewer.Create(stage.Transform);
        _gridViewer.Initialize(stage.Grid, camera);
        // Changed reports later switches only, so the present state is applied by hand first.
        _gridViewer.GameObject.SetActive(_gridSwitch.IsOn);
        _gridSwitch.Changed += _gridViewer.GameObject.SetActive;
    }

    /// <summary>Replaces the current toy. An empty behaviour name keeps the last one.</summary>
    private void PutCharacter(string resourceId, string behaviorName)
    {
        if (behaviorName != "") _cachedBehaviorName = behaviorName;
        string home = Stage!.DescriptData?.ResourceID ?? DefaultStagePath;
        // The remembered behaviour is looked up under the current home first; a home that lacks it
        // gets the default one.
        var behavior = ResourceSystem.GetBehaviorAssetResource(home, _cachedBehaviorName)
            ?? ResourceSystem.GetBehaviorAssetResource(DefaultStagePath, DefaultBehavior);
        Stage.AddCharacter(GameData.CharacterDescriptorManager.GetByResourceId(resourceId)!, behavior);
        if (Stage.CharacterCtrl is { } character) DGridViewer.DrawOverCells(character.GameObject);
    }

    private void SelectLevel(int index)
    {
        _levelBtns.Mark(index);
        Stage!.SetStep(index + 1, true, true);
    }

    protected override void OnFrame()
    {
        if (Stage == null) return;
        if (Input.IsPressed(Key.D0)) Stage.SetStep(0, true, true);
        if (LevelButtons.PressedDigit is { } digit)
        {
            // With an OffsetSize of 0.5, digit 3 lifts the grid by 0.5 * 2 = 1 and digit 1 puts it
            // back to 0. The lift follows the digit even where ShiftedPosition chooses another
            // step.
            _gridViewer.Holder.LocalPosition = new Vector3(0, OffsetSize * (digit - 1), 0);
            SelectLevel(LevelButtons.ShiftedPosition ?? digit - 1);
        }
        // In a home without this object, or without an animation on it, the key does nothing.
        if (Input.IsPressed(Key.A)) Stage.GameObject.Find(TestedThing)?.Get<DSpineObject>()?.SpineAnimationState?.Fire(0, TestedEvent);
    }

    protected override void OnLateFrame()
    {
        if (Stage?.CharacterCtrl is not { } character) return;
        // Candidates are painted first, so that the toy's colour wins when it stands on one.
        _gridViewer.MarkCandidates(Stage);
        if (character.CurrentNode is { } node) _gridViewer.ChangeSubVisualNodeColor(node, CharacterColor);
    }
}
