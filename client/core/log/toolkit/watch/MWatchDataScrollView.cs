/*
 * Fills a scroll view from Debug.watchItemList and sets the hint shown while nothing is watched.
 */
namespace VUdozid;

/// <summary>The rows of the watch registry.</summary>
public sealed class MWatchDataScrollView : MClipingVerticalScrollView
{
    public MWatchDataScrollView() : base(MViewer.RowHeight, VUdozidSkinManager.grayColor) =>
        (itemList, EmptyText) = (Vorna.Debug.watchItemList, "Nothing is watched. StaticWatch finds a class to begin with.");
}
