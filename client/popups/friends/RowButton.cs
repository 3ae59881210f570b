using Vorna.Engine;

namespace Vorna;

/// <summary>A small button whose words turn flat and brown while it can't be pressed, since it often says why: "Sent".</summary>
public sealed class RowButton : Component
{
    [Wired] private Button _button = null!;
    [Wired] private Label _label = null!;
    [Wired] private Color _disabledColor;
    private (Color Color, float Outline)? _usualLook;

    public void OnClickAddListener(Action action) => _button.OnClickAddListener(action);

    /// <param name="textKey">Null keeps its words.</param>
    public void Show(bool canBePressed, string? textKey = null)
    {
        _usualLook ??= (_label.Color, _label.OutlineWidth);
        _button.Interactable = canBePressed;
        (_label.Color, _label.OutlineWidth) = canBePressed ? _usualLook.Value : (_disabledColor, 0);
        if (textKey != null) _label.Text = DDataManager.Instance.GameData.StringDescriptorManager.GetString(textKey);
    }
}
