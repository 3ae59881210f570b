namespace Vorna;

/// <summary>Announces a new collecting event, with a button that opens it.</summary>
public sealed class DCollectEventUnlockNoticePopupComponent(string iconName) : DUnlockNoticePopupComponent
{
    private readonly string _iconName = iconName;

    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        if (_popup == null) return;
        _popup.Title.text = StringDescriptor.GetString("Event_CollectEvent_Title_CollectEventUnlock_01");
        _popup.SubTitle.text = StringDescriptor.GetString("Event_CollectEvent_Desc_CollectEventUnlock_02");
        _popup.Description.text = StringDescriptor.GetString("Event_CollectEvent_Desc_CollectEventUnlock_03");
        _popup.Image.Sprite = DSpritePackManager.Instance.GetSprite(EDAssetBundle.Sprite_Event_Icon, _iconName);
        // The buttons keep the actions of the first notice. Those only use the shared popup, so they work for later notices too.
        _popup.CloseButton.OnClickAddListener(OnClickCloseButton);
        _popup.GoButton.OnClickAddListener(OnClickGoButton);
        _popup.CloseButtonText.text = StringDescriptor.GetString("All_Common_Button_Close");
        _popup.GoButtonText.text = StringDescriptor.GetString("All_Common_Words_Go");
    }

    public void OnClickCloseButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        _popup!.Close();
    }

    public void OnClickGoButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _popup!.OnPositiviButton();
        _popup.Close();
        DEventPopup.Address.Open();
    }
}
