namespace Vorna;

public sealed class DShopPopup : DPopupBase
{
    public static readonly PopupAddress<DShopPopup> Address = new("Shop/ShopPopup");

    public enum E_TAB_STATE { NONE = -1, HEART, RUBY, COIN, COUNT }

    public static void Open(E_TAB_STATE tabState, Action? onClose = null) => Address.Open(onClose: onClose)?.SelectTab(tabState);

    public void SelectTab(E_TAB_STATE tabState) { }
}
