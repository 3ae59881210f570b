/*
 * Tells the player that friends have moved ahead in the ranking. DCommonUI activates the object
 * and calls Active, which fills in the texts and starts a routine; that routine waits for the
 * animation, calls onClose and finally deactivates the object.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A band that tells who has overtaken the player. It comes, is read, and goes.</summary>
public sealed class DRankingDownNoticePopup : Component
{
    private const int NameLength = 12;

    [Wired] private DUITextController _description = null!;
    [Wired] private Label _rank = null!;
    [Wired] private ClipPlayer _noticeAnimation = null!;

    public void Active(FriendRankChangedNotify notify, Action? onClose)
    {
        var texts = DDataManager.Instance.GameData.StringDescriptorManager;
        string name = DStringUtil.FilterUserName(notify.friendNickname, NameLength);
        // A count of 1 uses a text with the name alone; any other count is passed along with the
        // name.
        _description.Text = notify.aheadCount == 1
            ? texts.GetString("Lobby_Ranking_Alert_RankingReverseOne", name)
            : texts.GetString("Lobby_Ranking_Alert_RankingReverse", name, notify.aheadCount);
        _rank.Text = $"{notify.changedRank}";
        StartRoutine(StartNoticAnimation(onClose));
    }

    private IEnumerator<Wait> StartNoticAnimation(Action? onClose)
    {
        yield return Wait.For(_noticeAnimation.Play(_noticeAnimation.Clips[0].Name));
        onClose?.Invoke();
        GameObject.SetActive(false);
    }
}
