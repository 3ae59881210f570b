using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// The immediate-mode interface of the tools, for use inside <see cref="GuiPanel.OnGUI"/>. Positions are relative to the top left
/// corner of the enclosing area. Each control is an ordinary object, named after its text, so scripts press it like any other.
/// </summary>
public static partial class Gui
{
    private const float IconSize = 16, DisabledAlpha = 0.35f;

    public static void Label(Rect place, GuiContent content, GuiStyle? style = null)
    {
        style ??= GuiStyle.Label;
        var control = Control("Label", Inside(place, style));
        if (style.Background.A > 0 || control.Get<Image>() != null) control.Paint(style.Background, style.Face);
        Show(control, content, style);
    }

    public static void Box(Rect place, Color color) => Control("Box", place).Paint(color);
    public static void Box(Rect place, GuiStyle style) => Control("Box", Inside(place, style)).Paint(style.Background, style.Face);

    public static void Picture(Rect place, Sprite? sprite, Color color)
    {
        var image = Control("Picture", place).GameObject.GetOrAdd<Image>();
        (image.Sprite, image.Color, image.TakesTouches) = (sprite, color, false);
    }

    /// <returns>Whether it was clicked since the last pass.</returns>
    public static bool Button(Rect place, GuiContent content, GuiStyle? style = null, bool isEnabled = true, string? name = null)
    {
        style ??= GuiStyle.Button;
        var control = Control(name ?? content.Text.Trim(' ', ':'), Inside(place, style));
        if (control.Get<Button>() is not { } button)
        {
            button = control.GameObject.Add<Button>();
            button.Clicked += () => control.WasUsed = true;
        }
        button.Interactable = isEnabled;
        var background = isEnabled && IsHovered(control) ? style.HoverBackground ?? style.Background : style.Background;
        control.Paint(button.State == PressState.Pressed ? style.OnBackground : background, style.Face);
        Show(control, content, isEnabled ? style : style with { TextColor = style.TextColor.WithAlpha(DisabledAlpha) });
        return control.TakeUse();
    }

    /// <summary>A button that is lit while it is on.</summary>
    public static bool Toggle(Rect place, bool isOn, GuiContent content, GuiStyle? style = null, string? name = null)
    {
        style ??= GuiStyle.Button;
        if (isOn) style = style with { Background = style.OnBackground, HoverBackground = null };
        return isOn != Button(place, content, style, name: name);
    }

    /// <summary>While focused it keeps what is typed, so a number may be empty or invalid during editing.</summary>
    public static string TextField(Rect place, string name, string text, bool isMasked = false, GuiStyle? style = null) =>
        Field(place, name, text, style ?? GuiStyle.Field, isMasked);

    /// <summary>A field of several lines, in which the enter key begins a new one.</summary>
    public static string TextArea(Rect place, string name, string text) =>
        Field(place, name, text, GuiStyle.Field with { Wraps = true, Alignment = TextAlignment.TopLeft }, isMasked: false);

    /// <summary>Focuses the field of that name, which this pass must have drawn in this area.</summary>
    public static void Focus(string name) => CurrentArea.GameObject.Find(name)?.Get<TextField>()?.Focus();

    /// <summary>One column of entries, over the controls around it.</summary>
    public static int SelectionGrid(Rect place, int selected, IReadOnlyList<string> entries, GuiStyle style, GuiStyle box)
    {
        var list = Control("List", place);
        list.IsOnTop = true;
        list.Paint(box.Background, box.Face);
        int chosen = selected;
        float height = place.Height / entries.Count;
        Pass(list, () =>
        {
            for (int i = 0; i < entries.Count; i++)
                if (Toggle(new(0, i * height, place.Width, height), i == selected, entries[i], style) != (i == selected)) chosen = i;
        });
        return chosen;
    }

    /// <summary>The height of a wrapped text. This lays the text out, so cache the result.</summary>
    public static float HeightOf(string text, float width, GuiStyle style)
    {
        TextBlock block = style.HasTags ? new Label() : new PlainText();
        (block.Text, block.Size) = (text, style.TextSize);
        return block.Measure(width - 2 * style.Padding).Y;
    }

    private static Rect Inside(Rect place, GuiStyle style) => Rect.Around(place.Center, place.Size - new Vector2(2 * style.Margin));

    private static bool IsHovered(GuiControl control) =>
        control.Rect.Rect.Contains(control.Rect.ScreenToLocal(Input.Pointer)) && UnderPointer() == control.GameObject;

    private static void Show(GuiControl control, GuiContent content, GuiStyle style)
    {
        control.Write(content.Text, style, indent: content.Icon == null ? 0 : IconSize);
        Pass(control, () =>
        {
            if (content.Icon == null) return;
            var size = control.Rect.Size;
            var middle = new Vector2(content.Text == "" ? size.X / 2 : style.Padding + IconSize / 2, size.Y / 2);
            Picture(Rect.Around(middle, new(IconSize)), content.Icon, style.TextColor);
        });
    }

    private static string Field(Rect place, string name, string text, GuiStyle style, bool isMasked)
    {
        var control = Control(name, Inside(place, style));
        control.Write(null, style);
        if (control.Get<TextField>() is not { } field)
        {
            control.GameObject.Add<Mask>();
            control.Paint(style.Background);   // before the field is added, so that its caret is drawn over the background
            field = new TextField { Text = control.Caption, IsMasked = isMasked, HasLines = style.Wraps };
            control.GameObject.Add(field);
            field.Changed += _ => control.WasUsed = true;
        }
        control.Paint(field.IsFocused ? Color.Lerp(style.Background, style.OnBackground, 0.4f) : style.Background, style.Face);
        if (control.TakeUse()) text = field.Value;
        else if (!field.IsFocused && field.Value != text) field.SetSilently(text);
        return text;
    }
}
