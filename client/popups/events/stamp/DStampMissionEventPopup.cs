using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The week's stamp: two missions, and a picture to fetch when both are done.</summary>
public sealed class DStampMissionEventPopup : EventContentPopup
{
    public static readonly PopupAddress<DStampMissionEventPopup> Address = new("Event/StampMissionEvent/StampMissionEventPopup");

    private const int EffectOrder = 10;

    [Wired] private BundleImages _bundleUI = null!;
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
        _bundleUI.Init(nameof(EDAssetBundle.StampMissionEvent));
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _acceptEffect?.SetSortingOrder(order, EffectOrder);
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        if (response?.GetResponseMessage<GetMissionQuibStampEventInfo>()?.eventInfo is not { } info) return;
        _title.Text = StringDescriptor.GetString(info.title);
        _description.Text = StringDescriptor.GetString(info.description);
        _period.Text = EventDialogs.Period(info.beginDate, info.endDate);
        foreach (var (i, item) in _missionItems.Index())
        {
            item.Reset();
            if (i < info.missionList.Count) item.SetUI(i, info.missionList[i]);
        }
        InitStampButton(info.missionList.Count > 0 && info.missionList.TrueForAll(mission => mission.isAccomplished));
        _stampId = info.stampId;
    }

    public void OnClickAcceptStampButton() => Device.OpenLink(_stampId);

    private void InitStampButton(bool isEarned)
    {
        _disabledAcceptButton.SetActive(!isEarned);
        _acceptButton.GameObject.SetActive(isEarned);
        if (isEarned) _acceptEffect?.EffectEmitter?.PlayEffectEmitter(true, null);
    }
}
