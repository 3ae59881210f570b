namespace Vorna;

public sealed class DShopPopup : DPopupBase
{
    public enum E_TAB_STATE { NONE = -1, HEART, RUBY, COIN, COUNT }

    private const string Folder = DPopupContainer.PopupPath + "Shop/";

    /// <summary>Where there is no shop, nothing may lead there.</summary>
    public static bool Exists => DPopupContainer.HasTemplate("ShopPopup", Folder);

    public static void Open(E_TAB_STATE tabState, Action? onClose = null) =>
        (DPopupManager.Instance.OpenPopup("ShopPopup", onClose: onClose, path: Folder) as DShopPopup)?.SelectTab(tabState);

    public void SelectTab(E_TAB_STATE tabState) { }
}
