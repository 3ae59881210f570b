using Vorna.Engine;

namespace Vorna;

/// <summary>Opens and closes popups.</summary>
public sealed class DPopupManager : DSingleton<DPopupManager>
{
    /// <summary>The open popup of that name, or none.</summary>
    public Component? GetActivePopup(string popupName) => null;

    public void CloseAllPopup() { }
    public void ClearPopupManager() { }
}
