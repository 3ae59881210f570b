/*
 * Builds a scrolling list with one clickable row for each other page, showing its name and
 * description; a click opens that page by name.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class MenuPage : Page
{
    public override string About => "all pages";

    public override void Show(RectTransform ground)
    {
        Kit.Picture(ground, "ground", RectTransform.Filling()).TakesTouches = false;
        Kit.Text(ground, "Vorna", Kit.At(0, 24, 640, 88), 72, color: Color.White);
        var list = Kit.ScrollingColumn(ground, RectTransform.Filling(8, 24, 8, 128), spacing: 8);

        foreach (var page in Pages.All)
        {
            // Comparing references is enough, because Pages creates each page once and shows that
            // same instance.
            if (page == this) continue;
            var row = Kit.Picture(list, "panels/row", Kit.At(0, 0, 100, 136));
            Kit.Text(row.Transform, page.Name, Kit.At(28, 14, 500, 48), 36, TextAlignment.Left);
            Kit.Text(row.Transform, page.About, Kit.At(28, 62, 520, 60), 22, TextAlignment.TopLeft, Color.Parse("#8A5BC8")).Wraps = true;
            row.GameObject.Add<Button>().Clicked += () => Pages.Open(page.Name);
        }
    }
}
