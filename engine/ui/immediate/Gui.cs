using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// The immediate-mode interface of the tools, for use inside <see cref="GuiPanel.OnGUI"/>. Places count from the top left corner of
/// the area around. Each control is an ordinary object, named after its text, so scripts press it like any other.
/// </summary>
public static class Gui
{
    private const float WheelStep = 60, TitleHeight = 24;

    private static readonly Color Chosen = new(0, 0.4f, 0.6f), Dim = new(0, 0, 0, 0.5f);

    private static GuiControl? _area;

    /// <summary>The pointer was let go in this frame, anywhere.</summary>
    public static bool IsMouseUp => Input.Touches.Any(touch => touch.Phase == TouchPhase.Ended);

    internal static void Pass(GuiControl area, Action content)
    {
        var outer = _area;
        _area = area;
        try { content(); }
        finally
        {
            _area = outer;
            area.EndPass();
        }
    }

    public static void Label(Rect place, string text, GuiStyle? style = null)
    {
        style ??= GuiStyle.Label;
        var control = Control("Label", place);
        if (style.Background.A > 0 || control.Get<Image>() != null) control.Paint(style.Background);
        control.Write(text, style);
    }

    public static void Box(Rect place, Color color) => Control("Box", place).Paint(color);

    public static void Picture(Rect place, Sprite? sprite, Color color)
    {
        var image = Control("Picture", place).GameObject.GetOrAdd<Image>();
        (image.Sprite, image.Color, image.TakesTouches) = (sprite, color, false);
    }

    /// <returns>It was clicked since the last pass.</returns>
    public static bool Button(Rect place, string text, GuiStyle? style = null, bool isEnabled = true, string? name = null)
    {
        style ??= GuiStyle.Button;
        var control = Control(name ?? text.Trim(' ', ':'), place);
        if (control.Get<Button>() is not { } button)
        {
            button = control.GameObject.Add<Button>();
            button.Clicked += () => control.WasUsed = true;
        }
        button.Interactable = isEnabled;
        bool isHovered = isEnabled && control.Rect.Rect.Contains(control.Rect.ScreenToLocal(Input.Pointer));
        var face = isHovered ? style.HoverBackground ?? style.Background : style.Background;
        control.Paint(button.State == PressState.Pressed ? Chosen : face);
        control.Write(text, isEnabled ? style : style with { TextColor = style.TextColor.WithAlpha(0.35f) });
        return control.TakeUse();
    }

    /// <summary>A button that is lit while it is on.</summary>
    public static bool Toggle(Rect place, bool isOn, string text, GuiStyle? style = null)
    {
        style ??= GuiStyle.Button;
        return isOn != Button(place, text, isOn ? style with { Background = Chosen, HoverBackground = null } : style);
    }

    /// <summary>While it has the keys it keeps what is typed, so a number may be empty or wrong on its way.</summary>
    public static string TextField(Rect place, string name, string text, bool isMasked = false) =>
        Field(place, name, text, GuiStyle.Field, isMasked);

    public static string TextArea(Rect place, string name, string text) =>
        Field(place, name, text, GuiStyle.Field with { Wraps = true, Alignment = TextAlignment.TopLeft }, isMasked: false);

    /// <summary>One column of entries, over the controls around it.</summary>
    public static int SelectionGrid(Rect place, int selected, IReadOnlyList<string> entries, GuiStyle style, GuiStyle box)
    {
        var list = Control("List", place);
        list.IsOnTop = true;
        list.Paint(box.Background);
        int chosen = selected;
        float height = place.Height / entries.Count;
        Pass(list, () =>
        {
            for (int i = 0; i < entries.Count; i++)
                if (Toggle(new(0, i * height, place.Width, height), i == selected, entries[i], style) != (i == selected)) chosen = i;
        });
        return chosen;
    }

    public static void Area(Rect place, string name, Action content) => Pass(Control(name, place), content);

    /// <summary>Scrolls by dragging and by the wheel. The content is told how far it is scrolled; infinity stands for its end.</summary>
    /// <returns>The position for the next pass.</returns>
    public static Vector2 ScrollView(Rect place, Vector2 position, Vector2 contentSize, Color background, Action<Vector2> content)
    {
        var view = Control("ScrollView", place);
        if (view.Get<Mask>() == null)
        {
            view.GameObject.Add<Mask>();
            var listener = view.GameObject.Add<Scroller>();
            listener.Control = view;
        }
        view.Paint(background);
        position = Vector2.Clamp(position + view.Scrolled, Vector2.Zero, Vector2.Max(Vector2.Zero, contentSize - place.Size));
        view.Scrolled = default;
        Pass(view, () =>
        {
            Area(new(-position.X, -position.Y, contentSize.X, contentSize.Y), "Content", () => content(position));
            float shown = place.Height / contentSize.Y;
            if (shown < 1) Box(new(place.Width - 4, position.Y * shown, 4, place.Height * shown), GuiStyle.Button.Background);
        });
        return position;
    }

    /// <summary>A window that takes all presses. Use it at the top of a pass, not inside an area.</summary>
    public static void ModalWindow(Rect place, string title, Action content)
    {
        Box(Screen.SafeArea, Dim);
        Area(place, title, () =>
        {
            Box(new(0, 0, place.Width, place.Height), GuiStyle.Box.Background);
            Label(new(0, 0, place.Width, TitleHeight), title, GuiStyle.Button);
            content();
        });
    }

    /// <summary>The height of a wrapped text. It is laid out for this, so keep the result while the text stays.</summary>
    public static float HeightOf(string text, float width, GuiStyle style) =>
        new PlainText { Text = text, Size = style.TextSize }.Measure(width - 2 * style.Padding).Y;

    private static GuiControl Control(string name, Rect place) =>
        (_area ?? throw new InvalidOperationException("Controls can be drawn only inside OnGUI.")).Child(name, place);

    private static string Field(Rect place, string name, string text, GuiStyle style, bool isMasked)
    {
        var control = Control(name, place);
        control.Write(null, style);
        if (control.Get<TextField>() is not { } field)
        {
            control.GameObject.Add<Mask>();
            field = new TextField { Text = isMasked ? null : control.Caption };
            control.GameObject.Add(field);
            field.Changed += _ => control.WasUsed = true;
        }
        control.Paint(field.IsFocused ? Color.Lerp(style.Background, Chosen, 0.4f) : style.Background);
        if (control.TakeUse()) text = field.Value;
        else if (!field.IsFocused && field.Value != text) field.SetSilently(text);
        if (isMasked) control.Caption!.Text = new string('*', field.Value.Length);
        return text;
    }

    private sealed class Scroller : Component, IDrag, IWheel
    {
        public GuiControl Control { get; set; } = null!;

        public void OnDrag(PointerEvent e) => Control.Scrolled += new Vector2(-e.Delta.X, e.Delta.Y);
        public void OnWheel(PointerEvent e) => Control.Scrolled -= new Vector2(0, e.Wheel * WheelStep);
    }
}
