using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Tracks whether an event's reward is waiting, and collects the ids of the events that the next stage's requests carry.
/// </summary>
public sealed class DEventControlSystem : Component, IVornaComponent
{
    private readonly List<string> _eventIdList = [];

    public ReactiveProperty<bool> IsRemainUnreceivedReward { get; } = new();
    public ReactiveProperty<bool> IsRemainCompanyMissionReward { get; } = new();

    /// <summary>Either of the two: the badge of the lobby's event button.</summary>
    public ReactiveProperty<bool> IsAlertEvent { get; } = new();

    public void Init()
    {
        Observable.Merge(IsRemainUnreceivedReward, IsRemainCompanyMissionReward).Subscribe(_ => CheckAlertEvent()).AddTo(this);
        User.RPEventInfo.Subscribe(info => IsRemainUnreceivedReward.OnNext(info.isRemainUnreceivedReward))
            .AddTo(this);
    }

    public void CheckAlertEvent() => IsAlertEvent.Value = IsRemainUnreceivedReward.Value || IsRemainCompanyMissionReward.Value;

    public void OnResCompanyMissionInfo(bool isRemainUnreceiveReward) => IsRemainCompanyMissionReward.Value = isRemainUnreceiveReward;
    public void OnRewardedCompanyMission(bool isRemainUnreceiveReward) => IsRemainCompanyMissionReward.Value = isRemainUnreceiveReward;

    public void AddEventId(string eventId) => _eventIdList.Add(eventId);
    public void AddEventIds(List<string> eventIds) => _eventIdList.AddRange(eventIds);

    /// <summary>Returns the collected ids and clears them.</summary>
    public List<string> GetEventIds()
    {
        List<string> ids = [.. _eventIdList];
        _eventIdList.Clear();
        return ids;
    }

    public void ResetEventIds() => _eventIdList.Clear();
}
