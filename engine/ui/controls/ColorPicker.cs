/*
 * Keeps one colour in step across four sliders, a text field and a swatch: editing a slider or the
 * text assigns Value, whose setter updates the controls.
 */
namespace Vorna.Engine;

/// <summary>A colour, mixed with four sliders or typed as "#rrggbbaa".</summary>
public sealed class ColorPicker : Component
{
    private Color _value = Color.White;

    [Wired] public Slider Red { get; set; } = null!;
    [Wired] public Slider Green { get; set; } = null!;
    [Wired] public Slider Blue { get; set; } = null!;
    [Wired] public Slider Alpha { get; set; } = null!;
    [Wired] public TextField Code { get; set; } = null!;
    [Wired] public Image Swatch { get; set; } = null!;

    public Color Value
    {
        get => _value;
        set
        {
            // Needs the controls wired first, as none is checked for null.
            Swatch.Color = _value = value;
            Red.SetSilently(value.R);
            Green.SetSilently(value.G);
            Blue.SetSilently(value.B);
            Alpha.SetSilently(value.A);
            var bytes = value.ToSkia();
            // Leaves the text alone while it is being typed; otherwise bytes 255, 128, 0, 255 give
            // "#ff8000ff".
            if (!Code.IsFocused) Code.SetSilently($"#{bytes.Red:x2}{bytes.Green:x2}{bytes.Blue:x2}{bytes.Alpha:x2}");
        }
    }

    protected internal override void OnCreated()
    {
        // Any slider's change rereads all four.
        foreach (var slider in new[] { Red, Green, Blue, Alpha })
            slider.Changed += _ => Value = new Color(Red.Value, Green.Value, Blue.Value, Alpha.Value);
        Code.Changed += text =>
        {
            // Text that fails to parse leaves the colour as it was.
            if (Color.TryParse(text, out var typed)) Value = typed;
        };
    }
}
