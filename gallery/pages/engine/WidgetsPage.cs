/*
 * Shows the interactive widgets and reports what they do in one status line. Show makes that label
 * first, because each of the five methods it then calls takes it and writes to it from its
 * handlers. Apart from the label and the ground the sections share no state. Where a widget gets a
 * starting value, its handler is attached afterwards, so the line keeps its first text until
 * somebody presses something.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class WidgetsPage : Page
{
    public override string About => "buttons, switches, sliders, tabs and text fields";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Widgets");
        var status = Kit.Text(ground, "Press something", Kit.At(0, 1072, 640, 48), 28);
        ShowButtons(ground, status);
        ShowSwitches(ground, status);
        ShowSliders(ground, status);
        ShowTabs(ground, status);
        ShowField(ground, status);
    }

    private static void ShowButtons(RectTransform ground, Label status)
    {
        // Captured by the six buttons of the loop, so it counts their presses together.
        int clicks = 0;
        string[] kinds = ["main", "second", "quiet"];
        for (int i = 0; i < kinds.Length; i++)
        {
            // The handlers need a copy made in each round; the loop variable i is shared and would
            // be 3, past the array's end, by the time of a press.
            string kind = kinds[i];
            Kit.Button(ground, kind, kind, Kit.At(16 + 208 * i, 136, 192, 112), () => status.Text = $"{kind}, click {++clicks}");
            Kit.Button(ground, "small-" + kind, kind, Kit.At(16 + 208 * i, 264, 192, 72), () =>
                status.Text = $"small {kind}, click {++clicks}");
        }
        Kit.Disable(Kit.Button(ground, "main", "locked", Kit.At(16, 352, 192, 112)));
        Kit.Disable(Kit.Button(ground, "small-main", "sold", Kit.At(224, 372, 192, 72)));
        Kit.IconButton(ground, "main", "play", 432, 360, () => status.Text = "play");
        Kit.Disable(Kit.IconButton(ground, "second", "check", 528, 360));
    }

    private static void ShowSwitches(RectTransform ground, Label status)
    {
        for (int i = 0; i < 2; i++)
        {
            var row = Kit.Picture(ground, "panels/row", Kit.At(16 + 312 * i, 480, 296, 104));
            Kit.Text(row.Transform, i == 0 ? "Music" : "Tips", Kit.At(24, 28, 120, 48), 32, TextAlignment.Left);
            var place = Kit.At(156, 18, 120, 64);
            var area = Kit.Box(row.Transform, "Switch", place).Transform;
            var toggle = row.GameObject.Add<Toggle>();
            // Both marks lie in the same place, each with its own knob, and belong to the two
            // states of the toggle.
            toggle.OnMark = Kit.Picture(area, "parts/switch-on", Kit.At(0, 0, 120, 64)).GameObject;
            toggle.OffMark = Kit.Picture(area, "parts/switch-off", Kit.At(0, 0, 120, 64)).GameObject;
            // The knob overhangs the 120 wide switch by 4 in either state: 60 + 64 = 124 on the
            // right, -4 on the left.
            Kit.Picture(toggle.OnMark.Transform, "parts/switch-knob", Kit.At(60, 1, 64, 64));
            Kit.Picture(toggle.OffMark.Transform, "parts/switch-knob", Kit.At(-4, 1, 64, 64));
            // The first switch, Music, starts on and the second, Tips, off.
            toggle.SetSilently(i == 0);
            toggle.Changed += isOn => status.Text = isOn ? "on" : "off";
        }
    }

    private static void ShowSliders(RectTransform ground, Label status)
    {
        var row = Kit.Picture(ground, "panels/row", Kit.At(16, 600, 608, 104)).Transform;
        Kit.Picture(row, "icons/sound", Kit.At(24, 18, 64, 64));
        var slider = Kit.Picture(row, "parts/slider-ground", Kit.At(112, 34, 320, 32)).GameObject.Add<Slider>();
        // Leaves half a knob free at both ends, so the knob's centre has 320 - 64 = 256 to travel.
        var lane = Kit.Box(slider.Transform, "Lane", RectTransform.Filling(32, 0, 32)).Transform;
        slider.Filled = (RectTransform)Kit.Picture(lane, "parts/slider-fill", RectTransform.Filling(-32, 0, -8)).Transform;
        slider.Handle = (RectTransform)Kit.Picture(lane, "parts/slider-knob", new RectTransform(0, 0, 64, 64)).Transform;
        // The range comes before the value, so that 70 lies within it when it is set.
        slider.Max = 100;
        slider.WholeNumbers = true;
        slider.Value = 70;
        // Written by hand to match the value above, since the handler that keeps it up to date is
        // not attached yet.
        var number = Kit.Text(row, "70", Kit.At(456, 26, 128, 48), 36);
        slider.Changed += value => status.Text = number.Text = $"{value}";
    }

    private static void ShowTabs(RectTransform ground, Label status)
    {
        var area = Kit.Box(ground, "Tabs", Kit.At(16, 720, 608, 216));
        var bar = Kit.Box(area.Transform, "Bar", Kit.At(24, 0, 560, 80));
        var row = bar.Add<HorizontalGroup>();
        (row.ChildWidth, row.Spacing, row.Alignment) = (ChildSize.Fill, -8, default);
        var tabs = area.Add<Tabs>();
        // The two samples show how a tab looks at rest and when selected; they differ in picture
        // and text colour.
        tabs.RestingSample = Sample("panels/tab", Color.White);
        tabs.SelectedSample = Sample("panels/tab-active", Kit.Plum);
        foreach (string name in new[] { "Hearts", "Rubies", "Coins" })
        {
            // Starts at 72 while the bar reaches down to 80, so sheet and tabs overlap by 8.
            var page = Kit.Picture(area.Transform, "panels/sheet", Kit.At(0, 72, 608, 136));
            Kit.Text(page.Transform, name, RectTransform.Filling(), 40);
            // The order of adding sets the index that TabSelected reports.
            tabs.Items.Add(new Tab { Name = name, Page = page.GameObject });
        }
        // The pages were added after the bar and would cover its lower edge; as the last sibling
        // it is drawn over them.
        bar.Transform.SetAsLastSibling();
        // Comes after the samples and the items, which it needs in place.
        tabs.Init();
        tabs.TabSelected += index => status.Text = tabs.Items[index].Name;

        Button Sample(string art, Color color)
        {
            var face = Kit.Picture(bar.Transform, art, Kit.At(0, 0, 180, 80));
            Kit.Text(face.Transform, "", RectTransform.Filling(0, 6, 0, 12), 30, color: color);
            return face.GameObject.Add<Button>();
        }
    }

    private static void ShowField(RectTransform ground, Label status)
    {
        var face = Kit.Picture(ground, "panels/input", Kit.At(16, 952, 608, 96));
        var field = face.GameObject.Add<TextField>();
        // The mask cuts off text that grows wider than the field. The typed text and the
        // placeholder fill the same frame, so they start at the same spot.
        var frame = Kit.Box(face.Transform, "Frame", RectTransform.Filling(28, 12, 28, 8));
        frame.Add<Mask>();
        field.Text = Kit.Text(frame.Transform, "", RectTransform.Filling(), 36, TextAlignment.Left);
        field.Placeholder =
            Kit.Text(frame.Transform, "Your name", RectTransform.Filling(), 36, TextAlignment.Left, Kit.Plum.WithAlpha(0.5f)).GameObject;
        field.FocusedSprite = Kit.Art("panels/input-active");
        // The handler below repeats this number in its text, so change both together.
        field.Limit = 40;
        // Length counts UTF-16 units, so many emoji count as two or more.
        field.Changed += text => status.Text = $"{text.Length} of 40";
    }
}
