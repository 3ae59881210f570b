using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>The heading of a section of an instance window. It folds the section, and turns its pages if it has any.</summary>
internal sealed class MInstanceSection(string title) : IMClipingScrollViewItem
{
    private const int PageSize = 50;
    private const float ButtonWidth = 28, PageWidth = 70;

    private bool _isFolded;
    private int _page, _lastPage;

    public string Title { get; set; } = title;

    /// <summary>The heading, and all rows unless it is folded.</summary>
    public IEnumerable<IMClipingScrollViewItem> With(IEnumerable<IMClipingScrollViewItem> rows) => _isFolded ? [this] : rows.Prepend(this);

    /// <summary>The heading, and a row for each entry of the current page.</summary>
    public IEnumerable<IMClipingScrollViewItem> WithPage<T>(IEnumerable<T> entries, int count, Func<T, IMClipingScrollViewItem> row)
    {
        _lastPage = Math.Max(0, count - 1) / PageSize;
        _page = Math.Min(_page, _lastPage);
        return With(entries.Skip(_page * PageSize).Take(PageSize).Select(row));
    }

    public void OnGUI(Rect place)
    {
        var style = WhiteBoldLabel with { HoverBackground = lightGrayColor, OnBackground = SelectedInstanceWindowColor };
        _isFolded ^= Gui.Button(place, new(" " + Title, _isFolded ? leftArrow : downArrow), style);
        if (_isFolded || _lastPage == 0) return;

        var next = new Rect(place.Right - ButtonWidth - 2, place.Y + 2, ButtonWidth, place.Height - 4);
        var back = next with { X = next.X - ButtonWidth };
        Gui.Label(back with { X = back.X - PageWidth, Width = PageWidth }, $"{_page + 1} / {_lastPage + 1}", RightAlignLabelStyle);
        if (MControls.IconButton(back, "PreviousPage", leftArrow, isEnabled: _page > 0)) _page--;
        if (MControls.IconButton(next, "NextPage", extendArrowClose, isEnabled: _page < _lastPage)) _page++;
    }
}
