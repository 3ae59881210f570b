using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>No hearts are left: buy some, ask friends for them, or take those that wait in the mail.</summary>
public sealed class DHeartNotEnoughPopup : DPopupBase
{
    public static readonly PopupAddress<DHeartNotEnoughPopup> Address = new("HeartNotEnoughPopup");

    [Wired] private Button _shopBtn = null!, _requestBtn = null!, _mailBtn = null!, _closeBtn = null!;
    [Wired] private Label _closeBtnText = null!, _contentsText = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        _shopBtn.OnClickAddListener(OnClickShop);
        _requestBtn.OnClickAddListener(OnClickRequest);
        _mailBtn.OnClickAddListener(OnClickMail);
        _closeBtnText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _contentsText.Text = StringDescriptor.GetString("All_Error_Heart_lack_msg");
        OfferMail(false);
        var mail = User.RPMailInfo.CurrentValue;
        if (mail.friendMailCount + mail.giftMailCount > 0) NetworkHandler.RequestEnterMailInfo(LookForHearts);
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

    private void OnClickMail()
    {
        CloseWithSoundOK();
        DMailBoxPopup.Address.Open();
    }

    private void LookForHearts(DResponse response)
    {
        var box = response.GetResponseMessage<EnterMailLobby>()!;
        bool hasHearts = box.giftMailList.Exists(mail => BringsHearts(mail.reward))
            || box.friendMailList.Exists(mail => mail.mailType != VORNA_ENUM_Mail.HEART_REQUEST && BringsHearts(mail.reward));
        if (!hasHearts) return;
        SetContents(StringDescriptor.GetString("All_Error_Heart_lack_mail"));
        OfferMail(true);
    }

    private static bool BringsHearts(Reward reward) =>
        GameData.ItemDescriptorManager.Get(reward)?.ItemType is VORNA_ENUM_Item.HEART or VORNA_ENUM_Item.ACTION_POINT_UNLIMITED;

    private void OfferMail(bool hasHearts)
    {
        _mailBtn.GameObject.SetActive(hasHearts);
        _shopBtn.GameObject.SetActive(!hasHearts);
    }
}
