namespace Vorna;

/// <summary>Shows the experience that a stage has brought the characters.</summary>
public sealed class DCharacterExpPopup : DPopupBase
{
    public void SetInGameController(DInGameController controller) { }
}
