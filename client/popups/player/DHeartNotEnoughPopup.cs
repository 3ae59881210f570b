/*
 * Tells the player that the hearts have run out and offers two ways on: the heart tab of the shop,
 * or the popup that asks friends. PopupStart writes the default message and decides on the mail
 * note, so a text from SetContents has to come after it. Both offers close this popup before they
 * open the next one.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>No hearts are left: buy some, or ask friends for them. Some may wait in the mail.</summary>
public sealed class DHeartNotEnoughPopup : DPopupBase
{
    public static readonly PopupAddress<DHeartNotEnoughPopup> Address = new("HeartNotEnoughPopup");

    [Wired] private Button _shopBtn = null!, _requestBtn = null!, _closeBtn = null!;
    [Wired] private Label _closeBtnText = null!, _contentsText = null!;
    [Wired] private GameObject _mailNote = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        _shopBtn.OnClickAddListener(OnClickShop);
        _requestBtn.OnClickAddListener(OnClickRequest);
        _closeBtnText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _contentsText.Text = StringDescriptor.GetString("All_Error_Heart_lack_msg");
        var mail = User.RPMailInfo.CurrentValue;
        // Either kind of mail is enough: 0 from friends and 1 gift make 1, so the note shows. The
        // counts are read once per opening.
        _mailNote.SetActive(mail.friendMailCount + mail.giftMailCount > 0);
        DSoundPlayer.PlaySound("SFX_UI_Popup_On");
    }

    /// <summary>Replaces the default message; null keeps it.</summary>
    public void SetContents(string? contents)
    {
        if (contents != null) _contentsText.Text = contents;
    }

    public void OnClickShop()
    {
        CloseWithSoundOK();
        DShopPopup.Open(DShopPopup.E_TAB_STATE.HEART);
    }

    public void OnClickRequest()
    {
        CloseWithSoundOK();
        DHeartRequestFriendsPopup.Address.Open();
    }
}
