/*
 * Shows one capsule offer in the shop and opens the purchase confirmation when tapped. Initialize
 * switches the button on, starts its countdown and draws the offer through RefreshButtonInfo. A
 * one-second timer lowers the remaining time, the label follows that value by subscription, and
 * the sticker disappears when it reaches zero.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>Offers one kind of capsule, with a sticker that counts down a limited offer.</summary>
public sealed class DGachaButton : Component
{
    /// <summary>
    /// Serves both as the timer's interval and as the amount taken off per tick, so the countdown
    /// keeps to real seconds whatever its value.
    /// </summary>
    private const long UPDATE_TIME = 1;

    [Wired] private Image _iconImage = null!, _bgImage = null!;
    [Wired] private GameObject _priceObject = null!, _eventObject = null!, _disable = null!;
    [Wired] private Label _textTitle = null!, _textPrice = null!, _textSell = null!, _eventRemainTime = null!, _eventText = null!;
    [Wired] private Button _buyButton = null!;

    /// <summary>
    /// Seconds left of the offer. The label is written only when the value changes, so ticks at 0
    /// cause no further text updates.
    /// </summary>
    private readonly ReactiveProperty<long> _heartRemainSec = new();
    private int _shopId;

    public CharacterGachaProduct? GachaProduct { get; private set; }

    protected override void OnCreated()
    {
        _buyButton.OnClickAddListener(OnClickBuyButton);
        _heartRemainSec.Subscribe(seconds => _eventRemainTime.Text = DateUtil.GetRemainTimeBySeconds(seconds)).AddTo(this);
        Observable.Interval(TimeSpan.FromSeconds(UPDATE_TIME), Streams.Time).Subscribe(_ => CountDown()).AddTo(this);
    }

    public void Initialize(int shopId, CharacterGachaProduct product)
    {
        GameObject.SetActive(true);
        _shopId = shopId;
        _heartRemainSec.Value = product.productPrice.remainTime;
        RefreshButtonInfo(product);
    }

    /// <summary>
    /// Redraws the offer but leaves the countdown alone; only Initialize sets the remaining time.
    /// </summary>
    public void RefreshButtonInfo(CharacterGachaProduct product)
    {
        GachaProduct = product;
        var price = product.productPrice;
        int heldTokens = User.RPTicketInfo.CurrentValue.premiumGachaTicket;
        bool costsToken = price.priceType == VORNA_ENUM_ProductPrice.PREMIUM_GACHA_TICKET;
        // For offers paid with premium tickets the number is how many the player holds, not the
        // cost: someone with 3 tickets sees 3 whatever the price.
        _textPrice.Text = DStringUtil.CommaNumberText(costsToken ? heldTokens : price.price);
        GachaLook.ShowCurrency(_iconImage, price.priceType);
        _priceObject.SetActive(product.isActive);
        _textSell.GameObject.SetActive(!product.isActive);
        _disable.SetActive(!product.isActive);
        // An inactive offer stays visible with the sold label in place of its price, but can't be
        // tapped.
        _buyButton.Interactable = product.isActive;

        var look = GachaLook.Of(product.gachaType);
        DSpriteUtil.SetSprite(_bgImage, EDAssetBundle.SpriteAtlasCommonUI, look.Button);
        _textTitle.Text = look.Title;
        _eventRemainTime.Color = DColorUtil.HexToColor(look.TimeColor);

        string? sticker = product.eventSticker switch
        {
            VORNA_ENUM_CharacterGachaEventSticker.RATIO_UP => "All_Gacha_Words_RatioUp",
            VORNA_ENUM_CharacterGachaEventSticker.PERIOD_LIMITED => "All_Gacha_Words_Limited",
            VORNA_ENUM_CharacterGachaEventSticker.EVENT => "All_Gacha_Words_GachaEvent",
            _ => null
        };
        // Sticker kinds without a text above hide the sticker, and with it whatever it contains.
        _eventObject.SetActive(sticker != null);
        if (sticker != null) DUIUtil.BindText(_eventText, sticker);
    }

    private void CountDown()
    {
        // From 2 the value goes to 1 and then to 0, where the sticker is hidden; Math.Max keeps it
        // from going below 0 on later ticks.
        _heartRemainSec.Value = Math.Max(_heartRemainSec.Value - UPDATE_TIME, 0);
        if (_heartRemainSec.Value < 1) _eventObject.SetActive(false);
    }

    private void OnClickBuyButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DConfirmPuchasePopoup.Address.Open()?.SetPurchaseGacha(GachaProduct!, _shopId);
    }
}
