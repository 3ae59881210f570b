using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A variable number of equally sized images under one object, such as page dots.</summary>
internal static class ImageRow
{
    /// <summary>Creates missing images, hides surplus ones, and returns the visible ones.</summary>
    public static List<Image> Show(Transform row, string name, int count, Vector2 size)
    {
        while (row.ChildCount < count) new GameObject(name, row, new RectTransform()).Add<Image>().TakesTouches = false;
        List<Image> shown = [];
        for (int i = 0; i < row.ChildCount; i++)
        {
            row[i].GameObject.SetActive(i < count);
            if (i >= count) continue;
            ((RectTransform)row[i]).SizeDelta = size;
            shown.Add(row[i].GameObject.Get<Image>()!);
        }
        return shown;
    }
}
