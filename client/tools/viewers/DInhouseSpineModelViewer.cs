/*
 * Creates the skeleton of the chosen toy under a holder and loops one of its animations. Once the
 * skeletons are loaded, Initialize connects the controls and SetupTheme shows the first toy. Each
 * later choice goes through LoadModel, which replaces Model and the list of animations, while the
 * animation dropdown only calls PlayChosen. OnFrame reads the keys: 1 and 2 set the direction, 3
 * shows the setup pose.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Shows a toy alone, in any of its animations, facing left or right.</summary>
public sealed class DInhouseSpineModelViewer : InhouseViewer
{
    public const string InitAnimName = "idle_0";

    [Wired] private Transform _characterHolder = null!;
    [Wired] private Dropdown _animationDropdown = null!;

    public DSpineObject? Model { get; private set; }

    protected override void OnStarted() => StartRoutine(InitializeResourcesAsync());

    public IEnumerator<Wait> InitializeResourcesAsync() => ToolAssets.Load([EDAssetBundle.CharacterSkeletonData], Initialize);

    public void Initialize()
    {
        _changeSceneBtn.OnClickAddListener(GotoDioramaViewer);
        _animationDropdown.Changed += _ => PlayChosen();
        SetupTheme();
    }

    /// <summary>The model stays until a toy is chosen.</summary>
    public override void SelectTheme(int index) => RefreshCharacterInfos(CharactersOf(index));

    protected override void ShowCharacter(int index) => SelectChearacter(index);

    public void SelectChearacter(int index)
    {
        LoadModel(_characterInfos[index]);
        Cache.CurrentCharacterID = _characterInfos[index].Id;
    }

    public void LoadModel(DCharacterDescriptor character)
    {
        Clear();
        var skeleton = DSpineUtil.GetCharacterSkeletonDataAsset(character.ResourceId);
        Model = DSpineUtil.CreateSpineObjectBySkeletonAsset(_characterHolder, skeleton, character.ResourceId);
        RefreshClips(Model);
        // Needs the options that RefreshClips has just set. It is silent so that the animation is
        // started once, by the call below.
        _animationDropdown.SetSilently(InitAnimName);
        PlayChosen();
    }

    /// <summary>
    /// A model without skeleton data gets an empty list instead of the former toy's animations.
    /// </summary>
    public void RefreshClips(DSpineObject model) =>
        _animationDropdown.SetOptions(model.SkeletonDataAsset?.Animations.Select(animation => animation.Name) ?? []);

    public void Clear()
    {
        // The children are copied to an array first, because destroying them changes the
        // collection being walked.
        foreach (var child in _characterHolder.Children.ToArray()) child.GameObject.DestroyNow();
        Model = null;
    }

    public void GotoDioramaViewer() => Scenes.Load(ToolScene.DioramaViewer);

    private void PlayChosen() => Model?.SetAnimation(_animationDropdown.Chosen, loop: true);

    protected override void OnFrame()
    {
        if (Model == null) return;
        if (Input.IsPressed(Key.D1)) Model.SetFlipX(false, false);
        if (Input.IsPressed(Key.D2)) Model.SetFlipX(true, false);
        if (!Input.IsPressed(Key.D3)) return;
        Model.ClearTrack(0);   // or the animation would write over the pose before it is seen
        Model.SetToSetupPose();
        // Nothing plays in the setup pose, so the dropdown must not go on naming an animation.
        _animationDropdown.ClearChoice();
    }
}
