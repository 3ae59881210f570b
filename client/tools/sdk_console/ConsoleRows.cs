/*
 * Begin sets the first row, and every control then takes its place from Next, which moves the
 * start of the following row down. Controls are drawn and read in one call, so the order of calls
 * is the order on the screen. Only the drop-downs are kept between draws.
 */
using System.Globalization;
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Lays the controls of a menu or dialog one below the other. A field is named after its label, without the colon.</summary>
internal sealed class ConsoleRows
{
    private const float Height = 34, Gap = 6, LabelWidth = 220;

    private static readonly GuiStyle ListStyle = GuiStyle.Label with { HoverBackground = GuiStyle.Button.Background };

    private readonly Dictionary<string, ComboBox> _comboBoxes = [];
    private Rect _next;

    public void Begin(float x, float y, float width) => _next = new(x, y, width, Height);

    /// <summary>
    /// A row of the usual height moves the next one down by 34 + 6 = 40.
    /// </summary>
    public Rect Next(float height = Height)
    {
        var place = _next with { Height = height };
        _next = _next with { Y = _next.Y + height + Gap };
        return place;
    }

    public bool Button(string text) => Gui.Button(Next(), text);
    public bool Toggle(string text, bool isOn) => Gui.Toggle(Next(), isOn, text);
    public string Text(string label, string? text, bool isMasked = false) =>
        Gui.TextField(Beside(label), Name(label), text ?? "", isMasked);
    public string Area(string label, string text) => Gui.TextArea(Beside(label, 150), Name(label), text);

    /// <summary>A text that is no such number gives <paramref name="otherwise"/>, or the old value.</summary>
    public T Number<T>(string label, T value, T? otherwise = null) where T : struct, IBinaryInteger<T> =>
        T.TryParse(Text(label, Debug.Text(value)), CultureInfo.InvariantCulture, out var typed) ? typed : otherwise ?? value;

    public T Choice<T>(string label, T value) where T : struct, Enum
    {
        var (place, values) = (Beside(label), Enum.GetValues<T>());
        // The box remembers whether its list is open, so it is created once for each label and
        // reused. Labels must therefore differ between choices.
        if (!_comboBoxes.TryGetValue(label, out var box)) _comboBoxes[label] = box = new(place, Name(label), Enum.GetNames<T>(), ListStyle);
        // A value without a name gives -1, which becomes 0, so the first entry is returned.
        box.SelectedItemIndex = Math.Max(0, Array.IndexOf(values, value));
        return values[box.Show()];
    }

    private static string Name(string label) => label.TrimEnd(' ', ':');

    private Rect Beside(string label, float height = Height)
    {
        var row = Next(height);
        // A row 400 wide gives its label 160; from 550 on the label stays at 220.
        float width = Math.Min(LabelWidth, row.Width * 0.4f);
        Gui.Label(row with { Width = width, Height = Height }, label);
        return row with { X = row.X + width, Width = row.Width - width };
    }
}
