using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>What the player gets just for coming today.</summary>
public sealed class DLoginEventRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DLoginEventRewardPopup> Address = new("Reward/LoginEventRewardPopup");

    private const int MAX_REWARD_COUNT = 3;

    [Wired] private GameObject _rewardOriginal = null!;
    [Wired] private Button _closeButton = null!;

    /// <summary>Half of the way from one reward to the next.</summary>
    [Wired] private float _space = 70;
    private readonly List<DLoginEventRewardItem> _rewardItems = [];

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(CloseWithSoundCancel);
        _rewardOriginal.SetActive(false);
        for (int i = 0; i < MAX_REWARD_COUNT; i++)
            _rewardItems.Add(_rewardOriginal.Instantiate(_rewardOriginal.Transform.Parent).Get<DLoginEventRewardItem>()!);
    }

    public void InitEventReward(LoginConnectEventRewardNotify eventReward)
    {
        var places = DNumberUtil.GetSpaceFactors(Math.Min(eventReward.rewardList.Count, MAX_REWARD_COUNT));
        foreach (var (i, item) in _rewardItems.Index())
        {
            item.GameObject.SetActive(i < places.Count);
            if (i >= places.Count) continue;
            item.Init(eventReward.rewardList[i]);
            item.Transform.LocalPosition = new Vector3(_space * places[i], 0, 0);
        }
    }
}
