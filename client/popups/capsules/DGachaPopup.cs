/*
 * Drives the capsule shop popup. Enter asks the server for the offers and opens the popup with the
 * reply; SetupNetworkMessage takes the shop id, products and notices from it and fills the buttons
 * and banners. PopupStart prepares the machine's animation and stops drawing the shop while a
 * pull's result is open. RefreshGachaButton is also called from the purchase confirmation when a
 * pull changed what is on offer.
 */
using R3;
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The capsule shop: banners above, and a button for each kind of capsule.</summary>
public sealed partial class DGachaPopup : DPopupBase
{
    public static readonly PopupAddress<DGachaPopup> Address = new("Gacha/GachaPopup");

    private const float PairSpacing = -150, UsualSpacing = -30;

    [Wired] private Button _closeButton = null!;
    [Wired] private List<DGachaButton> _gachaButtons = [], _gachaBigButtons = [];
    [Wired] private HorizontalGroup _buttonLayoutGroup = null!;
    [Wired] private SkeletonGraphic _machine = null!;

    private int _shopId;

    /// <summary>Requests the offers from the server, then opens the popup.</summary>
    public static void Enter() => NetworkHandler.RequestEnterCharacterStore(response => Address.Open(response));

    public override bool IsCompacted() => true;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(OnClickClose);
        _leftButton.OnClickAddListener(OnClickLeftBanner);
        _rightButton.OnClickAddListener(OnClickRightBanner);
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // Hides the buttons even when the reply holds no shop, so no offers from an earlier
        // opening remain.
        Refresh();
        if (response?.GetResponseMessage<EnterCharacterGachaShop>() is not { } shop) return;
        // Must precede RefreshGachaButton, which passes the id on to the buttons for their
        // purchases.
        _shopId = shop.shopId;
        RefreshGachaButton(shop.productList);
        ShowBanners(shop.noticeList.FindAll(notice => notice.showGacha));
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DCommonUI.Instance.SetActiveTopUI(true);
        _machine.Data = DSpineUtil.GetSkeletonDataAssetReNewal(EDAssetBundle.UI_Spines, "gacha", "");

        // The capsule's opening covers the whole shop, which needn't be drawn meanwhile.
        var (canvas, messages) = (Get<Canvas>()!, SceneController.Instance.SceneMessageBroker);
        // The canvas may still be off from an earlier opening that ended while a result was
        // showing.
        canvas.Enabled = true;
        messages.Receive<OccurPopupOpen>().Where(opened => opened.Popup is DGachaResultPopup)
            .Subscribe(_ => canvas.Enabled = false).AddTo(_compositeDisposable);
        messages.Receive<OccurPopupClose>().Where(closed => closed.Popup is DGachaResultPopup)
            .Subscribe(_ => canvas.Enabled = true).AddTo(_compositeDisposable);
    }

    /// <summary>
    /// Sorts the given list in place by each kind's fixed place, so the caller's list is reordered
    /// too.
    /// </summary>
    public void RefreshGachaButton(List<CharacterGachaProduct> productList)
    {
        Refresh();
        productList.Sort((a, b) => GachaLook.Of(a.gachaType).Place - GachaLook.Of(b.gachaType).Place);
        _buttonLayoutGroup.Spacing = productList.Count == 2 ? PairSpacing : UsualSpacing;
        // One or two offers use the big buttons, three or more the normal ones. Zip stops at the
        // shorter list: spare buttons stay hidden, and offers beyond the number of buttons are not
        // shown.
        foreach (var (button, product) in (productList.Count < 3 ? _gachaBigButtons : _gachaButtons).Zip(productList))
            button.Initialize(_shopId, product);
    }

    /// <summary>
    /// Clears both sets, because a changed number of offers can switch from one set to the other.
    /// </summary>
    private void Refresh()
    {
        foreach (var button in _gachaButtons.Concat(_gachaBigButtons)) button.GameObject.SetActive(false);
    }

    private void OnClickClose() => CloseWithSoundCancel();
}
