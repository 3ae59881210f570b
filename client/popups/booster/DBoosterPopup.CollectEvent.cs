/*
 * Fills the collecting-event panel of the booster popup from the response that SetupNetworkMessage
 * passes on. InitCollectEventPopup hides the panel when the response holds no event, and otherwise
 * sets its images and text and registers the event id. ShowRecommendation follows the player's
 * character through one subscription, which lasts until the popup is destroyed.
 */
using R3;
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

// During a collecting event, a panel shows what can be collected and whether the chosen toy is recommended.
public sealed partial class DBoosterPopup
{
    [Wired] private DBoosterPopupCollectEventUI _collectEventUI = null!;
    private MissionCollectItemInfoOnBoosterShop? _collectEvent;
    private IDisposable? _collectEventEquippedCharacter;

    private void InitCollectEventPopup(DResponse response)
    {
        _collectEvent = response.GetResponseMessage<MissionCollectItemInfoOnBoosterShop>();
        _collectEventUI.CollectEventPanel.SetActive(_collectEvent != null);
        if (_collectEvent is not { } info) return;

        // This can run again on the same popup, and a second subscription would redraw twice for
        // each change. An R3 property delivers its current value on subscribing, so both branches
        // draw at once.
        if (_collectEventEquippedCharacter == null)
            _collectEventEquippedCharacter = User.RPCharacterInfo.Subscribe(_ => ShowRecommendation());
        else ShowRecommendation();
        SetEventSprite(_collectEventUI.MissionItemImage, "Img_Collect_Event_Booster_Message_001");
        SetEventSprite(_collectEventUI.MissionDescriptionBackground, "Frame_Collect_Event_Booster_Message_001");
        SetEventSprite(_collectEventUI.MissionBackgroundArrow, "Frame_Collect_Event_Booster_Message_Arrow_001");
        _collectEventUI.MissionText.text =
            StringDescriptor.GetString(DCollectEventUtil.GetStringKey(info.assetBundle, "Event_CollectEvent_Desc_{0}_PlayButton"));
        Events.AddEventId(info.eventId);
    }

    private void ShowRecommendation()
    {
        // With no event the left side is null, and null == true is false, so a later character
        // change only hides the recommendation.
        bool isRecommended = _collectEvent?.recommendCharacterList.Contains(User.EquippedCharacterId) == true;
        _collectEventUI.RecommendToyPanel.SetActive(isRecommended);
        if (!isRecommended) return;
        SetEventSprite(_collectEventUI.RecommendToyBackground, "Frame_Collect_Event_Booster_RecommendToy_001");
        _collectEventUI.RecommendToyText.text = StringDescriptor.GetString("Event_CollectEvent_Words_CollectEventPopUp_03");
    }

    private void SetEventSprite(Image image, string name) => DCollectEventUtil.SetSprite(image, _collectEvent!.assetBundle, name, false);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _collectEventEquippedCharacter?.Dispose();
    }
}
