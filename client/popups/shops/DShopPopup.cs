/*
 * Runs the shop window with its three tabs. Selecting a tab requests its products once per
 * opening, and the answer passes through RefreshShopItemList to the list box of that kind. Rubies
 * take one more step, because their box asks the store for prices before it shows anything.
 * _itemListIsInits remembers which tabs have been requested, and _currTabState which one a refresh
 * applies to. Slots call back into the popup to refresh it after a purchase or an error.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Hearts, rubies and coins, each on a tab that fetches its products when it is first shown.</summary>
public sealed class DShopPopup : DPopupBase
{
    public static readonly PopupAddress<DShopPopup> Address = new("Shop/ShopPopup");

    /// <summary>
    /// The values serve as indexes into the tabs, ListBoxes and _itemListIsInits. A new tab goes
    /// before COUNT, at the same position in all of them, and needs a branch in GetTabName and
    /// RequestShop.
    /// </summary>
    public enum E_TAB_STATE { NONE = -1, HEART, RUBY, COIN, COUNT }

    [Wired] private DHeartShopListBox _heartShopListBox = null!;
    [Wired] private DRubyShopListBox _rubyShopListBox = null!;
    [Wired] private DCoinShopListBox _coinShopListBox = null!;
    [Wired] private Button _closeButton = null!, _fundMethodBtn = null!, _repaymentMethodBtn = null!;
    [Wired] private DTabsOverride _shopTabs = null!;
    [Wired] private GameObject _shopGuideDesc = null!, _parcelTakenNote = null!;
    /// <summary>
    /// True from the moment a tab's products are requested, not from when they arrive. An error
    /// sets it back to false.
    /// </summary>
    private readonly bool[] _itemListIsInits = new bool[(int)E_TAB_STATE.COUNT];
    private E_TAB_STATE _currTabState = E_TAB_STATE.NONE;

    /// <summary>A guest has not yet been offered to sign in during this visit.</summary>
    public bool IsOpenShopAndFirstClickRubyBuyButton { get; set; }

    /// <summary>
    /// Must keep the order of E_TAB_STATE, since RefreshCurrShopItemList indexes it with the
    /// current tab.
    /// </summary>
    private DShopListBox[] ListBoxes => [_heartShopListBox, _rubyShopListBox, _coinShopListBox];

    /// <summary>If the shop is open already and no close callback is given, this only selects the tab.</summary>
    public static void Open(E_TAB_STATE tabState, Action? onClose = null) =>
        (onClose == null && Address.Active is { IsClosed: false } open ? open : Address.Open(onClose: onClose))?.SelectTab(tabState);

    public static void ShowPurchaseSuccess() => PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_Shop_Desc_Purchase_success"));

    public static string GetTabName(E_TAB_STATE tabState) => tabState switch
    {
        E_TAB_STATE.HEART => StringDescriptor.GetString("Lobby_Common_Words_ActionPoint"),
        E_TAB_STATE.RUBY => StringDescriptor.GetString("All_Shop_Button_Ruby"),
        E_TAB_STATE.COIN => StringDescriptor.GetString("All_Shop_Button_Coin"),
        _ => "",
    };

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(Close);
        _fundMethodBtn.OnClickAddListener(() => Publisher.ShowNoticeBasedOnFundSettlementMethods());
        _repaymentMethodBtn.OnClickAddListener(() => Publisher.ShowNoticeIndicationOfSpecificRepaymentMethod());
        // Names go by position, so the template's tabs must stand in the order heart, ruby, coin.
        foreach (var (i, tab) in _shopTabs.Items.Index()) tab.Name = GetTabName((E_TAB_STATE)i);
        _shopTabs.Init();
        _shopTabs.TabSelected += OnTabSelected;
        SetActiveShopDesc();
    }

    // Japanese law requires two notices in every shop.
    private void SetActiveShopDesc()
    {
        bool isJapan = Publisher.GetOsprellLanguage() == Sdk.OsprellLanguage.OsprellJapanese;
        _fundMethodBtn.GameObject.SetActive(isJapan);
        _repaymentMethodBtn.GameObject.SetActive(isJapan);
        _shopGuideDesc.SetActive(!isJapan);
    }

    /// <summary>
    /// Makes each opening start afresh: the lists are emptied and the flags cleared, so every tab
    /// fetches its products again when selected. The sign-in offer for guests is armed again too.
    /// </summary>
    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        IsOpenShopAndFirstClickRubyBuyButton = true;
        Array.Clear(_itemListIsInits);
        foreach (var listBox in ListBoxes) listBox.Clear();
        _parcelTakenNote.SetActive(false);
        // Paid orders are kept by the ruby slot before it requests their grant. Opening the shop
        // is the occasion to take up those still open.
        PaidRubyOrder.FinishOpen();
    }

    public override void OnOpenCompleted() => App.UpdateState();

    /// <summary>
    /// The sound belongs to closing itself, so it also plays when something other than the close
    /// button closes the popup.
    /// </summary>
    public override void OnClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        base.OnClose();
    }

    public void SelectTab(E_TAB_STATE tabState) => _shopTabs.SelectTab((int)tabState);

    /// <summary>Clears the current tab and requests its products again.</summary>
    public void RefreshCurrShopItemList()
    {
        // NONE is -1 and would be an invalid index below. It holds until a tab has been selected
        // for the first time.
        if (_currTabState == E_TAB_STATE.NONE) return;
        ListBoxes[(int)_currTabState].Clear();
        // Requests without looking at _itemListIsInits, so a tab that is already filled is fetched
        // again. The list stays empty until the answer comes.
        RequestShop(_currTabState);
        if (_currTabState == E_TAB_STATE.HEART) DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        else DSoundPlayer.PlaySound(_currTabState == E_TAB_STATE.RUBY ? "SFX_UI_RubyGet" : "SFX_UI_CoinGet");
    }

    /// <summary>Fills the tab that sells this kind of product.</summary>
    public void RefreshShopItemList<T>(int shopId, List<T> productList)
    {
        // The list's element type chooses the tab, not the one currently selected, so a late
        // answer still fills its own tab. Rubies don't go through InitList, which does nothing for
        // them.
        if (productList is List<HeartProduct>) _heartShopListBox.InitList(shopId, productList, this);
        else if (productList is List<CoinProduct>) _coinShopListBox.InitList(shopId, productList, this);
        else if (productList is List<RubyProduct> rubies) ShowRubies(shopId, rubies);
    }

    // There are none after the day's parcel.
    private void ShowRubies(int shopId, List<RubyProduct> productList)
    {
        // Set on every answer in both directions, so the note goes away when products are offered
        // again. An empty list is never sent to the store for prices.
        _parcelTakenNote.SetActive(productList.Count == 0);
        if (productList.Count == 0) _rubyShopListBox.Clear();
        else _rubyShopListBox.AskPrices(shopId, productList, this);
    }

    private void OnTabSelected(int index)
    {
        _currTabState = (E_TAB_STATE)index;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The current tab is already recorded above, so a refresh works even when nothing is
        // requested here.
        if (_itemListIsInits[index]) return;
        // Set before the request, so that switching away and back while it is under way doesn't
        // send a second one.
        _itemListIsInits[index] = true;
        RequestShop(_currTabState);
    }

    private void RequestShop(E_TAB_STATE tab)
    {
        // Anything other than HEART or RUBY asks for coins. Callers must not pass NONE.
        if (tab == E_TAB_STATE.HEART) NetworkHandler.RequestEnterHeartShop(OnResEnterHeartShop, OnErrorEnterHeartShop);
        else if (tab == E_TAB_STATE.RUBY) NetworkHandler.RequestEnterRubyShop(OnResEnterRubyShop, OnErrorEnterRubyShop);
        else NetworkHandler.RequestEnterCoinShop(OnResEnterCoinShop, OnErrorEnterCoinShop);
    }

    private void OnResEnterHeartShop(DResponse response)
    {
        // The popup may have been destroyed while the request was under way, and its list boxes
        // with it.
        if (IsDestroyed) return;
        var shop = response.GetResponseMessage<EnterHeartShop>()!;
        // Usually set already by OnTabSelected. It matters when a refresh succeeds after an error
        // had cleared the flag, as the tab would otherwise be fetched once more.
        _itemListIsInits[(int)E_TAB_STATE.HEART] = true;
        RefreshShopItemList(shop.shopId, shop.productList);
    }

    public void OnResEnterRubyShop(DResponse response)
    {
        // Same check as for hearts. After it the rubies still wait for the store's prices, so the
        // rows appear later than this answer.
        if (IsDestroyed) return;
        var shop = response.GetResponseMessage<EnterRubyShop>()!;
        _itemListIsInits[(int)E_TAB_STATE.RUBY] = true;
        RefreshShopItemList(shop.shopId, shop.productList);
    }

    private void OnResEnterCoinShop(DResponse response)
    {
        if (IsDestroyed) return;
        var shop = response.GetResponseMessage<EnterCoinShop>()!;
        _itemListIsInits[(int)E_TAB_STATE.COIN] = true;
        RefreshShopItemList(shop.shopId, shop.productList);
    }

    private void OnErrorEnterHeartShop(DResponse response) => OnErrorEnterShop(response, E_TAB_STATE.HEART);
    private void OnErrorEnterRubyShop(DResponse response) => OnErrorEnterShop(response, E_TAB_STATE.RUBY);
    private void OnErrorEnterCoinShop(DResponse response) => OnErrorEnterShop(response, E_TAB_STATE.COIN);

    // Selecting the tab again then asks again.
    private void OnErrorEnterShop(DResponse response, E_TAB_STATE tab)
    {
        // Clears the flag of the tab that was requested, which needn't be the one the player is
        // looking at by now.
        _itemListIsInits[(int)tab] = false;
        PopupManager.OpenErrorPopup(response);
    }
}
