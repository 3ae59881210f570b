/*
 * Checks DListBoxUI, a scrolling list that makes rows only for the entries near the view, with a
 * minimal Entry, Row and List. The constructor builds a view five rows high with 20 entries
 * numbered from 0. ScrollTo moves the content and advances the loop once so that the list can
 * react, and Shown gives the numbers of the present rows in order of their index. Rows are 100
 * high, so offsets convert easily to entries.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ListTests : InterfaceTest
{
    private const int Height = 100;

    private sealed class Entry(int number) : DListBoxItemDescription
    {
        public int Number = number;
    }

    private sealed class Row : DListBoxItem, IListItemViewData<Entry>
    {
        public int Number;
        public void SetData(Entry entry) => Number = entry.Number;
    }

    private sealed class List : DListBoxUI<Row, Entry>
    {
        /// <summary>
        /// Sets the inherited fields that Initialize works with, so it must be called before it.
        /// </summary>
        public void Wire(ScrollView view, Row sample) => (_scrollRect, _template, _listDirection) = (view, sample, ListDirection.Vertical);
    }

    private readonly List _list;

    public ListTests()
    {
        var viewport = Area("view", Ground, 0, 0, 300, 5 * Height);
        var view = viewport.Add<ScrollView>();
        view.Content = (RectTransform)new GameObject("content", viewport.Transform, new RectTransform { SizeDelta = default }).Transform;
        var sample = new GameObject("sample", Ground, new RectTransform(0, 0, 300, Height));
        // The sample serves only as a template and must not appear as a row.
        sample.SetActive(false);
        _list = viewport.Add<List>();
        _list.Wire(view, sample.Add<Row>());
        _list.Initialize();
        Add(20);
        Loop.Advance(1);
    }

    private void Add(int count)
    {
        // ItemCount grows with each call, so numbers equal indexes as long as nothing is removed
        // or inserted.
        for (int i = 0; i < count; i++) _list.AddItem(new Entry(_list.ItemCount));
    }

    private void ScrollTo(float rows)
    {
        _list.ContentsTrans.AnchoredPosition = new Vector2(0, rows * Height);
        Loop.Advance(1);
    }

    private IEnumerable<int> Shown => _list.ItemCompDic.OrderBy(pair => pair.Key).Select(pair => pair.Value.Number);

    [Fact]
    public void Only_what_is_in_sight_has_items_and_they_are_used_again()
    {
        // Five rows fill the view and two more wait below it. At row 8 there is also one above,
        // which gives 7 to 14.
        Assert.Equal(Enumerable.Range(0, 7), Shown);
        ScrollTo(8);
        Assert.Equal(Enumerable.Range(7, 8), Shown);
        // Rows lie at negative heights below the top of the content, while scrolling down moves
        // the content itself to positive ones.
        Assert.Equal(-9 * Height, ((RectTransform)_list.ItemCompDic[9].Transform).AnchoredPosition.Y);
        ScrollTo(2);
        // Counted after scrolling down and back, when enough rows exist; from then on scrolling
        // must reuse them and make no more.
        int made = _list.ContentsTrans.ChildCount;
        for (int row = 0; row < 15; row++) ScrollTo(row);
        Assert.Equal(made, _list.ContentsTrans.ChildCount);
    }

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 gives 2 but 3.5 gives 4. Positions outside the list
    /// are held to its ends, 0 and 19.
    /// </summary>
    [Theory]
    [InlineData(-1.4f, 0)]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    [InlineData(99, 19)]
    public void The_nearest_entry_is_the_even_one_of_two(float rows, int nearest)
    {
        _list.ContentsTrans.AnchoredPosition = new Vector2(0, rows * Height);
        Assert.Equal(nearest, _list.GetNearestItemIndex());
    }

    [Fact]
    public void Entries_come_and_go()
    {
        _list.RemoveItem(_list.ItemDescList[1]);
        Assert.Equal([0, 2, 3, 4, 5, 6, 7], Shown);
        // Two entries go in above the view, so the content has to shift by two rows to keep entry
        // 0 in place; its index is now 2, and 101 becomes the spare row above.
        _list.InsertItemRange(0, [new Entry(100), new Entry(101)]);
        Assert.Equal(2, _list.GetNearestItemIndex());   // the same entry is still in view
        Assert.Equal([101, 0, 2, 3, 4, 5, 6, 7], Shown);
        // Changing the description does not touch the row until RefreshItem passes the data on.
        _list.ItemDescList[2].Number = 50;
        _list.RefreshItem(_list.ItemDescList[2]);
        Assert.Contains(50, Shown);
        _list.Clear();
        // An empty list has no nearest entry, which is -1, while both page values are 0.
        Assert.Equal(-1, _list.GetNearestItemIndex());
        Assert.Equal(0, _list.GetCurrentPage());
        Assert.Equal(0, _list.GetTotalPage());
    }

    [Fact]
    public void Pages_follow_one_another_in_a_ring()
    {
        var pages = new List<int>();
        using var heard = _list.OnChangePageAsObservable().Subscribe(new Listener(pages));
        // 20 entries at five to a page make pages 0 to 3. Before page 0 comes 3, and after 3 comes
        // 0 again.
        Assert.Equal(4, _list.GetTotalPage());
        Assert.Equal(1, _list.GetNextPage());
        Assert.Equal(3, _list.GetPrevPage());
        _list.MoveToPage(3, sendNoti: true);
        _list.MoveToPage(4, sendNoti: true);   // no such page
        Loop.Advance(1);
        // Asking for page 4 must not let a 4 reach the listeners.
        Assert.Equal([3, 3], pages);
        Assert.Equal(0, _list.GetNextPage());
    }

    private sealed class Listener(List<int> received) : R3.Observer<int>
    {
        protected override void OnNextCore(int value) => received.Add(value);
        protected override void OnErrorResumeCore(Exception error) { }
        protected override void OnCompletedCore(R3.Result result) { }
    }

    [Fact]
    public void It_slides_to_an_entry_unless_it_is_closed_on_the_way()
    {
        _list.MoveToApproach(10, 80, () => Recorded.Add("there"));
        // While one slide is running, another call is ignored together with its callback.
        _list.MoveToApproach(2, 80, () => Recorded.Add("ignored"));
        Loop.Advance(20);
        Assert.Equal(10 * Height, _list.ContentsTrans.AnchoredPosition.Y);
        _list.MoveToApproach(0, 80, () => Recorded.Add("never"));
        // Switching the object off ends the slide without calling back, and it must also free the
        // list for a new one, as the next call shows.
        _list.GameObject.SetActive(false);
        _list.GameObject.SetActive(true);
        _list.MoveToApproach(3, 80, () => Recorded.Add("again"));
        Loop.Advance(20);
        Assert.Equal(["there", "again"], Recorded);
    }

    [Fact]
    public void Pulled_beyond_its_end_it_asks_for_the_next_page_once()
    {
        _list.Initialize(totalPage: 3);
        Add(10);
        _list.SetListAddLimiteValues(0, 0, DListBoxUI<Row, Entry>.NOT_LIMITED_END_INDEX);
        _list.SetProcessDownListAdd(() => Recorded.Add("more"), 2);
        _list.ScrollRect.StopMovement();
        // With ten entries and five in view, row 5 is the regular end, so nothing is asked for
        // yet. Row 7 is two rows beyond it and triggers the request.
        ScrollTo(5);
        Assert.Empty(Recorded);
        ScrollTo(7);
        // Pulling further while the request is open must not ask again; scrolling stays disabled
        // until OnCompleteListAdd.
        ScrollTo(8);
        Assert.Single(Recorded);
        Assert.Equal(1, _list.ScrollPage);
        Assert.False(_list.ScrollRect.Enabled);

        _list.GameObject.SetActive(false);   // the popup is closed before the answer comes
        _list.OnCompleteListAdd();
        _list.GameObject.SetActive(true);
        Assert.True(_list.ScrollRect.Enabled);
        Add(10);
        // Now 20 entries end at row 15, so row 17 is again two beyond and asks for the second
        // time.
        ScrollTo(17);
        Assert.Equal((2, 2), (Recorded.Count, _list.ScrollPage));
        _list.OnCompleteListAdd();
        Loop.Advance(45);
        Assert.True(_list.ScrollRect.Enabled);
    }
}
