using Vorna.Engine;

namespace Vorna;

/// <summary>The coloured mark that the editor of homes puts on a bone.</summary>
public sealed class DBoneIndicatorWidget : Component
{
    [Wired] private Color _restoreColor = new(0, 1, 1);

    // Resets the colour when the pool reuses it.
    protected override void OnEnabled() => RestoreColor();

    public void SetColor(Color color) => Get<SpriteRenderer>()?.Color = color;
    public void RestoreColor() => SetColor(_restoreColor);
}
