/*
 * Drives the `Gui` calls with simulated taps, keys and swipes. `Show` puts the given drawing code
 * into a `Panel`, whose `OnGUI` runs it for each event, so the code must pass the current value in
 * and store the returned one, or input would be lost.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class GuiTests : ToolSceneTest
{
    private sealed class Panel : GuiPanel
    {
        public Action Content = () => { };

        protected override void OnGUI() => Content();
    }

    private static void Show(Action content)
    {
        new GameObject("Panel").Add<Panel>().Content = content;
        // The frames let the panel draw before any input arrives.
        Loop.Advance(2);
    }

    [Fact]
    public void A_text_area_takes_line_breaks_and_a_masked_field_shows_only_stars()
    {
        string body = "", key = "";
        Show(() =>
        {
            body = Gui.TextArea(new(0, 0, 300, 100), "Body", body);
            key = Gui.TextField(new(0, 120, 300, 30), "Key", key, isMasked: true);
        });
        // Home and End work on the current line: "two" becomes "2two", then Up and End put the "!"
        // after "one", and Down and End put the "?" after "2two".
        Do("tap Body", "type one", "key Enter", "type two", "key Home", "type 2", "key Up", "key End", "type !", "key Down");
        Do("key End", "type ?", "tap Key", "type secret");
        Assert.Equal(("one!\n2two?", "secret"), (body, key));
        Assert.Equal(["one!\n2two?", "******"], Captions);
    }

    [Fact]
    public void Controls_keep_their_ids_and_see_no_events_behind_a_modal_window()
    {
        HashSet<(int, int)> ids = [];
        HashSet<GuiEvent> behind = [], inside = [];
        Show(() =>
        {
            // Asked again on each pass; as a set drops equal pairs, a single entry proves that the
            // ids stayed the same.
            ids.Add((Gui.ControlId(), Gui.ControlId()));
            behind.Add(Gui.Event);
            if (Gui.Button(new(0, 0, 100, 40), "Behind")) Recorded.Add("pressed");
        });
        Show(() => Gui.ModalWindow(new(200, 200, 200, 200), "Question", () => inside.Add(Gui.Event)));
        Do("tap Behind", "swipe 250 250 300 300");
        Assert.Empty(Recorded);
        // Behind the window the mouse events arrive as `Ignore`, so the code there still runs but
        // its button can't react.
        Assert.Equal([GuiEvent.Repaint, GuiEvent.Ignore], behind.Order());
        Assert.Equal([GuiEvent.Repaint, GuiEvent.MouseDown, GuiEvent.MouseDrag, GuiEvent.MouseUp], inside.Order());
        var (first, second) = Assert.Single(ids);
        Assert.NotEqual(first, second);
    }

    [Fact]
    public void A_scaled_list_follows_the_pointer_on_its_content_and_on_its_bar()
    {
        Vector2 position = default;
        Show(() =>
        {
            Gui.Scale = 2;
            position = Gui.ScrollView(new(0, 0, 200, 100), position, new(200, 400), Color.Black, _ => { });
        });
        // At scale 2, 160 pixels are 80 units of the list.
        Do("swipe 100 180 100 20");
        Assert.Equal(80, position.Y, 0.1f);
        // Here 50 pixels are 25 units on the bar, and the content is four times as high as the
        // view: 80 + 25 * 4 = 180.
        Do("swipe 392 60 392 110");
        Assert.Equal(180, position.Y, 0.1f);
    }
}
