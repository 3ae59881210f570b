/*
 * Lists the other pages as rows in a scrolling sheet and opens a page when its row is pressed. The
 * view masks and scrolls, while the list inside it takes its height from its rows.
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
        var sheet = Kit.Picture(ground, "panels/sheet", RectTransform.Filling(8, 24, 8, 128));
        var view = Kit.Box(sheet.Transform, "View", RectTransform.Filling(20, 28, 20, 20));
        view.Add<Mask>().Radius = 24;
        // Stretched over the view's width and hung from its top edge, so the list grows downwards
        // as rows are added.
        var list = Kit.Box(view.Transform, "List", new RectTransform
        {
            AnchorMin = new(0, 1),
            AnchorMax = new(1, 1),
            Pivot = new(0.5f, 1),
            SizeDelta = default,
        });
        var rows = list.Add<VerticalGroup>();
        (rows.Spacing, rows.ChildWidth) = (8, ChildSize.Fill);
        list.Add<SizeFitter>().Height = true;
        view.Add<Image>().Color = Color.Clear;
        view.Add<ScrollView>().Content = (RectTransform)list.Transform;

        foreach (var page in Pages.All)
        {
            // The menu leaves itself out of its own list.
            if (page == this) continue;
            // The group places the rows and fills their width, so the position and the 100 here
            // are only a start.
            var row = Kit.Picture(list.Transform, "panels/row", Kit.At(0, 0, 100, 136));
            Kit.Text(row.Transform, page.Name, Kit.At(28, 14, 500, 48), 36, TextAlignment.Left);
            Kit.Text(row.Transform, page.About, Kit.At(28, 62, 520, 60), 22, TextAlignment.TopLeft, Color.Parse("#8A5BC8")).Wraps = true;
            row.GameObject.Add<Button>().Clicked += () => Pages.Open(page.Name);
        }
    }
}
