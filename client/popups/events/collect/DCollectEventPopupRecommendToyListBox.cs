/*
 * Builds the row of recommended toys in the collecting event's popup. InitializeList turns each
 * character into a description that pairs the toy's id with the event's bundle name, and the list
 * item's SetData then draws the thumbnail and the frame from it. The alignment depends on the
 * width of the contents, so it is worked out after the toys are added and again after each resize.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The toys that are good at collecting. While they all fit, the list is centred and doesn't scroll.</summary>
public sealed class DCollectEventPopupRecommendToyListBox
    : DListBoxUI<DCollectEventPopupRecommendToyListItem, DCollectEventPopupRecommendToyListDescription>
{
    /// <summary>
    /// Toys with the same displayOrder keep the order they have in the given list, because OrderBy
    /// is a stable sort.
    /// </summary>
    public void InitializeList(string bundleName, List<MissionCollectItemCharacter> list)
    {
        Initialize();
        foreach (var toy in list.OrderBy(toy => toy.displayOrder)) AddItem(new(bundleName, toy.characterId));
        SetMiddleAlign();
    }

    protected override void Resize()
    {
        base.Resize();
        // Runs after the base so that this class has the last word on scrolling and on the
        // horizontal position.
        SetMiddleAlign();
    }

    private void SetMiddleAlign()
    {
        // With a viewport of 600 and contents of 400, room is 200: scrolling is off and X is 100.
        // An exact fit gives 0, which leaves scrolling on.
        float room = ViewPortSizeFactor - ContentsTrans.Width;
        _scrollRect.Enabled = room <= 0;
        ContentsTrans.AnchoredPosition = ContentsTrans.AnchoredPosition with { X = room / 2 };
    }
}

public sealed class DCollectEventPopupRecommendToyListDescription(string bundleName, int characterId) : DListBoxItemDescription
{
    /// <summary>
    /// Holds the whole bundle name, such as "CollectEvent_002", because SetSprite parses the full
    /// name to find the bundle.
    /// </summary>
    public string BundleNumber => bundleName;
    public int CharacterId => characterId;
}

public sealed class DCollectEventPopupRecommendToyListItem : DListBoxItem, IListItemViewData<DCollectEventPopupRecommendToyListDescription>
{
    [Wired] private Image _thumbnail = null!;
    [Wired] private DCollectEventPopupRecommendToyListItemBundleUI _bundleUI = null!;

    public void SetData(DCollectEventPopupRecommendToyListDescription description)
    {
        DSpriteUtil.SetCharacterHalfThumbnail(_thumbnail, description.CharacterId, Enum_Direction.Left);
        _bundleUI.Init(description.BundleNumber);
    }
}
