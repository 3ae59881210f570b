/*
 * Checks the arithmetic that ties a rectangle's anchors, offsets, size and local position
 * together, without canvas or input. No frame is run: the results are read directly after a
 * change. One test resizes and moves a parent and child, the other changes the parent.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class RectTransformTests : EngineTest
{
    [Fact]
    public void Follows_its_parent_and_both_positions_are_one_state()
    {
        var panel = new RectTransform(0, 0, 400, 200);
        new GameObject("panel", null, panel);
        var child = new RectTransform
        {
            AnchorMin = new(0, 1),
            AnchorMax = new(1, 1),
            Pivot = new(0.5f, 1),
            SizeDelta = new(-40, 60),
            AnchoredPosition = new(0, -10),
        };
        new GameObject("bar", panel, child);
        Assert.Equal(360f, child.Width);
        Assert.Equal(60f, child.Height);
        // The anchors lie on the panel's upper edge at 200 / 2 = 100, and the pivot hangs 10 below
        // it. Across, the child stretches to 400 - 40 = 360.
        Assert.Equal(new Vector3(0, 90, 0), child.LocalPosition);

        int reports = 0;
        child.Resized += () => reports++;
        panel.Width = 500;
        panel.Height = 100;
        Assert.Equal(460f, child.Width);
        Assert.Equal(60f, child.Height);
        Assert.Equal(new Vector3(0, 40, 0), child.LocalPosition);
        // Only the new width is reported; the lower panel moved the child but left its size alone.
        Assert.Equal(1, reports);
        child.LocalPosition = new Vector3(7, 0, 3);
        Assert.Equal(new Vector2(7, -50), child.AnchoredPosition);
        panel.Height = 200;
        Assert.Equal(new Vector3(7, 50, 3), child.LocalPosition);
        child.OffsetMin = new(10, -100);
        child.OffsetMax = new(-20, -20);
        // The edges are -250 + 10 = -240 and 250 - 20 = 230 across, 0 and 80 upwards. Rect counts
        // from the pivot, which sits at (-5, 80).
        Assert.Equal(new Rect(-235, -80, 470, 80), child.Rect);
        Assert.Equal(new Vector3(-5, 80, 3), child.LocalPosition);
    }

    [Fact]
    public void A_new_parent_keeps_the_world_place_and_size_or_the_anchored_values()
    {
        var small = new RectTransform(0, 0, 100, 100);
        var large = new RectTransform(300, 0, 300, 300);
        new GameObject("small", null, small);
        new GameObject("large", null, large);
        var child = RectTransform.Filling(10, 10, 10, 10);
        new GameObject("child", small, child);
        child.SetParent(large);
        Assert.Equal((new Vector3(0, 0, 0), 80f), (child.Position, child.Width));
        child.SetParent(small);
        child.SetParent(large, keepWorld: false);
        // The margins of 10 are kept instead of the size, so the child fills the large parent: 300
        // - 2 * 10 = 280.
        Assert.Equal((new Vector3(300, 0, 0), 280f), (child.Position, child.Width));
        Assert.Equal(280, ((RectTransform)child.GameObject.Instantiate(large).Transform).Width);
    }
}
