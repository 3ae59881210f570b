/*
 * Shows one kind of stone as a tile. The description wraps the element record, and SetData turns
 * it into an icon and an amount; SetMark shows or hides the selection background.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DDioramaElementListBox : DTileListBoxUI<DDioramaElementListItem, DDioramaElementListItemDescription>;

public sealed class DDioramaElementListItemDescription(StepUpDioramaElement itemInfo) : DListBoxItemDescription
{
    public StepUpDioramaElement ItemInfo => itemInfo;
}

/// <summary>The stones of one colour.</summary>
public sealed class DDioramaElementListItem : DListBoxItem, IListItemViewData<DDioramaElementListItemDescription>
{
    private const int TooManyToCount = 99999;

    [Wired] private GameObject _selectedBG = null!;
    [Wired] private Image _elementIcon = null!;
    [Wired] private Label _elementAmount = null!;

    public void SetData(DDioramaElementListItemDescription description)
    {
        var stones = description.ItemInfo;
        // A tile filled with new data starts unselected, whatever it showed before.
        SetMark(false);
        // 99998 is still written as a number; from 99999 on the MAX text stands in its place.
        _elementAmount.Text = stones.elementCount < TooManyToCount
            ? DStringUtil.CommaNumberText(stones.elementCount)
            : StringDescriptor.GetCommonString(COMMON_STRING_KEY.MAX)!;
        DUIUtil.SetLargeIcon(_elementIcon, GameData.ItemDescriptorManager.Get(stones.elementId).ItemIcon);
    }

    public void SetMark(bool selected) => _selectedBG.SetActive(selected);
}
