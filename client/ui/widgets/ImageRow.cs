using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Equal images below one object, such as page dots, whose number changes.</summary>
internal static class ImageRow
{
    /// <summary>Makes those that are missing, hides those that are too many, and gives those that show.</summary>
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
