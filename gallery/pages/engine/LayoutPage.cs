/*
 * Shows three layout groups at work: a row of hearts, a grid of icons and a speech bubble in a
 * column. Show calls one method for each, and they share nothing but the ground. The buttons
 * change a group's spacing, its active children or a text, and leave the new positions and sizes
 * to the layout components.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class LayoutPage : Page
{
    public override string About => "rows, grids and bubbles that grow";

    private static readonly string[] Sentences =
    [
        "Hi!", "Shall we play another round?", "This bubble is as wide as its text, up to the edge, and then as high as it needs to be.",
    ];

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Layout");
        ShowHearts(ground);
        ShowGrid(ground);
        ShowBubble(ground);
    }

    private static void ShowHearts(RectTransform ground)
    {
        // The negative spacing lets the hearts overlap by 20, so five of them take 5 * 88 - 4 * 20
        // = 360 of the row's 608.
        var row = Kit.Picture(ground, "panels/row", Kit.At(16, 136, 608, 128)).GameObject.Add<HorizontalGroup>();
        (row.Alignment, row.Spacing) = (new(0.5f, 0.6f), -20);
        for (int i = 0; i < 5; i++) Kit.Picture(row.Transform, "icons/heart", Kit.At(0, 0, 88, 88)).TakesTouches = false;
        Kit.Button(ground, "small-second", "closer", Kit.At(16, 280, 192, 72), () => row.Spacing -= 10);
        Kit.Button(ground, "small-second", "wider", Kit.At(224, 280, 192, 72), () => row.Spacing += 10);
        int shown = 5;
        Kit.Button(ground, "small-main", "fewer", Kit.At(432, 280, 192, 72), () =>
        {
            // Runs 5, 4, 3, 2, 1 and back to 5, so at least one heart stays.
            shown = shown == 1 ? 5 : shown - 1;
            // Finds the hearts by child index, so they must remain the row's first five children.
            for (int i = 0; i < 5; i++) row.Transform[i].GameObject.SetActive(i < shown);
        });
    }

    private static void ShowGrid(RectTransform ground)
    {
        var sheet = Kit.Picture(ground, "panels/sheet", Kit.At(16, 376, 608, 100));
        // The padding leaves 608 - 48 = 560 across, enough for five cells (5 * 96 + 4 * 16 = 544)
        // but not for six.
        var grid = sheet.GameObject.Add<GridGroup>();
        (grid.Padding, grid.Cell, grid.Spacing, grid.Alignment) = (new Border(24, 24, 24, 32), new(96, 96), new(16, 12), new(0.5f, 1));
        // Replaces the height of 100 given above with what the rows of icons need.
        sheet.GameObject.Add<SizeFitter>().Height = true;
        string[] icons = ["music", "sound", "mail", "heart", "language", "check", "close", "back"];
        foreach (string icon in icons) Kit.IconButton(grid.Transform, "quiet", icon, 0, 0);
    }

    private static void ShowBubble(RectTransform ground)
    {
        var column = Kit.Box(ground, "Column", Kit.At(16, 696, 608, 400)).Add<VerticalGroup>();
        (column.Spacing, column.Alignment) = (16, new Vector2(0.5f, 1));
        var bubble = Kit.Picture(column.Transform, "panels/bubble", Kit.At(0, 0, 560, 100)).GameObject;
        // This group gives the text the bubble's inner width and its preferred height; the fitter
        // below then sizes the bubble around it.
        var inside = bubble.Add<VerticalGroup>();
        (inside.Padding, inside.ChildHeight, inside.ChildWidth) = (new Border(32, 18, 32, 42), ChildSize.Preferred, ChildSize.Fill);
        bubble.Add<SizeFitter>().Height = true;
        var text = Kit.Text(bubble.Transform, Sentences[2], new RectTransform(), 30, TextAlignment.TopLeft);
        text.Wraps = true;
        // Must match the sentence the label starts with, or the first press would skip or repeat
        // one.
        int shown = 2;
        Kit.Button(column.Transform, "main", "Say more", Kit.At(0, 0, 320, 112), () =>
        {
            shown = (shown + 1) % Sentences.Length;
            text.Text = Sentences[shown];
        });
    }
}
