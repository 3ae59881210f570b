using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows that the player has reached a new level.</summary>
public sealed class DLevelUpPopup : DPopupBase
{
    public void SetUserLevelUpData(UserLevelUpNotify notify) { }
}
