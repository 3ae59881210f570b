using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A dot for each page, with the current one marked. A horizontal group on the same object lines them up.</summary>
public sealed class DPaginator : Component
{
    [Wired] private int _maxPage, _curPage;
    [Wired] private Sprite _baseSpriteTemplate = null!, _curPageSpriteTemplate = null!;

    protected override void OnEnabled() => MarkPage(_curPage, _maxPage);

    /// <param name="curPage">From 0.</param>
    public void MarkPage(int curPage, int maxPage)
    {
        (_curPage, _maxPage) = (curPage, maxPage);
        var size = _baseSpriteTemplate.PointSize;
        ReCaculateHolderSize((RectTransform)Transform, size, maxPage, Get<HorizontalGroup>()!.Spacing);
        var dots = ImageRow.Show(Transform, "page", maxPage, size);
        for (int i = 0; i < dots.Count; i++) dots[i].Sprite = i == curPage ? _curPageSpriteTemplate : _baseSpriteTemplate;
    }

    /// <summary>The spacing is multiplied by the dot's width, so the holder is wider than needed; the group centres the dots.</summary>
    public static void ReCaculateHolderSize(RectTransform holder, Vector2 itemSize, int itemCount, float spacing) =>
        holder.SizeDelta = itemSize with { X = itemSize.X * ((itemCount - 1) * spacing + itemCount) };
}
