using Vorna.Engine;

namespace VUdozid;

/// <summary>A row of an <see cref="MClipingVerticalScrollView"/>.</summary>
public interface IMClipingScrollViewItem
{
    void OnGUI(Rect place);
}
