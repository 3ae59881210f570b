/*
 * Builds the home of the chosen toy, has the snapshot controller draw it into a texture and shows
 * that texture in a preview image. Once the assets are loaded, Initialize connects the controls
 * and SetupTheme makes the first choice. Later choices come from the dropdowns or the key 1 and
 * end in CreateDioramaRenderTargetControl. It sets Stage and _renderCam together, and the step
 * dropdown and touches then act on them.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows any toy's home at any step, built, drawn into a texture and touched as in the game.</summary>
public sealed class DInhouseDioramaViewer : InhouseViewer, IPointerDown
{
    private const int TextureSize = 1024;
    /// <summary>What the key 1 builds.</summary>
    private const int TestDiorama = 1, TestCharacter = 1001;

    [Wired] private Dropdown _levelDropdown = null!;
    [Wired] private RawImage _preview = null!;

    private BoxCollider? _collider;
    private Camera? _renderCam;
    private SnapShotController? _snapshotCtrl;

    public DDioramaStage? Stage { get; private set; }

    protected override void OnStarted() => StartRoutine(InitializeAsync());

    public IEnumerator<Wait> InitializeAsync() => ToolAssets.Load([.. ToolAssets.OfHomes, EDAssetBundle.DioramaStageInfo], Initialize);

    public void Initialize()
    {
        _changeSceneBtn.OnClickAddListener(GoToCharacterViewerScene);
        // Positions count from 0 and steps from 1, so the first option selects step 1.
        _levelDropdown.Changed += position => SelectLevel(position + 1);
        _collider = _preview.Get<BoxCollider>();
        OptionData.LanguageType = EDLanguageType.EN;
        SetupTheme();
    }

    /// <summary>Chooses the toy at the same position as the theme, or the theme's last toy.</summary>
    public override void SelectTheme(int index)
    {
        RefreshCharacterInfos(CharactersOf(index));
        // Not set silently, because Changed has to reach ShowCharacter for the home to be built.
        // RefreshCharacterInfos has just cleared the choice, so position 0 is a change as well.
        _characterDropdown.Value = index;
    }

    protected override void ShowCharacter(int index) => SelectCharacter(index);

    public void SelectCharacter(int index) =>
        CreateDioramaRenderTargetControl(_characterInfos[index].DioramaId, 0, _characterInfos[index].Id);

    /// <param name="level">Not used: a home opens at its last step.</param>
    public void CreateDioramaRenderTargetControl(int dioramaId, int level, int characterId)
    {
        var homes = GameData.DioramaDescriptorManager;
        var home = homes.GetDioramaData(dioramaId);
        // If no stage is made, this method leaves Stage, the preview, the step list and the cached
        // toy as they were.
        if (DDioramaStage.CreateDiorama(characterId, home.Id, home.MaxLevel, home.CharacterDescriptor!, homes) is not { } stage)
            return;
        RegistRenderTargetControl(stage);
        // Has to follow RegistRenderTargetControl, which sets Stage. SelectLevel works on that
        // property and not on this argument, so in the other order it would step the former home,
        // or none.
        RefreshDioramaStep(stage);
        Cache.CurrentCharacterID = characterId;
    }

    /// <summary>The home that was shown before is destroyed.</summary>
    public void RegistRenderTargetControl(DDioramaStage stage)
    {
        _snapshotCtrl ??= DApplicationVorna.At<DSnapShotManager>().GetController();
        _snapshotCtrl.ChangeTextureSize(TextureSize, TextureSize);
        var texture = _snapshotCtrl.RenderTarget(stage.GameObject, Vector3.UnitZ, DDioramaStage.GetRenderTexureLayerMask(), false)!;
        stage.FitInto(_snapshotCtrl.Cam!);
        SetPreviewTexture(_snapshotCtrl.Cam!, stage, texture);
    }

    public void SetPreviewTexture(Camera camera, DDioramaStage stage, RenderTexture texture)
    {
        (_renderCam, Stage, _preview.Texture) = (camera, stage, texture.Texture);
        _preview.GameObject.SetActive(true);
    }

    public void RefreshDioramaStep(DDioramaStage stage)
    {
        int last = stage.DescriptData!.MaxLevel;
        _levelDropdown.SetOptions(Enumerable.Range(1, last).Select(level => $"{level}"));
        // With a MaxLevel of 5 the options are 1 to 5 and the position is 4. It is set silently
        // because the next line already selects step 5, which would otherwise be set twice.
        _levelDropdown.SetSilently(last - 1);
        SelectLevel(last);
    }

    public void SelectLevel(int level) => Stage?.SetStep(level, true, true);

    public void GoToCharacterViewerScene()
    {
        // Cleared before the snapshot manager is disposed, so that touches, step changes and the
        // key 1 do nothing from here on.
        Stage = null;
        DApplicationVorna.At<DSnapShotManager>().Dispose();
        Scenes.Load(ToolScene.CharacterViewer);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (Stage == null || _renderCam == null || _collider == null) return;
        var point = ((RectTransform)_preview.Transform).ScreenToLocal(e.PressPosition);
        if (!_preview.Rect.Contains(point)) return;
        // Turns a point measured from the middle of the preview into shares of the camera's view.
        // With a collider 400 wide, x = -200 gives 0, x = 0 gives 0.5 and x = 200 gives 1. The
        // clamp keeps the share in range if the rectangle reaches beyond the collider.
        var share = Vector2.Clamp(point / _collider.Size + new Vector2(0.5f), Vector2.Zero, Vector2.One);
        Stage.SendTouchEventToCharacter(_renderCam.ViewportToWorld(share));
    }

    protected override void OnFrame()
    {
        if (Stage == null || !Input.IsPressed(Key.D1)) return;
        CreateDioramaRenderTargetControl(TestDiorama, 0, TestCharacter);
        _characterDropdown.ClearChoice();   // or it would still name the toy that was shown before
    }
}
