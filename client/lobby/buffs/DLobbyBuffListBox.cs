/*
 * Sets the box's height by the number of buffs, then fills it with a row for each and lets it
 * scroll only from two buffs on.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The active buffs. It has room for two; more can be scrolled to.</summary>
public sealed class DLobbyBuffListBox : DListBoxUI<DLobbyBuffListBoxItem, DLobbyBuffListBoxItemDescription>
{
    private const float HeightForOne = 170, HeightForMore = 290;

    public void InitializeList(IEnumerable<Buff> buffList)
    {
        // The list runs the sequence just once, though it is counted and indexed below.
        var buffs = buffList.ToList();
        ((RectTransform)Transform).Height = buffs.Count > 1 ? HeightForMore : HeightForOne;
        Initialize();
        ScrollRect.Enabled = buffs.Count > 1;
        for (int i = 0; i < buffs.Count; i++) AddItem(new DLobbyBuffListBoxItemDescription(buffs[i], activeLine: i > 0));
        RefreshList();
    }
}
