/*
 * Builds a drop-down list by cloning a template row for each data entry and stacking the clones
 * inside a background panel. The button shows the panel; a tap on a row passes its index to
 * OnClickSelectItem, which hides the panel and notifies the owner. Indexes follow the order of the
 * AddItem calls.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A drop-down list. To fill it, call <see cref="ClearItems"/>, <see cref="AddItem"/>, <see cref="Initialize"/>.</summary>
public class DDropDownUI : Component
{
    private const float RELAXED_SPACE_Y = 10;

    [Wired] private Button _dropDownBtn = null!;
    [Wired] private Image _dropDownBg = null!;
    [Wired] private DDropDownItem _templet = null!;

    private readonly List<DDropDownItem> _dropDownItems = [];
    private Vector2 _templetSize;

    /// <summary>Gets the index of the chosen entry.</summary>
    public Action<int>? OnSelectItem { get; set; }

    public List<DDropDownItemData> ItemDataList { get; } = [];

    public void AddItem(DDropDownItemData itemData) => ItemDataList.Add(itemData);

    public void Initialize(Action<int>? onSelectItem)
    {
        InitTempletInfo();
        OnSelectItem = onSelectItem;
        _dropDownBtn.OnClickAddListener(OnClickDropDown);
        // With rows 40 high and three entries, the panel is 40 * 3 + 10 = 130 high, and the rows
        // sit at 0, -40 and -80.
        HangFromTop(_dropDownBg).SizeDelta = _templetSize with { Y = _templetSize.Y * ItemDataList.Count + RELAXED_SPACE_Y };
        for (int i = 0; i < ItemDataList.Count; i++)
        {
            var item = _templet.Instantiate(_dropDownBg.Transform);
            HangFromTop(item).AnchoredPosition = new Vector2(0, -_templetSize.Y * i);
            // The template was deactivated above, so each clone is switched on explicitly.
            item.GameObject.SetActive(true);
            item.Initialize(i, OnClickSelectItem);
            item.InitData(ItemDataList[i]);
            _dropDownItems.Add(item);
        }
        ActiveDropDown(false);
    }

    public void InitTempletInfo()
    {
        _templetSize = ((RectTransform)_templet.Transform).Size;
        _templet.GameObject.SetActive(false);
    }

    /// <summary>
    /// Anchors and pivot at the top centre make the panel grow downwards and let row offsets count
    /// from its top edge.
    /// </summary>
    private static RectTransform HangFromTop(Component part)
    {
        var rect = (RectTransform)part.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f, 1);
        return rect;
    }

    /// <summary>
    /// Also empties the data, so it must come before AddItem.
    /// </summary>
    public void ClearItems()
    {
        foreach (var item in _dropDownItems) item.GameObject.Destroy();
        _dropDownItems.Clear();
        ItemDataList.Clear();
    }

    public void ActiveDropDown(bool isActive) => _dropDownBg.GameObject.SetActive(isActive);

    public void OnClickDropDown()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        ActiveDropDown(true);
    }

    /// <summary>
    /// Hides the list before the callback, so a handler may show it again.
    /// </summary>
    public virtual void OnClickSelectItem(int index)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        ActiveDropDown(false);
        OnSelectItem?.Invoke(index);
    }
}
