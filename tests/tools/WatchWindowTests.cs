/*
 * Drives the inspection windows of VUdozid by taps and typed text, then reads back their captions,
 * the inspected objects and the static watch list. Small private classes supply what is shown:
 * fields, a struct, a list, a dictionary, a getter that throws and an obsolete property. A test
 * opens a window through Inspect, ShowWindow or the viewer, acts through Do and asserts on
 * Captions. Where an object is changed directly in code, Loop.Advance must run before the caption
 * is checked. The last test leaves these windows aside and draws a scroll view on a panel of its
 * own.
 */
using Vorna.Engine;
using VUdozid;

namespace Vorna.Tests;

public sealed class WatchWindowTests : ToolSceneTest
{
    private const string Inspector = "[VUdozid InstanceWindow]";

    private sealed class Subject
    {
        public int Lives = 3;
        public (int Left, int Right) Pair = (1, 2);
        public List<float> Times = [.. Enumerable.Repeat(0.5f, 60)];
        public GameObject Thing = new("Thing");
        /// <summary>
        /// Gives the Private toggle a private member to hide, and makes Broken throw while it is
        /// true.
        /// </summary>
        private bool _isHidden = true;

        public bool Broken => _isHidden ? throw new NotSupportedException() : false;

        public void LoseLife() => Lives--;
    }

    private sealed class Shelf
    {
        public Dictionary<string, string> Stock = new() { ["bolts"] = "4" };

        /// <summary>
        /// The getter throws, so the exception's name among the captions would betray that the
        /// window had read it.
        /// </summary>
        [Obsolete("Only here to be listed.")]
        public int Former => throw new NotSupportedException();
    }

    /// <summary>
    /// Adds its number whenever it is drawn, so the shared list tells which rows were drawn and in
    /// what order.
    /// </summary>
    private sealed class Row(int number, List<int> drawn) : IMClipingScrollViewItem
    {
        public void OnGUI(Rect place) => drawn.Add(number);
    }

    private sealed class ListPanel : GuiPanel
    {
        public MClipingVerticalScrollView List { get; } = new(20, Color.Black);

        protected override void OnGUI() => List.OnGUI(new(0, 0, 300, 200));
    }

    public override void Dispose()
    {
        // Both lists are static and would carry their entries into the next test.
        Debug.watchItemList.Clear();
        Debug.commandItemList.Clear();
        base.Dispose();
    }

