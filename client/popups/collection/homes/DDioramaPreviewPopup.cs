/*
 * Displays a toy's home full screen through a snapshot controller, and can play the scene in which
 * the home grows by one step. SetupPreview is the entry: it ends a running scene, gets the
 * controller and stage, and hands over to SetupByType for texts and layers. For StepUp that starts
 * a routine which fades the curtain, plays the magic, raises the stage by a step and then shows
 * the description. The toy passed in must already have its new step, because the scene begins from
 * curStep - 1. Dispose stops the scene and releases the controller.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public enum DioramaPreviewPopupType { OK, StepUp }

/// <summary>The effects of a step-up, and how many seconds its parts take.</summary>
public sealed class DioramaStepUpDirectionFactor
{
    public string StepUpMainEffectName = "Effect_Diorama_StepUp", StepUpLightEffectName = "Effect_Diorama_StepUp_Light";
    /// <summary>
    /// With these values the new objects start to appear 1 + 3.9 = 4.9 seconds into the scene.
    /// </summary>
    public float CurtainFadeDuration = 1, MagicStoneDirectDuration = 3.9f, AppearNewObjectDuration = 4.3f;
}

/// <summary>A full-screen view of a home, either to look at and touch, or to watch it grow by the step just built.</summary>
public sealed class DDioramaPreviewPopup : DPopupBase, IPointerDown
{
    public static readonly PopupAddress<DDioramaPreviewPopup> Address = new("DioramaPreviewPopup");

    public const int DioramaTextureSize = 1024;
    // From back to front, above the popup's own order.
    private const int LightOrder = 1, PreviewOrder = 2, MagicOrder = 3, ElementOrder = 4, DescriptionOrder = 5, CurtainOrder = 6;
    /// <summary>Interface points for each world unit of the main effect.</summary>
    private const float MagicScale = 70;

    /// <summary>
    /// Two fields differ only in the case of one letter: _descriptionlayer is switched on and off,
    /// while _descriptionLayer gets the sorting order.
    /// </summary>
    [Wired] private GameObject _descriptionlayer = null!, _descriptionLayer = null!, _elementAnimHolder = null!;
    [Wired] private RawImage _preview = null!;
    [Wired] private Button _okBtn = null!;
    [Wired] private Image _blindCurtain = null!, _element = null!;
    [Wired] private Label _contratulationText = null!, _dioramaNameText = null!, _dioramaThemeText = null!;
    [Wired] private Label _commetText = null!, _stepProgressText = null!;
    [Wired] private DStepGauge _stepGauge = null!;
    [Wired] private Animator _openAnimator = null!;

    private readonly HeldEffects _effects = new();
    /// <summary>
    /// Created at the first setup and reused by later ones until Dispose; null means that nothing
    /// has been set up.
    /// </summary>
    private SnapShotController? _snapShotController;
    private DDioramaStage? _stage;
    /// <summary>
    /// Held so that EndDirection can stop the fade together with the routine that waits for it.
    /// </summary>
    private Tween _curtainFade;

    public DioramaStepUpDirectionFactor DirectionFactor { get; } = new();

    public override bool IsCompacted() => true;

    protected override void OnAwake() => _okBtn.OnClickAddListener(OnOK);

    public void OnOK() => CloseWithSoundCancel();

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        ShowTopBar(false);
        DSortingOrderComponent.AddSortingOrder(_preview.GameObject, order, PreviewOrder);
        DSortingOrderComponent.AddSortingOrder(_elementAnimHolder, order, ElementOrder);
        DSortingOrderComponent.AddSortingOrder(_descriptionLayer, order, DescriptionOrder);
        DSortingOrderComponent.AddSortingOrder(_blindCurtain.GameObject, order, CurtainOrder);
    }

    public void SetupPreview(Character character, DioramaPreviewPopupType type)
    {
        // The routine reads _stage anew after its waits, so an old one left running would act on
        // the stage that is set below.
        EndDirection();
        _snapShotController ??= DApplicationVorna.At<DSnapShotManager>().GetController();
        _stage = DioramaWindow.Show(_preview, _snapShotController, character, DioramaTextureSize, type == DioramaPreviewPopupType.OK);
        SetupByType(character, type);
    }

    public void SetupByType(Character character, DioramaPreviewPopupType type)
    {
        var (home, row) = (character.diorama, GameData.CharacterDescriptorManager.Get(character.id));
        _stepGauge.FillStep(home.curStep, home.maxStep, false);
        _stepProgressText.Text = $"{home.curStep}/{home.maxStep}";
        DUIUtil.BindText(_dioramaNameText, row.NameKey);
        DUIUtil.BindText(_dioramaThemeText, row.ThemeKey);

        bool grows = type == DioramaPreviewPopupType.StepUp;
        // For a step-up the description stays hidden here, and StepUpDirection turns it on at its
        // end.
        _descriptionlayer.SetActive(!grows);
        _contratulationText.GameObject.SetActive(grows);
        _commetText.GameObject.SetActive(grows);
        _blindCurtain.GameObject.SetActive(grows);
        _elementAnimHolder.SetActive(false);
        if (grows) StepUpView(home);
    }

    /// <summary>
    /// Sets the scene behind the opaque curtain. If the toy has just reached step 3, the stage is
    /// put back to step 2, and the routine raises it to 3 later.
    /// </summary>
    private void StepUpView(Diorama home)
    {
        // An earlier run leaves the curtain at alpha 0, so it has to be made opaque again before
        // the fade.
        DUIUtil.SetAlpha(_blindCurtain, 1);
        _stage?.SetStep(home.curStep - 1, true, true);
        _stage?.StopAnimation(true);
        _contratulationText.Text = StringDescriptor.GetString(
            home.IsMaxStep() ? "Manage_DioramaStepUp_Title_Congratulation" : "Manage_DioramaStepUp_PopUp_StepUp");
        _commetText.Text = home.IsMaxStep()
            ? StringDescriptor.GetString("Manage_DioramaStepUp_Desc_StepUpResult2")
            : StringDescriptor.GetString("Manage_DioramaStepUp_Desc_StepUpResult1", home.curStep);
        StartRoutine(StepUpDirection(home));
    }

    private IEnumerator<Wait> StepUpDirection(Diorama home)
    {
        yield return Wait.For(_curtainFade = _blindCurtain.FadeTo(0, DirectionFactor.CurtainFadeDuration));
        _blindCurtain.GameObject.SetActive(false);

        DSoundPlayer.PlaySound("SFX_UI_DioStepUp_Magic");
        // The effect follows the size of the land: a scale of 0.5 gives 70 * 0.5 = 35. Without a
        // stage the scale counts as 1.
        float landScale = _stage.Alive()?.AppliedLandScale ?? 1;
        var magic = _effects.Play(DirectionFactor.StepUpMainEffectName, _preview.Transform.Parent!, CanvasSortingOrder + MagicOrder);
        magic?.Transform.LocalScale = new Vector3(MagicScale * landScale);
        // Puts the element's picture on the glow of the effect. If the effect or its glow is
        // missing, the holder stays where it is.
        if (magic?.Transform.Find("Glow") is { } glow) _elementAnimHolder.Transform.Position = glow.Position;
        DUIUtil.SetLargeIcon(_element, home.ElementDescriptor.ItemIcon);
        _elementAnimHolder.SetActive(true);
        yield return Wait.Seconds(DirectionFactor.MagicStoneDirectDuration);

        _elementAnimHolder.SetActive(false);
        // The stage may have gone during the waits, so it is checked again. Without it the growth
        // is skipped, but the description and the gauge still follow.
        if (_stage.Alive() is { } stage)
        {
            stage.SetStep(home.curStep, true, true);
            yield return Wait.For(stage.PlayAppearNewEnvObject(DirectionFactor.AppearNewObjectDuration, null));
            // Of the Spine objects, those whose level equals the new step get the event; objects
            // of earlier steps are left alone.
            foreach (var thing in stage.EnvObjects.OfType<DDioramaSpineEnvObject>())
                if (thing.Level == home.curStep) thing.ReceiveEvent();
        }

        // LightOrder is below PreviewOrder, so this effect lies behind the picture of the home,
        // while the magic lies in front of it.
        _effects.Play(DirectionFactor.StepUpLightEffectName, _preview.Transform.Parent!, CanvasSortingOrder + LightOrder)
            ?.Transform.LocalScale = new Vector3(landScale);
        _descriptionlayer.SetActive(true);
        _openAnimator.Play("ui_stepup_title");
        _stepGauge.FillStep(home.curStep, home.maxStep, true);
        DSoundPlayer.PlaySound("SFX_UI_Popup_DioStepUp");
    }

    public void OnPointerDown(PointerEvent e)
    {
        var window = (RectTransform)_preview.Transform;
        var point = window.ScreenToLocal(e.PressPosition);
        if (!window.Rect.Contains(point) || _snapShotController?.Cam is not { } camera) return;
        // The local point is measured from the pivot, so dividing by the size and adding the pivot
        // gives a share of the window from 0 to 1. In a window 800 wide with pivot 0.5, x = 200
        // becomes 200 / 800 + 0.5 = 0.75, which the camera turns into a place in the world.
        _stage.Alive()?.SendTouchEventToCharacter(camera.ViewportToWorld(point / window.Size + window.Pivot));
    }

    public override void Dispose()
    {
        base.Dispose();
        EndDirection();
        // The fields are cleared below, so a repeated call ends here and doesn't touch the top bar
        // again.
        if (_snapShotController == null) return;
        _snapShotController.Alive()?.Dispose();
        (_snapShotController, _stage) = (null, null);
        ShowTopBar(true);
    }

    private void EndDirection()
    {
        StopRoutines();
        _curtainFade.Stop();
        _effects.ReturnAll();
    }

    private static void ShowTopBar(bool show)
    {
        if (DCommonUI.Instatiated) DCommonUI.Instance?.SetActiveTopUI(show);
    }
}
