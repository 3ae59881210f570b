/*
 * Turns the day's wishes into list rows, each wrapped in a description that DMissionToyListItem
 * reads.
 */
using VORNA.Network;

namespace Vorna;

public sealed class DMissionToyListBox : DListBoxUI<DMissionToyListItem, DMissionToyListItemDescription>
{
    public void InitList(List<ToyMission>? toyMissionList)
    {
        // Null leaves the present rows alone, while an empty list still initializes the box.
        if (toyMissionList == null) return;
        Initialize();
        foreach (var wish in toyMissionList) AddItem(new(wish));
        ResetToInitPosition();
    }
}

public sealed class DMissionToyListItemDescription(ToyMission toyMission) : DListBoxItemDescription
{
    public ToyMission ToyMission => toyMission;
}
