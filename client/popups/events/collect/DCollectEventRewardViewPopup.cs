/*
 * Shows how many items the player holds and the rewards of the event's steps. Whoever opens the
 * popup passes the event to Init, which sets the texts, has the list box build its rows and scroll
 * to the current step, and has the bundle component load the matching images.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>All steps of the collecting event with their rewards.</summary>
public sealed class DCollectEventRewardViewPopup : DPopupBase
{
    public static readonly PopupAddress<DCollectEventRewardViewPopup> Address = new("Event/CollectEvent/CollectEventRewardViewPopup");

    [Wired] private Label _heldItem = null!, _heldItemCount = null!;
    [Wired] private DCollectEventRewardViewListBox _listBox = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private DCollectEventRewardViewPopupBundleUI _bundleUI = null!;

    protected override void OnAwake() => _closeButton.OnClickAddListener(CloseWithSoundCancel);

    public void Init(MissionCollectItemEventInfo eventInfo)
    {
        var (bundle, rewards) = (eventInfo.assetBundle, eventInfo.rewardInfo);
        // The bundle's number goes into the key, so each event has its own wording:
        // "CollectEvent_002" gives "Event_CollectEvent_Desc_002_RewardNum".
        _heldItem.Text = StringDescriptor.GetString(DCollectEventUtil.GetStringKey(bundle, "Event_CollectEvent_Desc_{0}_RewardNum"));
        _heldItemCount.Text = $"{rewards.collectCount}";
        _listBox.InitializeList(bundle, rewards.rewardList, rewards.step);
        _bundleUI.Init(bundle);
    }
}
