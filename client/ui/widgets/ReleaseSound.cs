using Vorna.Engine;

namespace Vorna;

/// <summary>Plays a sound when the slider or switch on its object is let go. On a volume slider that is a sample of the volume.</summary>
public sealed class ReleaseSound : Component, IPointerUp
{
    void IPointerUp.OnPointerUp(PointerEvent e) => DSoundPlayer.PlaySound("SFX_UI_Btn_Change");
}
