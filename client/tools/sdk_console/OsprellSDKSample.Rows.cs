using System.Globalization;
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// The rows of a menu or dialog. Each draws at the cursor and moves it down. A field is named after its label, without the colon.
public sealed partial class OsprellSDKSample
{
    private const int width = 300, height = 50, subHeight = 40, minHeight = 30, padding = 10;
    private const int Indent = 60, AreaHeight = 150, MarkSize = 18;

    private static readonly GuiStyle RowLabelStyle = new() { TextSize = 10.5f, Padding = 0 };
    private static readonly GuiStyle ToggleStyle = new() { OnBackground = Color.Clear, Padding = MarkSize + 8 };
    private static readonly GuiStyle comboBoxListStyle = new()
    {
        Background = new(0.2f, 0.21f, 0.26f),
        HoverBackground = GuiStyle.Button.HoverBackground,
        Padding = 4,
    };

    private int x, y;

    /// <summary>Where the field of a labelled row begins, counted from the cursor, and its size.</summary>
    private readonly record struct FieldPlace(int Left, int Width, int Height = subHeight);

    private static string NameOf(string label) => label.TrimEnd(' ', ':');

    private static ComboBox NewComboBox<T>(string name, Rect place, T shown) where T : struct, Enum
    {
        GuiContent[] entries = [.. Enum.GetNames<T>().Select(entry => new GuiContent(entry))];
        var box = new ComboBox(place, entries[0], entries, "button", "box", comboBoxListStyle) { Name = name };
        box.Select(Array.IndexOf(Enum.GetValues<T>(), shown));
        return box;
    }

    // A label of one word gets smaller instead of being broken in the middle.
    private static void RowLabel(Rect place, string label) =>
        Gui.Label(place, label, RowLabelStyle with { Wraps = label.TrimEnd().Contains(' ') });

    private static bool Toggle(Rect place, string text, bool isOn)
    {
        var mark = Rect.Around(new(place.X + MarkSize / 2f, place.Center.Y), new(MarkSize));
        Gui.Box(mark, GuiStyle.Button.HoverBackground!.Value);
        if (isOn) Gui.Box(Rect.Around(mark.Center, mark.Size - new Vector2(8)), Color.White);
        return Gui.Toggle(place, isOn, text, ToggleStyle);
    }

    private Rect NextRow(int rowHeight, int left = 0, int rowWidth = width)
    {
        var place = new Rect(x + left, y + padding, rowWidth, rowHeight);
        y += padding + rowHeight;
        return place;
    }

    private bool ButtonRow(string text) => Gui.Button(NextRow(height), text);
    private bool IndentedButtonRow(string text) => Gui.Button(NextRow(height, Indent, width - Indent), text);
    private bool ToggleRow(string text, bool isOn) => Toggle(NextRow(subHeight, Indent, width - Indent), text, isOn);

    /// <summary>A short field, and beside it the button that uses its text.</summary>
    private bool FieldAndButtonRow(string fieldName, ref string text, string button)
    {
        text = Gui.TextField(new(x, y + padding, Indent - padding, height), fieldName, text);
        return IndentedButtonRow(button);
    }

    private string TextRow(string label, string? text, FieldPlace field, bool isMasked = false)
    {
        RowLabel(new(x, y + padding, field.Left, field.Height), label);
        return Gui.TextField(NextRow(field.Height, field.Left, field.Width), NameOf(label), text ?? "", isMasked);
    }

    private string AreaRow(string label, string text, int left, int areaWidth)
    {
        RowLabel(new(x, y + padding, left, minHeight), label);
        return Gui.TextArea(NextRow(AreaHeight, left, areaWidth), NameOf(label), text);
    }

    /// <summary>Text that is not a valid number gives <paramref name="otherwise"/>, or else the old value.</summary>
    private T NumberRow<T>(string label, T value, FieldPlace field, T? otherwise = null) where T : struct, IBinaryInteger<T> =>
        T.TryParse(TextRow(label, Debug.Text(value), field), CultureInfo.InvariantCulture, out var typed) ? typed : otherwise ?? value;

    /// <summary>A drop-down has a fixed place, so its label follows it rather than the cursor.</summary>
    private int ComboRow(string label, ComboBox box, int rowHeight = subHeight)
    {
        RowLabel(box.Place with { X = x, Width = box.Place.X - x }, label);
        NextRow(rowHeight);
        return box.Show();
    }

    private T EnumRow<T>(string label, ComboBox box, T value) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        box.Select(Array.IndexOf(values, value));
        return values[ComboRow(label, box)];
    }
}
