namespace Vorna;

public sealed class DShopPopup : DPopupBase
{
    /// <summary>
    /// Counting starts at HEART = 0, so COUNT is 3.
    /// </summary>
    public enum E_TAB_STATE { NONE = -1, HEART, RUBY, COIN, COUNT }

    public void SelectTab(E_TAB_STATE tabState) { }
}
