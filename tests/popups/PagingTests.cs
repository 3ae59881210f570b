/*
 * Tests the widgets that page through content or show a position: a tile grid, a swiped page
 * strip, page dots, step marks and a gauge. Each test builds its widget under Ground, drives it by
 * calls, touches or a changed scroll offset, and reads back sizes, positions or sprite names. The
 * grid, the strip and the gauge are checked only after Loop.Advance has let frames pass.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class PagingTests : InterfaceTest
{
    private sealed class Entry : DListBoxItemDescription;
    private sealed class Tile : DListBoxItem;

    private sealed class Grid : DTileListBoxUI<Tile, Entry>
    {
        /// <summary>
        /// Runs before Initialize, so that the view, the sample tile and the padding of 10 are in
        /// place when the grid is laid out.
        /// </summary>
        public void Wire(ScrollView view, Tile sample) =>
            (_scrollRect, _template, _listDirection, _linePadding, UseAutoPadding) = (view, sample, ListDirection.Vertical, 10, false);
    }

    private T Put<T>(string name) where T : Component => Resources.Load<GameObject>("Kit/" + name)!.Instantiate(Ground).GetBelow<T>()!;

    private ScrollView MakeView(float width, float height)
    {
        var view = Area("view", Ground, 0, 0, width, height).Add<ScrollView>();
        view.Content = (RectTransform)new GameObject("content", view.Transform, new RectTransform { SizeDelta = default }).Transform;
        return view;
    }

    [Fact]
    public void A_grid_has_tiles_only_around_the_rows_in_sight()
    {
        var view = MakeView(340, 220);
        var grid = view.GameObject.Add<Grid>();
        grid.Wire(view, new GameObject("sample", Ground, new RectTransform(0, 0, 100, 100)).Add<Tile>());
        grid.Initialize();
        for (int i = 0; i < 31; i++) grid.AddItem(new Entry());
        // Tiles of 100 with 10 between them fit three times into a width of 340, so 31 entries
        // need 11 rows of 110 each.
        Assert.Equal(11 * 110, grid.ContentsTrans.Height);
        Assert.Equal([new(-110, -120, 0), new(0, -120, 0), new Vector3(110, -120, 0)],
            Enumerable.Range(3, 3).Select(index => grid.GetPositionByIndex(index, 0)));

        grid.ContentsTrans.AnchoredPosition = new Vector2(0, 4 * 110);
        Loop.Advance(1);
        // An offset of 440 is two views of 220, hence page 2. The tiles kept are 7 to 23; 7 is the
        // middle one of its row (6 to 8), so the range isn't cut at whole rows.
        Assert.Equal(2, grid.GetCurrentPage());
        Assert.Equal(Enumerable.Range(7, 17), grid.ItemCompDic.Keys.Order());
    }

    [Theory]
    [InlineData(1, -40, 4, 1)]    // too short
    [InlineData(1, -90, 30, 1)]   // too slow
    [InlineData(0, 90, 30, 0)]    // and past the end, where the view springs back too
    [InlineData(1, -90, 6, 2)]
    [InlineData(1, 90, 6, 0)]
    [InlineData(2, -90, 6, 0)]
    [InlineData(0, 90, 6, 2)]
    public void A_swipe_turns_one_page_and_jumps_around_at_the_ends(int from, float way, int frames, int to)
    {
        var view = MakeView(400, 200);
        var content = view.Content!;
        (view.Horizontal, view.Vertical) = (true, false);
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 0.5f);
        content.Width = 1200;
        var snap = view.GameObject.Add<DScrollSnap>();
        bool hasSnapped = false;
        // The content moves left as the pages advance, so its X is negated: -800 gives page 2.
        snap.SetScrollFunction(() => (int)MathF.Round(-content.AnchoredPosition.X / 400), () => 3, _ => { }, 400, content,
            () => hasSnapped = true);
        snap.SetEnable(true);
        snap.MoveToPage(from);
        Loop.Advance(1);

        Touch([.. Enumerable.Range(0, frames + 1).Select(frame => At(way * frame / frames, 0))]);
        Loop.Advance(60);
        // Only the turns from 2 to 0 and from 0 to 2 span more than one page. They must still land
        // exactly, but without the snap callback.
        bool jumps = Math.Abs(to - from) > 1;
        Assert.Equal((-400f * to, !jumps), (content.AnchoredPosition.X, hasSnapped));
    }

    [Fact]
    public void Dots_and_steps_follow_their_numbers()
    {
        static IEnumerable<bool> Marks(Component row) => row.GetAllBelow<Image>().Select(image => image.Sprite!.Name.EndsWith("-on"));
        var (dots, steps) = (Put<DPaginator>("PageDots"), Put<DStepGauge>("StepGauge"));
        // MarkPage takes an index from 0 and FillStep a count, so the same 2 of 4 lights the third
        // dot but the first two steps.
        dots.MarkPage(2, 4);
        steps.FillStep(2, 4, true);
        Assert.Equal([false, false, true, false], Marks(dots));
        Assert.Equal([true, true, false, false], Marks(steps));
        dots.MarkPage(0, 2);
        Assert.Equal([true, false], Marks(dots));
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(float.NaN, 0)]
    [InlineData(0.25f, 100)]
    [InlineData(1.5f, 400)]
    public void A_bar_stays_within_its_lane(float fill, float width)
    {
        // The full lane is 400 wide, so 0.25 gives 100. NaN has its own case because comparisons
        // with it are false and an ordinary clamp would let it through.
        var bar = Put<DSlicedGauge>("Gauge");
        bar.Fill(fill);
        Loop.Advance(2);
        Assert.Equal(width, ((RectTransform)bar.Transform).Width);
    }
}