    private static Subject Inspect()
    {
        var subject = new Subject();
        MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(subject));
        return subject;
    }

    // A script finds the first object of a name, so the window behind must be closed before the new one can be used.
    private void OpenInstead(string row)
    {
        // Looked up before the tap, while there is no second window of this type to be found
        // instead.
        var behind = Find.First<MInstanceWindow>()!;
        Do($"tap {row}/Open");
        behind.Close();
    }

    [Fact]
    public void The_viewer_shows_live_values_calls_commands_and_removes_watches()
    {
        var subject = new Subject();
        // Three watches for three outcomes: a value, a getter that throws and a name that Subject
        // lacks.
        Debug.WatchContinue(nameof(Subject.Lives), subject, "hero");
        Debug.WatchContinue(nameof(Subject.Broken), new Subject());
        Debug.WatchContinue("Wings", new Subject());
        Debug.AddCommand("Fly", subject);
        Debug.AddCommand(nameof(Subject.LoseLife), subject);
        VUdozidMain.instance.viewer.Show();

        Do("tap Command", "tap Invoke");
        Assert.Contains("Not Found", Captions);
        Do("tap Watch");
        // Except leaves the expected texts that are missing, so a failure names them. The 2 shows
        // that the tapped Invoke ran LoseLife on the watched subject, whose Lives began at 3.
        Assert.Empty(new[] { "[hero]", "2", nameof(NotSupportedException), "Not found : Wings" }.Except(Captions));
        Do("tap Broken/X", "tap Lives/Open");
        Assert.Equal(["Lives", "Wings"], Debug.watchItemList.Select(item => item.variableName));
        Assert.Contains(nameof(Subject.Times), Captions);
    }

    [Fact]
    public void The_search_marks_its_text_and_opens_a_class()
    {
        VUdozidMain.instance.viewer.Show();
        // Typed in lower case, while the marked match keeps the capitals of the type's name.
        Do("tap StaticWatch", "type logsysteminfo");
        Assert.Contains(" search result : 1", Captions);
        Assert.Contains("M<b><color=orange>LogSystemInfo</color></b>Data", Captions);
        Do("tap MLogSystemInfoData/Open");
        Assert.Null(Find.First<MStaticWatchWindow>());
        Assert.Empty(new[] { "static", "Desktop" }.Except(Captions));
    }

    [Fact]
    public void Only_a_text_that_fits_the_type_changes_a_member()
    {
        var subject = Inspect();
        // The field starts with the current value and typing adds to its end: 3 becomes 3a, which
        // is no int, so the member keeps 3 and the edit window stays open. Removing the a and
        // typing 5 gives 35, which is accepted and closes the window.
        Do("tap Lives/Edit", "type a", "tap Change");
        Assert.Equal(3, subject.Lives);
        Do("tap Value", "key End", "key Backspace", "type 5", "tap Change");
        Assert.Equal(35, subject.Lives);
        Assert.Null(Find.First<MInstanceMemberEditWindow>());

        Assert.Contains("_isHidden", Captions);
        Do("tap Private");
        Assert.DoesNotContain("_isHidden", Captions);
    }

    [Fact]
    public void A_change_inside_a_struct_reaches_the_member_that_holds_it()
    {
        var subject = Inspect();
        OpenInstead(nameof(Subject.Pair));
        // Changed after the window was opened. The edit must go into the current struct; writing
        // back a copy taken at opening would set Left to 1 again.
        subject.Pair.Left = 7;
        // Tuple element names exist for the compiler alone, so reflection finds Right as Item2.
        // Its 2 becomes 20.
        Do("tap Item2/Edit", "type 0", "tap Change");
        Assert.Equal((7, 20), subject.Pair);
    }

    [Fact]
    public void A_list_has_pages_and_an_entry_that_is_gone_is_not_written()
    {
        var subject = Inspect();
        OpenInstead(nameof(Subject.Times));
        // Entry 51 of the 60 lies on the second page. Its text 0.5 becomes 0.55.
        Do("tap NextPage", "tap [51]/Edit", "type 5", "tap Change");
        Assert.Equal(0.55f, subject.Times[51]);

        Do("tap [52]/Edit");
        // Emptied while entry 52 is open for editing, so the index is gone when the windows draw
        // again.
        subject.Times.Clear();
        Loop.Advance(2);
        Assert.Empty(new[] { "<color=orange>Missing Object</color>", " Count : 0" }.Except(Captions));
    }

    [Fact]
    public void An_obsolete_member_is_not_read_and_a_dictionary_is_edited_by_its_keys()
    {
        var shelf = new Shelf();
        MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(shelf));
        Loop.Advance(2);
        VUdozidSkinManager.Reload();
        Loop.Advance(1);
        Assert.Contains("[Obsolete] Former", Captions);
        Assert.DoesNotContain(nameof(NotSupportedException), Captions);

        OpenInstead(nameof(Shelf.Stock));
        // Enter confirms as the Change button does; 4 with 2 typed after it gives 42.
        Do("tap [bolts]/Edit", "type 2", "key Enter");
        Assert.Equal("42", shelf.Stock["bolts"]);

        Do("tap [bolts]/Edit");
        shelf.Stock.Clear();
        Loop.Advance(2);
        Assert.Contains("<color=orange>Missing Object</color>", Captions);
    }

    [Fact]
    public void A_window_says_when_its_object_is_destroyed()
    {
        var subject = Inspect();
        OpenInstead(nameof(Subject.Thing));
        subject.Thing.Destroy();
        Loop.Advance(3);
        Assert.Contains("<color=orange>Missing Instance : [Destroyed]</color>", Captions);
        Do($"tap {Inspector}/X");
        Assert.Null(Find.First<MInstanceWindow>());
    }

    [Fact]
    public void A_long_list_draws_only_the_rows_in_view_and_tells_a_drag_from_a_click()
    {
        List<int> drawn = [];
        var list = new GameObject("Panel").Add<ListPanel>().List;
        list.itemList = [.. Enumerable.Range(0, 100).Select(number => new Row(number, drawn))];
        list.scrollPosition = 400;
        Loop.Advance(1);
        // Scrolled by 400 with rows of 20, the view starts at row 20. Its height of 200 holds ten
        // rows and one more is drawn at the lower edge, hence 20 to 30.
        Assert.Equal(Enumerable.Range(20, 11), drawn);

        // A move of 5 still counts as a click. At 40 from the press it is a drag, and moving up
        // scrolls the list further down.
        Do("press 100 100", "drag 100 95");
        Assert.False(list.isDrag);
        Do("drag 100 60");
        Assert.True(list.isDrag && list.scrollPosition > 400);
        Do("release 100 60");
        Assert.False(list.isDrag);
    }
}
