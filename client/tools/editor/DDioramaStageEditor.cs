using System.Numerics;
using R3;
using SkiaSharp;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// The editor of homes: it owns the stage under edit and offers the panels their operations on it. Objects, ground and export
/// are in the other files of this class.
/// </summary>
public sealed partial class DDioramaStageEditor : Component
{
    public const string DefaultCharacterAssetName = "Nubo";
    public const float DRAG_SPEED = 10, ZOOM_SCALE_FACTOR = 0.3f;
    /// <summary>The camera's size at the largest and at the smallest zoom.</summary>
    public const float ZOOM_MAX_SIZE = 2, ZOOM_MIN_SIZE = 8;
    public const int StartStep = 0, LandStep = 1, LevelStep = 2;
    private const float MessageSeconds = 4, UsualFrameTime = 1f / 60;

    [Wired] private Camera _mainCam = null!;
    [Wired] private GameObject _subPanel = null!, _thirdPanel = null!;
    [Wired] private DEditorMainButtonPanel _mainButtonPanel = null!;
    [Wired] private DEditorLandLevelViewPanel _landLevelViewPanel = null!;
    [Wired] private DEditorLandSettingPanel _landSettingPanel = null!;
    [Wired] private DEditorGridSettingPanel _gridSettingPanel = null!;
    [Wired] private DEditorPickObjectPanel _pickObjectPanel = null!;
    [Wired] private DEditorPlacedObjectPanel _placedObjectPanel = null!;
    [Wired] private DEditorObjectPropertiesPanel _objectPropertiesPanel = null!;
    [Wired] private List<GameObject> _editSteps = [];

    private readonly Dictionary<string, ReplaceSlotColorData> _replaceSlotColors = [];
    private readonly Dictionary<string, ReplaceAttachmentData> _replaceAttachments = [];
    private DioramaStageData _stageData = new();
    private int _curEditStep;

    public DDioramaStage? Stage { get; private set; }
    public DGridViewer? GridViewer { get; private set; }
    /// <summary>Null until everything is loaded.</summary>
    public TouchObserver TouchObserver { get; private set; } = null!;
    /// <summary>The step of the home to which node marks and new objects belong.</summary>
    public int CurEditLevel { get; private set; }
    public Camera MainCamera => _mainCam;
    public DEditorLandLevelViewPanel LandLevelViewPanel => _landLevelViewPanel;

    /// <summary>Raised when a home was begun or loaded.</summary>
    public event Action? OnNewStage;
    public event Action? OnLoadStage;
    /// <summary>Raised just before the stage is destroyed, so that panels can clear their views of it.</summary>
    public event Action? OnRemoveStage;

    public static bool IsPointerOnPanel => Pointer.IsOnInterface(Input.Pointer);

    /// <summary>Shows a message for a few seconds.</summary>
    public static void ShowMessage(string message) => PopupManager.OpenToastMsg(message, duration: MessageSeconds);

    protected override void OnStarted() =>
        StartRoutine(ToolAssets.Load([EDAssetBundle.SpriteAtlasCommonUI, .. ToolAssets.OfHomes], Initialize));

    public void Initialize()
    {
        PrepareObjects();
        TouchObserver = GameObject.Add<TouchObserver>();
        TouchObserver.onDragAsObservable.Where(_ => !IsPointerOnPanel && Input.IsHeld(Key.Control)).Subscribe(Pan);
        TouchObserver.onClickAsObservable.Where(_ => !IsPointerOnPanel).Subscribe(OnClickedStage);

        _mainButtonPanel.Initialize(this);
        _landSettingPanel.Initialize(this);
        _gridSettingPanel.Initialize(this);
        _placedObjectPanel.Initialize(this);
        _objectPropertiesPanel.Initialize(this, _placedObjectPanel);
        _pickObjectPanel.Initialize(this, _placedObjectPanel);
        _landLevelViewPanel.Initialize(this, _placedObjectPanel);

        var cache = DApplicationVorna.At<DDioramaStageInfoCache>();
        if (cache.Initialized && LoadStage(cache.StageData)) _mainButtonPanel.ResumeFile();
        else ChangeEditStep(StartStep);
    }

    public void ChangeEditStep(int step)
    {
        _thirdPanel.SetActive(step > StartStep);
        GridViewer?.GameObject.SetActive(step > LandStep);
        if (step == _curEditStep) return;
        _editSteps[_curEditStep].SetActive(false);
        _editSteps[_curEditStep = step].SetActive(true);
    }

    public void ChangeEditLevel(int level) => CurEditLevel = level;

    /// <inheritdoc cref="DEditorMainButtonPanel.BeforeLosingChanges"/>
    public void BeforeLosingChanges(Action goOn) => _mainButtonPanel.BeforeLosingChanges(goOn);

