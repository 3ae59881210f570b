/*
 * Checks the places and sizes that layout groups give their children, and how size fitters pass a
 * text's height outwards. Groups are changed by code and arranged during the next frame, so a
 * Loop.Advance stands between a change and its check. Places writes the result as one line of
 * centres and sizes, measured from the middle of the group.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class LayoutTests : InterfaceTest
{
    private static string Places(Component group)
    {
        var children = group.Transform.Children.Where(child => child.GameObject.ActiveSelf).Cast<RectTransform>();
        return string.Join("  ", children.Select(child =>
            FormattableString.Invariant($"{child.LocalPosition.X:0.#},{child.LocalPosition.Y:0.#} {child.Width:0.#}x{child.Height:0.#}")));
    }

    /// <summary>
    /// The children are 20, 40 and 60 wide, so a printed size tells which child it belongs to.
    /// </summary>
    private T Group<T>() where T : LayoutGroup, new()
    {
        var group = new GameObject("group", Ground, new RectTransform(0, 0, 300, 200)).Add<T>();
        for (int i = 1; i <= 3; i++) Area($"child {i}", group.Transform, 0, 0, 20 * i, 30);
        return group;
    }

    [Fact]
    public void Rows_and_columns_arrange_what_is_awake()
    {
        var row = Group<HorizontalGroup>();
        (row.Spacing, row.Padding) = (-10, new Border(5, 0, 5, 0));
        Loop.Advance(1);
        // The row starts at -150 + 5 = -145, so the first centre is -135. The second child starts
        // at -125 - 10 = -135, overlapping the first, and is centred on -115. Vertically, 100 - 30
        // / 2 = 85.
        Assert.Equal("-135,85 20x30  -115,85 40x30  -75,85 60x30", Places(row));
        row.Transform[1].GameObject.SetActive(false);
        (row.Alignment, row.ChildHeight) = (new(1, 0.5f), ChildSize.Fill);
        Loop.Advance(1);
        // Without the sleeping child the row is 20 - 10 + 60 = 70 wide and ends at 150 - 5 = 145,
        // so it starts at 75.
        Assert.Equal("85,0 20x200  115,0 60x200", Places(row));
        row.Transform[2].GameObject.Destroy();
        row.ChildWidth = ChildSize.Fill;
        Loop.Advance(1);
        Assert.Equal("0,0 290x200", Places(row));

        var column = Group<VerticalGroup>();
        column.Spacing = 10;
        column.Transform[2].SetSiblingIndex(0);
        Loop.Advance(1);
        Assert.Equal("-120,85 60x30  -140,45 20x30  -130,5 40x30", Places(column));

        var grid = Group<GridGroup>();
        (grid.Cell, grid.Spacing) = (new(140, 50), new(20, 10));
        Loop.Advance(1);
        Assert.Equal("-80,75 140x50  80,75 140x50  -80,15 140x50", Places(grid));
    }

    [Fact]
    public void A_bubble_grows_with_its_text_and_the_list_around_it_makes_room()
    {
        var list = new GameObject("list", Ground, new RectTransform(0, 0, 300, 10)).Add<VerticalGroup>();
        list.ChildWidth = ChildSize.Fill;
        list.GameObject.Add<SizeFitter>().Height = true;
        var bubble = new GameObject("bubble", list.Transform, new RectTransform()).Add<VerticalGroup>();
        (bubble.Padding, bubble.ChildWidth, bubble.ChildHeight) = (new Border(10, 10, 10, 10), ChildSize.Fill, ChildSize.Preferred);
        bubble.GameObject.Add<SizeFitter>().Height = true;
        var text = new GameObject("text", bubble.Transform, new RectTransform()).Add<PlainText>();
        (text.Text, text.Wraps) = ("short", true);
        Loop.Advance(1);
        float Height(Component of) => ((RectTransform)of.Transform).Height;
        float line = Height(text);
        // The 20 is the bubble's upper and lower padding. A single frame has to carry the text's
        // height through both fitters.
        Assert.Equal(line + 20, Height(list));
        text.Text = "a text that is much too long for one line of this bubble";
        Loop.Advance(1);
        Assert.True(Height(text) > 2 * line - 1);
        Assert.Equal((Height(text) + 20, 280f), (Height(list), text.Rect.Width));

        // While nothing changes, a frame may allocate no more than 2048 bytes on average on this
        // thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Loop.Advance(100);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 2048);
    }
}
