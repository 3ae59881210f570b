/*
 * Asks the player to confirm a purchase, or tells them that they can't afford one. For a purchase
 * the caller opens the popup, calls SetPurchase for the goods, one of the SetPrice overloads for
 * the price, and then assigns _onYes. For a shortage SetNotEnoughPopupType or SetErrorCode picks
 * the picture and texts instead. Both layouts share the same title, contents and buttons, so each
 * setter also switches off what the other one shows. The buttons close the popup and then run the
 * caller's callback.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Billing;
using VORNA.Network;

namespace Vorna;

/// <summary>Confirms a purchase, showing the goods and the price, or reports that coins or rubies are lacking.</summary>
public sealed class DPurchaseCommonPopup : DPopupBase
{
    public static readonly PopupAddress<DPurchaseCommonPopup> Address = new("PurchaseCommonPopup");

    /// <summary>
    /// SetNotEnoughPopupType has texts for the two NOT_ENOUGH values. Any other value gives the
    /// layout without a price, with no picture and with the texts left as they were.
    /// </summary>
    public enum E_TYPE { NONE = -1, NOT_ENOUGH_COIN, NOT_ENOUGH_RUBY, BUY_RUBY, BUY_COIN, TYPE_B, COUNT }

    [Wired] private Button _yesBtn = null!, _noBtn = null!;
    [Wired] private DTextLabelController _titleText = null!, _contentsText = null!, _yesBtnText = null!, _noBtnText = null!;
    /// <summary>
    /// Shares the place of _noBtnText. ShowPrice shows one of the two, and _payText and _sysPayText
    /// are switched in the same way.
    /// </summary>
    [Wired] private DUITextController _sysNoBtnText = null!;
    [Wired] private Image _goodsIcon = null!;
    [Wired] private DTextLabelController _goodsText = null!;
    [Wired] private Image _extraRewardIcon = null!;
    [Wired] private DTextLabelController _extraRewardText = null!;
    [Wired] private Image _payIcon = null!;
    [Wired] private DTextLabelController _payText = null!;
    [Wired] private DUITextController _sysPayText = null!;
    [Wired] private GameObject _notEnoughGoldObject = null!, _notEnoughRubyObject = null!, _buyObject = null!, _priceObject = null!;

    /// <summary>
    /// Called when a button starts closing the popup. Reset on every opening, so that an earlier purchase is never repeated.
    /// </summary>
    public Action? _onYes, _onNo;

    protected override void OnAwake()
    {
        _yesBtn.OnClickAddListener(OnClickYes);
        _noBtn.OnClickAddListener(OnClickNo);
    }

    /// <summary>
    /// Clears both callbacks, so a caller has to assign them after opening the popup. If they were
    /// set earlier they would be lost here.
    /// </summary>
    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _onYes = _onNo = null;
    }

    public void Reset()
    {
        _notEnoughGoldObject.SetActive(false);
        _notEnoughRubyObject.SetActive(false);
    }

    /// <summary>Only the first reward of each list is used.</summary>
    public void SetPurchase(Reward baseReward, List<Reward>? bonusRewardList, List<Reward>? extraRewardList)
    {
        Reset();
        ShowPurchase(true);
        _titleText.text = StringDescriptor.GetString("All_Shop_Title_Purchase");
        _contentsText.text = StringDescriptor.GetString("All_Shop_Desc_Purchase");
        // Both labels are passed because it isn't known yet which will be visible: that is decided
        // by the SetPrice call that follows.
        DCommonPopup.Write(_noBtnText, _sysNoBtnText, StringDescriptor.GetCommonString(COMMON_STRING_KEY.CANCEL)!);

        DUIUtil.SetItemIcon(_goodsIcon, baseReward, true);
        // Base and bonus are shown as one sum, so 100 with a bonus of 20 reads "X 120". A null or
        // empty bonus list adds 0. The cast makes the addition run in long.
        _goodsText.text = Amount((long)baseReward.rewardAmount + (bonusRewardList is [var bonus, ..] ? bonus.rewardAmount : 0));
        bool hasExtra = extraRewardList is { Count: > 0 };
        // The parent is switched rather than the icon, so that everything grouped with the icon
        // disappears too.
        _extraRewardIcon.Transform.Parent!.GameObject.SetActive(hasExtra);
        if (!hasExtra) return;
        DUIUtil.SetItemIcon(_extraRewardIcon, extraRewardList![0], true);
        _extraRewardText.text = Amount(extraRewardList[0].rewardAmount);
    }

    /// <summary>A price in coins, rubies or tickets.</summary>
    public void SetPrice(ProductPrice productPrice)
    {
        ShowPrice(inStore: false);
        _payText.text = DStringUtil.CommaNumberText(productPrice.price);
        // The icon is null if the price type has no item or the item has no sprite. The image is
        // then hidden, but the number stays.
        var icon = GameData.ItemDescriptorManager.Get(productPrice.priceType) is { } item
            ? DSpritePackManager.Instance.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, item.ItemPaymenetIcon)
            : null;
        _payIcon.GameObject.SetActive(icon != null);
        if (icon == null) return;
        _payIcon.Sprite = icon;
        _payIcon.SetNativeSize();
    }

    /// <summary>A price in real money, as the store formats it.</summary>
    public void SetPrice(PaymentProductPrice payment, BillingProductInfo billingProductInfo)
    {
        // The store's text is shown as it is, without an icon, since it comes already formatted.
        ShowPrice(inStore: true);
        _payIcon.GameObject.SetActive(false);
        _sysPayText.Text = billingProductInfo.displayPrice;
    }

    /// <summary>
    /// The yes button only runs _onYes here as well, so leading the player to a shop is up to the
    /// caller.
    /// </summary>
    public void SetNotEnoughPopupType(E_TYPE type)
    {
        Reset();
        // Undoes a ShowPrice(inStore: true) from an earlier use, which would have left _noBtnText
        // hidden while Show writes to it.
        _noBtnText.GameObject.SetActive(true);
        _sysNoBtnText.GameObject.SetActive(false);
        ShowPurchase(false);
        if (type == E_TYPE.NOT_ENOUGH_COIN)
            Show(_notEnoughGoldObject, "All_Gacha_Desc_Purchase3", "All_Gacha_Desc_Purchase4", "All_Gacha_Title_Purchase5");
        else if (type == E_TYPE.NOT_ENOUGH_RUBY)
            Show(_notEnoughRubyObject, "All_Gacha_Desc_Purchase6", "All_Gacha_Desc_Purchase7", "All_Gacha_Button_Purchase8");

        void Show(GameObject picture, string title, string contents, string yes)
        {
            picture.SetActive(true);
            _titleText.text = StringDescriptor.GetString(title);
            _contentsText.text = StringDescriptor.GetString(contents);
            _noBtnText.text = StringDescriptor.GetString("All_Common_Button_Cancel");
            _yesBtnText.text = StringDescriptor.GetString(yes);
        }
    }

    /// <summary>
    /// Maps the two shortage errors to their layouts. Another code just hides the pictures and
    /// shows the yes label, with the texts unchanged.
    /// </summary>
    public void SetErrorCode(VORNA_ENUM_ErrCode errorCode)
    {
        Reset();
        _yesBtnText.GameObject.SetActive(true);
        if (errorCode == VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_RUBY) SetNotEnoughPopupType(E_TYPE.NOT_ENOUGH_RUBY);
        else if (errorCode == VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_COIN) SetNotEnoughPopupType(E_TYPE.NOT_ENOUGH_COIN);
    }

    public void OnClickYes()
    {
        // Taken before Close and run after it. The callback may open this popup again, which
        // clears the fields, and the new opening must not be closed by this click.
        var onYes = _onYes;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Close();
        onYes?.Invoke();
    }

    public void OnClickNo()
    {
        // Same order as in OnClickYes, for the same reasons.
        var onNo = _onNo;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        Close();
        onNo?.Invoke();
    }

    private static string Amount(long amount) => $"X {DStringUtil.CommaNumberText(amount)}";

    // The primary button shows the price for a purchase, and otherwise its text.
    private void ShowPurchase(bool isPurchase)
    {
        _priceObject.SetActive(isPurchase);
        _buyObject.SetActive(isPurchase);
        _yesBtnText.GameObject.SetActive(!isPurchase);
    }

    /// <summary>
    /// Picks one pair of labels for the price and the cancel button: the DUITextController pair for
    /// a store price, the DTextLabelController pair for the others.
    /// </summary>
    private void ShowPrice(bool inStore)
    {
        _payText.GameObject.SetActive(!inStore);
        _noBtnText.GameObject.SetActive(!inStore);
        _sysPayText.GameObject.SetActive(inStore);
        _sysNoBtnText.GameObject.SetActive(inStore);
    }
}
