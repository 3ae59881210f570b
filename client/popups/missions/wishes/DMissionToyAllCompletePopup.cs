/*
 * Stages the celebration when the popup starts: it layers the parts, starts the effect, the
 * opening animation and the sound, then fills in the guests' pictures. OnAwake has by then wired
 * the button and loaded the effect, which PopupStart only positions and plays.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>All wishes of the day have come true, and the toys celebrate.</summary>
public sealed class DMissionToyAllCompletePopup : DPopupBase
{
    public static readonly PopupAddress<DMissionToyAllCompletePopup> Address = new("Mission/MissionToyAllCompletePopup");

    private const int StageOrder = 10, GiftBoxOrder = 11, EffectOrder = 11, DescriptionOrder = 20;
    /// <summary>
    /// The order matters: each name goes to the image at the same index in _characterImages.
    /// </summary>
    private static readonly string[] Guests = ["Body_Rulo", "Body_Tizo", "Body_Wuli", "Body_Sarvi", "Body_Nubo", "Body_Zefi"];

    [Wired] private Animator _openAnimator = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private GameObject _stage = null!, _giftBox = null!, _description = null!;
    [Wired] private List<Image> _characterImages = [];

    /// <summary>
    /// May be null, in which case the popup opens without the effect.
    /// </summary>
    private DSortingOrderComponent? _effect;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(Close);
        _effect = DSortingOrderComponent.Load("Effect_Mission_Reward", Transform, EDAssetBundle.UICommonEffect);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Each part is layered relative to the order this popup was given: stage lowest, gift box
        // and effect level with each other, description on top.
        DSortingOrderComponent.AddSortingOrder(_stage, order, StageOrder);
        DSortingOrderComponent.AddSortingOrder(_giftBox, order, GiftBoxOrder);
        DSortingOrderComponent.AddSortingOrder(_description, order, DescriptionOrder);
        _effect?.SetSortingOrder(order, EffectOrder);
        _effect?.EffectEmitter?.PlayEffectEmitter(false, null);
        _openAnimator.Play("ui_stepup_title");
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
        LoadCharacterImage();
    }

    public void LoadCharacterImage()
    {
        // Zip stops at the shorter list, so with four images only the first four guests appear,
        // and surplus images stay untouched.
        foreach (var (image, name) in _characterImages.Zip(Guests))
        {
            DSpriteUtil.SetSprite(image, EDAssetBundle.Sprite_CharacterThumbnail, name);
            DUIUtil.SetAlpha(image, 1);
        }
    }

    public override void Close()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        base.Close();
    }
}
