using Vorna.Engine;

namespace Vorna;

/// <summary>Brings the characters that come to the toy machine.</summary>
public sealed class DInGameConveyorBelt : Component
{
    public bool IsPause { get; set; }

    public void ShowSpotsShadows(bool visible) { }
    public void PutOnDustySlot(DCharacterSlot slot) { }
}