    /// <summary>Shows a status text in the top bar.</summary>
    public void ShowStatus(string text) => _mainButtonPanel.ShowStatus(text);

    /// <summary>Shows the home frozen at the edit level, including newly placed objects.</summary>
    public void ShowEditLevel()
    {
        if (Stage == null) return;
        Stage.CollectEnvObjects(true);
        Stage.SetStep(CurEditLevel, true, false);
        Stage.SetAnimationTimeScale(0, 0);   // frozen, not cleared: the animations hide the parts of later steps
    }

    public void CreateStage(string stageName, DioramaStageData stageData) => ReplaceStage(stageName, stageData);

    /// <summary>Returns false if the plan can't be built; the current stage is then kept.</summary>
    public bool LoadStage(DioramaStageData stageData)
    {
        if (!ReplaceStage("editorDiorama", stageData)) return false;
        AttachGridViwer();
        OnLoadStage?.Invoke();
        return true;
    }

    private bool ReplaceStage(string name, DioramaStageData plan)
    {
        if (DDioramaStage.Create(name, plan, false, 0) is not { } stage) return false;
        RemoveStage();
        (Stage, _stageData) = (stage, stage.Data);
        foreach (var entry in plan.replaceSlotColors) _replaceSlotColors[entry.slotName] = entry;
        foreach (var entry in plan.replaceAttachmets) _replaceAttachments[entry.targetSlotName] = entry;
        foreach (var thing in PlacedEnvObjects) DGridViewer.DrawOverCells(thing.GameObject);
        _mainCam.LookAt(stage);
        OnNewStage?.Invoke();
        return true;
    }

    public void RemoveStage()
    {
        OnRemoveStage?.Invoke();
        DropMarks();
        DetachGridViwer();
        Stage?.GameObject.DestroyNow();
        Stage = null;
        _replaceSlotColors.Clear();
        _replaceAttachments.Clear();
    }

    public void AttachGridViwer()
    {
        DetachGridViwer();
        if (Stage == null) return;
        GridViewer = DGridViewer.Create(Stage.Transform);
        GridViewer.Initialize(Stage.Grid, _mainCam);
    }

    public void DetachGridViwer()
    {
        GridViewer?.GameObject.DestroyNow();
        GridViewer = null;
    }

    public void ChangeLandGrade(string gradeTag)
    {
        if (Stage == null) return;
        _stageData.landData.gradeTag = gradeTag;
        Stage.SetGrade(gradeTag);
        AlignEnvObjects();
        AttachGridViwer();
        _mainCam.LookAt(Stage);
    }

    public void OnChangeColor(string slotName, SKColor color)
    {
        if (Stage == null) return;
        Stage.ReplaceSlotColor(slotName, Color.From(color));
        _replaceSlotColors[slotName] = new() { slotName = slotName, color = DDioramaStageData.ConvertColor32ToColorData(color) };
    }

    public void ReplaceAttachment(string orgAttachmentSlotName, string targetSlotName, string atlasAssetName, string regionName)
    {
        if (Stage == null) return;
        Stage.ReplaceAttachment(orgAttachmentSlotName, targetSlotName, atlasAssetName, regionName);
        _replaceAttachments[targetSlotName] = new()
        {
            orgAttachmentSlotName = orgAttachmentSlotName,
            targetSlotName = targetSlotName,
            atlasAssetName = atlasAssetName,
            regionName = regionName,
        };
    }

    public Vector3 ConvertScreenToWorld(Vector2 screenPos) => _mainCam.ScreenToWorld(screenPos);

    /// <summary>The node nearest to a point of the screen; null without a stage.</summary>
    public DNode? NodeAt(Vector2 screenPos) => Stage?.Grid.GetClosestNodeByWorldPosition(ConvertScreenToWorld(screenPos).AsVector2());

    protected override void OnFrame()
    {
        if (IsPointerOnPanel) return;
        float wheel = Mouse.Axis(Mouse.ScrollWheel);
        if (Input.IsHeld(Key.Control) && wheel != 0)
            _mainCam.Size = Math.Clamp(_mainCam.Size + Math.Sign(wheel) * ZOOM_SCALE_FACTOR, ZOOM_MAX_SIZE, ZOOM_MIN_SIZE);
        if (Mouse.IsHeld(MouseButton.Middle) || Mouse.IsHeld(MouseButton.Right)) Pan(Mouse.Movement);
        if (NodeAt(Input.Pointer) is { } node) Hover(node);
    }

    // Uses a fixed frame time: with the real one, the same drag would move the view much further on a slow machine.
    private void Pan(Vector2 delta) => _mainCam.Transform.LocalPosition -= new Vector3(delta, 0) * DRAG_SPEED * UsualFrameTime;

    // Agreed names that nothing uses at present.
    public GameObject SubPanel => _subPanel;
    public GameObject ThirdPanel => _thirdPanel;
}
