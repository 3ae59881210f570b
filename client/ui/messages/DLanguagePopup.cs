namespace Vorna;

/// <summary>Asks for the player's language.</summary>
public sealed class DLanguagePopup : DPopupBase
{
    public void SetConfirmStyle(bool isActiveCloseButton) { }
}
