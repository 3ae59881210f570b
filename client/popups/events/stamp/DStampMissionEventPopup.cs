/*
 * Shows the stamp event: its texts, the mission rows, the stamp's picture and the button that
 * opens the stamp's link. PrepareAction turns the accept button off and hides the served picture,
 * and SetupNetworkMessage fills the popup from the server's event info. The stamp's id serves
 * twice, as the source of the picture and as the link that the accept button opens.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The week's stamp: two missions, and a picture to fetch when both are done.</summary>
public sealed class DStampMissionEventPopup : EventContentPopup
{
    public static readonly PopupAddress<DStampMissionEventPopup> Address = new("Event/StampMissionEvent/StampMissionEventPopup");

    private const int EffectOrder = 10;

    [Wired] private DStampMissionEventPopupBundleUI _bundleUI = null!;
    [Wired] private ServedPicture _weeksStamp = null!;
    [Wired] private Label _title = null!, _description = null!, _period = null!;
    [Wired] private List<DStampMissionEventMissionItemUI> _missionItems = [];
    [Wired] private GameObject _disabledAcceptButton = null!;
    [Wired] private Button _acceptButton = null!, _closeButton = null!;

    private DSortingOrderComponent? _acceptEffect;
    private string _stampId = "";

    protected override void OnAwake()
    {
        _acceptButton.OnClickAddListener(OnClickAcceptStampButton);
        _closeButton.OnClickAddListener(Close);
        _acceptEffect = DSortingOrderComponent.Load("Effect_Event_StampEvent_Light", _acceptButton.Transform, EDAssetBundle.UICommonEffect);
    }

    public override void PrepareAction()
    {
        base.PrepareAction();
        InitStampButton(false);
        _bundleUI.Init();
        // Only the image stops drawing; the callback given to Show turns it on again once there is
        // a picture.
        _weeksStamp.Get<Image>()!.Enabled = false;
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _acceptEffect?.SetSortingOrder(order, EffectOrder);
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // A null answer, or one without event info, leaves the popup unchanged, so the accept
        // button keeps its state.
        if (response?.GetResponseMessage<GetMissionQuibStampEventInfo>()?.eventInfo is not { } info)
            return;
        _title.Text = StringDescriptor.GetString(info.title);
        _description.Text = StringDescriptor.GetString(info.description);
        _period.Text = EventDialogs.Period(info.beginDate, info.endDate);
        InitMissionList(info.missionList);
        // TrueForAll is true for an empty list, so the count check keeps an event without missions
        // from counting as earned.
        InitStampButton(info.missionList.Count > 0 && info.missionList.TrueForAll(mission => mission.isAccomplished));
        _stampId = info.stampId;

        // The bundle's stamp shows until the picture behind the link has loaded, and stays if the link is not a picture.
        _weeksStamp.Show(_stampId == "" ? null : _stampId, _ => _weeksStamp.Get<Image>()!.Enabled = true);
    }

    public void OnClickAcceptStampButton() => Device.OpenLink(_stampId);

    private void InitMissionList(List<Mission> missions)
    {
        // Rows beyond the missions are only reset: with two rows and one mission, the second has
        // empty texts and an empty gauge.
        foreach (var (i, item) in _missionItems.Index())
        {
            item.Reset();
            if (i < missions.Count) item.SetUI(i, missions[i]);
        }
    }

    private void InitStampButton(bool isEarned)
    {
        _disabledAcceptButton.SetActive(!isEarned);
        _acceptButton.GameObject.SetActive(isEarned);
        if (isEarned) _acceptEffect?.EffectEmitter?.PlayEffectEmitter(true, null);
    }
}
