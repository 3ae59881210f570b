/*
 * Shows a banner about friends who are now ahead of the player, for the length of one animation.
 * Active fills in the texts and starts the clip, and Hide ends the notice when the clip is over or
 * after a tap, which also opens the ranking. Either way Hide calls the onClose given to Active.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A banner that shows who has overtaken the player. It hides by itself; a tap on it opens the ranking.</summary>
public sealed class DRankingDownNoticePopup : Component
{
    [Wired] private DUITextController _description = null!;
    [Wired] private Label _rank = null!;
    [Wired] private ClipPlayer _noticeAnimation = null!;
    [Wired] private Button _alertBtn = null!;
    private Action? _onClose;

    protected override void OnCreated() => _alertBtn.OnClickAddListener(OpenFriendRankingPopup);

    public void Active(FriendRankChangedNotify notify, Action? onClose)
    {
        var texts = StringDescriptor;
        string name = DRankingUIUtil.ShownName(notify.friendNickname);
        // For one friend the text needs just the name. With an aheadCount of 3 it gets the name
        // and 3.
        _description.Text = notify.aheadCount == 1
            ? texts.GetString("Lobby_Ranking_Alert_RankingReverseOne", name)
            : texts.GetString("Lobby_Ranking_Alert_RankingReverse", name, notify.aheadCount);
        _rank.Text = $"{notify.changedRank}";
        _onClose = onClose;
        // Without this, the routine of an earlier notice could hide the new one too soon.
        StopRoutines();
        StartRoutine(StartNoticAnimation());
    }

    public IEnumerator<Wait> StartNoticAnimation()
    {
        yield return Wait.For(_noticeAnimation.Play(_noticeAnimation.Clips[0].Name));
        Hide();
    }

    public void OpenFriendRankingPopup()
    {
        if (!IsActive) return;   // it has hidden between the click and its delayed action
        DSoundPlayer.PlaySound("SFX_UI_Popup_UpDown");
        DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup?.Invoke(true);
        Hide();
    }

    private void Hide()
    {
        _onClose?.Invoke();
        GameObject.SetActive(false);
    }
}
