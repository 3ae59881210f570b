/*
 * Shows the paid and free balances as the server reports them. PopupStart first fills the labels
 * from a new MoneyInfo, then sends the request, and the answer goes through the same Show method.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>How many of the player's rubies and coins were paid for, and how many were free.</summary>
public sealed class DMoneyInfoPopup : DPopupBase
{
    public static readonly PopupAddress<DMoneyInfoPopup> Address = new("Option/MoneyInfoPopup");

    [Wired] private Button _closeBtn = null!;
    [Wired] private Label _closeText = null!, _paidRuby = null!, _freeRuby = null!, _paidCoin = null!, _freeCoin = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        _closeText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Gives the labels defined values while the answer is on its way, in place of whatever
        // they held before.
        Show(new MoneyInfo());
        NetworkHandler.RequestMoneyInfo(OnMoneyInfo);
    }

    public void OnMoneyInfo(DResponse response)
    {
        // The player may be gone from the popup when the answer comes, and destroyed labels must
        // not be written.
        if (!IsDestroyed) Show(response.GetResponseMessage<MoneyInfo>()!);
    }

    private void Show(MoneyInfo money)
    {
        _paidRuby.Text = DStringUtil.CommaNumberText(money.paidRuby);
        _freeRuby.Text = DStringUtil.CommaNumberText(money.freeRuby);
        _paidCoin.Text = DStringUtil.CommaNumberText(money.paidCoin);
        _freeCoin.Text = DStringUtil.CommaNumberText(money.freeCoin);
    }
}
