/*
 * Draws one row of the odds list from its description. SetData stores the description, fills both
 * halves through SetCharacterView and then shows either names or odds, as the popup's switch says.
 * Both texts are written up front, so ShowDropRatio only has to toggle which one is visible.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>Two toys of a capsule side by side. Those that the player lacks are pale.</summary>
public sealed class DGachaRatioListItem : DListBoxItem, IListItemViewData<DGachaRatioListDescription>
{
    [Wired] private Image _leftThumbNail = null!, _leftNotHaveThumbNail = null!, _rightThumbNail = null!, _rightNotHaveThumbNail = null!;
    [Wired] private Label _leftNameText = null!, _leftRatioText = null!, _rightNameText = null!, _rightRatioText = null!;
    [Wired] private GameObject _rightCharacter = null!;

    private DGachaRatioListDescription _desc = null!;

    public void SetData(DGachaRatioListDescription description)
    {
        // Must be stored before RefreshUI, which reads the toys from it, as does OddsOf for the
        // kind of capsule.
        _desc = description;
        RefreshUI();
        ShowDropRatio(description.RatioPopup.IsShowRate);
    }

    public void RefreshUI()
    {
        var left = _desc.LeftGacha;
        SetCharacterView(left.reward.idValue, left, _leftThumbNail, _leftNotHaveThumbNail, _leftNameText, _leftRatioText);
        _rightCharacter.SetActive(_desc.RightGacha != null);
        if (_desc.RightGacha is { } right)
            SetCharacterView(right.reward.idValue, right, _rightThumbNail, _rightNotHaveThumbNail, _rightNameText, _rightRatioText);
    }

    public void ShowDropRatio(bool isShowRatio)
    {
        _leftNameText.GameObject.SetActive(!isShowRatio);
        _rightNameText.GameObject.SetActive(!isShowRatio);
        _leftRatioText.GameObject.SetActive(isShowRatio);
        _rightRatioText.GameObject.SetActive(isShowRatio);
    }

    /// <summary>
    /// An unknown toy id gives the name "?" and hides both pictures, while the odds are still
    /// written. Otherwise one of the two pictures is shown, depending on whether the player owns
    /// the toy, and only that one is loaded.
    /// </summary>
    public void SetCharacterView(int characterId, GachaItem gachaItem, Image thumbnail, Image notOwnedThumbnail, Label nameLabel,
        Label ratioLabel)
    {
        var toy = GameData.CharacterDescriptorManager.Find(characterId);
        var own = User.GetCharacter(characterId);
        nameLabel.Text = toy?.Name ?? "?";
        ratioLabel.Text = OddsOf(gachaItem, own);
        thumbnail.GameObject.SetActive(toy != null && own != null);
        notOwnedThumbnail.GameObject.SetActive(toy != null && own == null);
        if (toy != null) DSpriteUtil.SetBodyThumbnail(own != null ? thumbnail : notOwnedThumbnail, toy, Enum_Direction.Right);
    }

    private string OddsOf(GachaItem item, Character? own)
    {
        bool isCounted = _desc.GachaType == VORNA_ENUM_CharacterGacha.PICKUP;
        // A toy whose skill is at its maximum shows a fixed text in place of its odds, except in a
        // PICKUP capsule, where the number is kept.
        if (!isCounted && own?.IsSkillMaxLevel() == true)
            return StringDescriptor.GetString("All_Gacha_Words_Max");
        // The ratio is a fraction of 1: 0.015 reads "1.50%". In a PICKUP capsule, or with a
        // pickMax above 0, that count goes in front, so a pickMax of 3 gives "3 (1.50)%". A ratio
        // of 0 or less also takes the form with the count.
        return isCounted || item.pickMax > 0 || item.ratio <= 0 ? $"{item.pickMax} ({item.ratio * 100:F2})%" : $"{item.ratio * 100:F2}%";
    }
}
