/*
 * Draws one reward in the popup's list. SetData fills in the icon, name and amount from a
 * description, and Align then gives a group of items one common name size.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class DInGameLastScorePopupRewardListItem : DListBoxItem, IListItemViewData<DInGameLastScorePopupRewardListItemDescription>
{
    private const float NameSize = 21;

    [Wired] private Image _image = null!;
    [Wired] private DTextLabelController _gainText = null!, _nameText = null!;
    [Wired] private GameObject? _eventMark;

    public void SetData(DInGameLastScorePopupRewardListItemDescription? description)
    {
        if (description == null) return;
        if (description.ItemDescriptor is { } item) DSpriteUtil.SetSprite(_image, EDAssetBundle.SpriteAtlasCommonUI, item.ItemIcon, true);
        _nameText.text = description.ItemDescriptor is { ItemName: var key }
            ? StringDescriptor.GetString(key)
            : "";
        _gainText.text = DStringUtil.CommaNumberText(description.GainAmount);
        _eventMark?.SetActive(description.IsEvent);
    }

    /// <summary>Writes all names as small as the longest must be.</summary>
    internal static void Align(List<DInGameLastScorePopupRewardListItem> items)
    {
        var names = items.ConvertAll(item => item._nameText.GetBelow<Label>()!);
        // Back to full size before measuring, so that no size from an earlier call remains.
        names.ForEach(name => name.Size = NameSize);
        // Fitted sizes of 21, 18 and 15 give 15 for all. Min throws on an empty list, so the
        // caller must pass at least one item.
        float size = names.Min(name => name.FittedSize);
        names.ForEach(name => name.Size = size);
    }
}
