/*
 * Shows the contents of one kind of capsule as the server reported them. SetupNetworkMessage keeps
 * the answer and SetGachaList fills the list from it, so the answer has to be stored first.
 * Afterwards the toggle only tells the list box to show or hide the odds and does not fill the
 * list again.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The toys that a capsule can hold, with their names or their odds.</summary>
public sealed class DGachaRatioPopup : DPopupBase
{
    public static readonly PopupAddress<DGachaRatioPopup> Address = new("Gacha/GachaRatioPopup");

    [Wired] private Label _infoText2 = null!, _infoText3 = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private Toggle _toggleDropRate = null!;
    [Wired] private DGachaRatioListBox _listBox = null!;

    private CharacterGachaRatio? _gachaRatio;

    public bool IsShowRate => _toggleDropRate.IsOn;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(OnClickClose);
        _toggleDropRate.Changed += _ => OnSelectGachaRatioShow();
    }

    public override void SetupNetworkMessage(DResponse? response) => _gachaRatio = response?.GetResponseMessage<CharacterGachaRatio>();

    public void SetGachaList(VORNA_ENUM_CharacterGacha gachaType)
    {
        _infoText3.Text = GachaLook.Of(gachaType).Title;
        DUIUtil.BindText(_infoText2, gachaType == VORNA_ENUM_CharacterGacha.PICKUP ? "All_Gacha_Desc_StarOdds" : "All_Gacha_Desc_Odds");
        // Without a stored answer the list is opened empty. The popup hands itself over, which
        // gives the list access to IsShowRate.
        _listBox.InitList(this, _gachaRatio?.itemList ?? [], gachaType);
    }

    private void OnSelectGachaRatioShow()
    {
        _listBox.SetShowDropRatio(this);
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
    }

    private void OnClickClose()
    {
        _gachaRatio = null;
        CloseWithSoundCancel();
    }
}
