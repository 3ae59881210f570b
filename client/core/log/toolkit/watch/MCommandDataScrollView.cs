/*
 * Fills a scroll view from Debug.commandItemList and sets the hint for an empty registry.
 */
namespace VUdozid;

/// <summary>The rows of the command registry.</summary>
public sealed class MCommandDataScrollView : MClipingVerticalScrollView
{
    public MCommandDataScrollView() : base(MViewer.RowHeight, VUdozidSkinManager.grayColor) =>
        (itemList, EmptyText) = (Vorna.Debug.commandItemList, "There are no commands. Debug.AddCommand adds one.");
}
