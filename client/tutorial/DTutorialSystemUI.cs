using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The layer over scenes and popups: a dim, a touch blocker, the toy's speech bubble, an exercise's result and the finger.
/// </summary>
public sealed class DTutorialSystemUI : Component
{
    /// <summary>The finger's animation that asks for a tap.</summary>
    public const string Press = "tutorial_arrow";

    /// <summary>Where the finger is put, seen from the middle of something, for its glove to point there.</summary>
    public static readonly Vector3 BelowMiddle = new(0, -55, 0);

    [Wired] private Canvas _canvas = null!;
    [Wired] private GameObject _dim = null!, _inputProtect = null!, _finger = null!, _fingerImage = null!;
    [Wired] private GameObject _speech = null!, _toolTip = null!;
    [Wired] private DTextLabelController _toolTipText = null!, _inGameResultText = null!;
    [Wired] private DSortingOrderComponent _fingerEffectSortingOrder = null!;

    private HeldEffect _fingerEffect;   // the pool takes its effects back when the scene changes
    private Transform? _target;
    private Vector3 _offset;

    public GameObject Dim => _dim;
    public GameObject Finger => _finger;

    /// <summary>What the toy says, and an exercise's result.</summary>
    public GameObject Speech => _speech;

    /// <summary>What the finger shows, or showed last.</summary>
    public string FingerAnimation { get; private set; } = "";

    protected override void OnCreated() => GameObject.Persist();

    public void SetMainCamera(Camera? camera) => _canvas.Camera = camera;

    /// <summary>The board ignores touches that the interface has handled, so a dim over it must let them through.</summary>
    public void SetBlindKeep(bool active, bool takesTouches = true)
    {
        _dim.SetActive(active);
        _dim.Get<Image>()!.TakesTouches = takesTouches;
    }

    public void SetInputProtect(bool active) => _inputProtect.SetActive(active);
    public void SetToolTip(bool active, string stringKey) => ShowText(_toolTip, _toolTipText, active, stringKey);
    public void SetInGameResultText(bool active, string stringKey) =>
        ShowText(_inGameResultText.GameObject, _inGameResultText, active, stringKey);

    private static void ShowText(GameObject box, DTextLabelController label, bool active, string stringKey)
    {
        box.SetActive(active);
        if (active) label.text = StringDescriptor.GetString(stringKey);
    }

    public void HideAll()
    {
        SetBlindKeep(false);
        SetInputProtect(false);
        SetToolTip(false, "");
        SetInGameResultText(false, "");
        SetFingerActive(false, EDTutorialArrowDirect.Top, Press);
    }

    public void SetFingerActive(bool active, EDTutorialArrowDirect direct, string aniName)
    {
        _target = null;
        _finger.SetActive(active);
        ShowEffect(active && aniName == Press);
        if (active) _fingerImage.Get<Animator>()!.Play(FingerAnimation = aniName);

        float angle = direct switch
        {
            EDTutorialArrowDirect.Left => 90,
            EDTutorialArrowDirect.Down => 180,
            EDTutorialArrowDirect.Right => 270,
            _ => 0
        };
        _fingerImage.Transform.LocalAngles = new Vector3(0, 0, angle);
        _fingerImage.Transform.LocalScale = new Vector3(direct == EDTutorialArrowDirect.Right ? -1 : 1, 1, 1);
    }

    private void ShowEffect(bool isShown)
    {
        if (isShown && !_fingerEffect.IsHeld)
            _fingerEffect = new(DSortingOrderComponent.Load("Effect_Tutorial_Point", _fingerEffectSortingOrder.Transform,
                _fingerEffectSortingOrder.SortingOrder, -1, EDAssetBundle.UICommonEffect)?.EffectEmitter);
        _fingerEffect.Emitter?.GameObject.SetActive(isShown);
        if (isShown) _fingerEffect.Emitter?.PlayEffectEmitter(true, null);
    }

    public void SetFingerEffect(float x, float y, float z, int order)
    {
        if (_fingerEffect.Emitter is not { } effect) return;
        effect.SetSortingOrder(order);
        effect.Transform.LocalPosition = new Vector3(x, y, z);
    }

    /// <summary>Keeps the finger on the target until the next <see cref="SetFingerActive"/>.</summary>
    public void Follow(Transform target, Vector3 offset)
    {
        (_target, _offset) = (target, offset);
        PlaceFinger();
    }

    protected override void OnLateFrame() => PlaceFinger();

    private void PlaceFinger()
    {
        if (_target is not { IsDestroyed: false } target) return;
        var middle = target is RectTransform rect ? new Vector3(rect.Rect.Center, 0) : Vector3.Zero;
        var finger = _finger.Transform;
        finger.Position = Canvas.ScreenToWorld(finger, Canvas.WorldToScreen(target, target.LocalToWorld(middle)));
        finger.LocalPosition = (finger.LocalPosition + _offset) with { Z = 0 };
    }

    // Agreed names that nothing uses at present.
    public GameObject FingerImage => _fingerImage;
}
