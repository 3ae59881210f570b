using Vorna.Engine;

namespace Vorna;

/// <summary>Hides a picture as long as the window leaves less than this height for it.</summary>
public sealed class NeedsRoom : Component
{
    [Wired] private float _height;

    protected override void OnLateFrame() => Get<Image>()!.Enabled = ((RectTransform)Transform).Height >= _height;
}
