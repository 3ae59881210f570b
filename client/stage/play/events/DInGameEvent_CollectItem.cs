/*
 * Counts matching mission conditions during a stage and awards a batch of items at each threshold.
 * Push does the counting and publishes the gain at once, while Invoke only shows it and is meant
 * to follow a Push that returned true. The counter on screen catches up when the flying effect
 * lands, or immediately if there is no such effect.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;
using VornaFigure;

namespace Vorna;

/// <summary>Awards event items each time a condition has been met often enough, and flies them to their counter.</summary>
public class DInGameEvent_CollectItem(MissionCollectItemInfoOnPlayStage eventInfo) : DInGameEvent
{
    private const string ItemEffect = "Effect_Event_Collect_{0}_Ingame_Item_Appear",
        ItemSound = "SFX_Ingame_CollectEvent_{0}_EventItem_Appear";

    private readonly MissionCollectItemInfoOnPlayStage _eventInfo = eventInfo;
    private int _invokeCount;

    public override string BundleName => _eventInfo.assetBundle;
    public override int ItemId => _eventInfo.itemId;
    public override int ItemCount => _eventInfo.count;

    public override bool Push(VORNA_ENUM_Mission mission)
    {
        // Another mission is rejected before the increment, so it leaves the count alone. With a
        // missionConditionNum of 3, two matching calls return false, and the third resets the
        // count and awards the items.
        if (mission != _eventInfo.missionConditionType || ++_invokeCount < _eventInfo.missionConditionNum)
            return false;
        _invokeCount = 0;
        GainEventItem += ItemCount;
        _inGameController?.PublishInGameFigure(new DInGameFigure_CollectEventItem(ItemId, ItemCount));
        return true;
    }

    public override void Invoke(DBlockActor block)
    {
        var place = block.Transform.Position;
        // An event without its own effect bundle uses that of the first event.
        var kind = DStringUtil.TryParseEnum(BundleName + "_Effect", EDAssetBundle.CollectEvent_001_Effect);
        DEffectSystem.Instance.PlayEffectRenewal(kind, DCollectEventUtil.GetEffectName(BundleName, ItemEffect), place, false, null, 500);
        DSoundPlayer.PlaySound(DCollectEventUtil.GetSoundName(BundleName, ItemSound));

        // Without a counter the effect and sound at the block have still played; only the flight
        // is left out.
        if (_inGameController?.InGameUI?.CollectEventUI is not { } counter) return;
        var trail =
            DEffectSystem.Instance.RentRenewal(EDAssetBundle.CollectEvent_Common_Effect, "Effect_Event_Com_CollectItem_Get", place, 500);
        if (trail == null)
        {
            counter.UpdateItemCount(GainEventItem);
            return;
        }
        var held = new HeldEffect(trail);
        trail.PlayEffectEmitter(false, null);
        trail.Transform.TowardMoveCurve(counter._eventItem.Transform, -45, 0.35f, 1.5f, () =>
        {
            held.Return();
            // The total is read on landing, not at take-off. If two awards of 5 are in flight, the
            // first to land already shows 10, so the order of landing doesn't matter.
            counter.UpdateItemCount(GainEventItem);
        });
    }
}
