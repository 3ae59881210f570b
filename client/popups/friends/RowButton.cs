using Vorna.Engine;

namespace Vorna;

/// <summary>A small button in a row. While it is disabled its label is plain and readable, since it shows a state such as "Sent".</summary>
public sealed class RowButton : Component
{
    [Wired] private Button _button = null!;
    [Wired] private Label _label = null!;
    [Wired] private Color _disabledColor;
    private (Color Color, float Outline)? _usualLook;

    public void OnClickAddListener(Action action) => _button.OnClickAddListener(action);

    /// <param name="textKey">Null keeps the label's text.</param>
    public void Show(bool canBePressed, string? textKey = null)
    {
        _usualLook ??= (_label.Color, _label.OutlineWidth);
        _button.Interactable = canBePressed;
        (_label.Color, _label.OutlineWidth) = canBePressed ? _usualLook.Value : (_disabledColor, 0);
        if (textKey != null) _label.Text = StringDescriptor.GetString(textKey);
    }
}
