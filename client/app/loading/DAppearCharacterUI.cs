/*
 * Fills one slot of the loading screen before a stage with a character's picture, score, level and
 * block. The panel hides all slots first, and Initialize shows its own again, so slots without a
 * character stay hidden.
 */
using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>A character that will appear in the stage.</summary>
public sealed class DAppearCharacterUI : Component
{
    [Wired] private DTextLabelController _titleText = null!;
    [Wired] private DTextLabelController _scoreText = null!;
    [Wired] private DTextLabelController _myToyText = null!;
    [Wired] private DTextLabelController _levelText = null!;
    [Wired] private GameObject _myToy = null!;
    [Wired] private Image _thumbNail = null!;
    [Wired] private Image _bgImage = null!;
    [Wired] private Image _blockImage = null!;

    public void Initialize(DInGameCharacterInfo? info)
    {
        // Returns before SetActive, so a slot without data isn't shown.
        if (info == null) return;
        var data = DDataManager.Instance;
        var texts = data.GameData.StringDescriptorManager;
        _titleText.text = texts.GetString("Loading_Words_ToyScore");
        GameObject.SetActive(true);
        DSpriteUtil.SetBodyThumbnail(_thumbNail, data.GameData.CharacterDescriptorManager.Get(info.Id), Enum_Direction.Right);
        // Must follow the thumbnail, since the native size is that of the sprite just set.
        _thumbNail.SetNativeSize();
        _scoreText.text = info.BlockScore.ToString(CultureInfo.InvariantCulture);
        // Yellow marks a character the player owns, gray one that is not owned yet.
        string slot = data.UserData.ExistCharacter(info.Id) ? "Slot_Loading_Cha_Yellow_001" : "Slot_Loading_Cha_Gray_001";
        DSpriteUtil.SetSprite(_bgImage, EDAssetBundle.Sprite_Loading, slot);
        // Needed only under the condition that also shows _myToy below.
        if (info.IsEquipped) _myToyText.text = texts.GetString("Manage_Characters_Button_MyToy");
        _levelText.text = string.Create(CultureInfo.InvariantCulture, $"Lv.{info.Level}");
        _myToy.SetActive(info.IsEquipped);
        // A character without a colour leaves the block image as it was.
        if (info.ColorDescriptor is { } color)
            DSpriteUtil.SetSprite(_blockImage, EDAssetBundle.Sprite_InGame_Block_Normal_Default, color.BlockColorRes);
    }
}
