using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The gifts that a new level has just brought.</summary>
public sealed class DLevelupRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DLevelupRewardPopup> Address = new("Reward/LevelupRewardPopup");

    private const int MAX_REWARD_COUNT = 3;
    private const float HalfStep = 80;

    [Wired] private Button _closeButton = null!;
    [Wired] private List<DLoginEventRewardItem> _rewardItems = [];

    protected override void OnAwake() => _closeButton.OnClickAddListener(OnClickClose);

    public void InitNotify(AchievementLevelEventRewardNotify notify)
    {
        var places = DNumberUtil.GetSpaceFactors(Math.Min(notify.rewardList.Count, MAX_REWARD_COUNT));
        foreach (var (i, item) in _rewardItems.Index())
        {
            item.GameObject.SetActive(i < places.Count);
            if (i >= places.Count) continue;
            item.Init(notify.rewardList[i]);
            item.Transform.LocalPosition = new Vector3(HalfStep * places[i], 0, 0);
        }
    }

    public void OnClickClose() => Close();
}
