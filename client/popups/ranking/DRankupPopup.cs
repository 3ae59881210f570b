/*
 * Plays the scene in which the player's toy passes a friend's. PopupStart puts the scene back to
 * its beginning, and SetRankOverNoti then fills in both sides and starts the leap after a pause.
 * The running clip calls OnAnimationEvent, which brings in the title and the landing effect. The
 * boast button opens DRankupBoastPopup, which closes this popup when it has finished. Close
 * reports to the caller.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>After a stage: the player's toy leaps over the friend who has been overtaken, and the player may boast of it.</summary>
public sealed class DRankupPopup : DPopupBase
{
    public static readonly PopupAddress<DRankupPopup> Address = new("RankUp/RankUpPopup");

    /// <summary>
    /// Numbers that the clip's events pass to OnAnimationEvent. OnAwake adds the event for 300,
    /// while nothing in this class adds one for 100, so the clip has to bring it.
    /// </summary>
    public const int TITLE_ANI_EVENT = 100, OPENRANK_ANI_EVENT = 300;
    private const string OpenClip = "RankUp_open";
    private const float PauseBeforeLeap = 0.7f;
    private const int EffectOrder = 10;

    [Wired] private Button _okBtn = null!, _showOff = null!;
    [Wired] private DUITextController _desc = null!;
    [Wired] private Label _showOffRewardCount = null!, _formerRank = null!;
    [Wired] private Image _showOffRewardIcon = null!;
    [Wired] private DRankupInfoItem _myRankupInfoItem = null!, _targetRankupInfoItem = null!;
    [Wired] private ClipPlayer _rankupAnimation = null!, _titleAni = null!;
    [Wired] private Transform _effectPlace = null!;

    /// <summary>The second of the clip in which the toy lands.</summary>
    [Wired] private float _openEffectTimming;
    private FriendRankOverTakeNotify _noti = null!;
    /// <summary>
    /// Kept so that new data can stop a leap that is still waiting and start its own.
    /// </summary>
    private Routine _leap;

    /// <summary>Called once when it closes.</summary>
    public Action? OnCompleteRankupProcess { get; set; }

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(OnClickClose);
        _showOff.OnClickAddListener(OnClickShowOff);
        // The event goes on a copy, so the clip that others may share stays unchanged and doesn't
        // gather one more event with each popup. The leap plays the clip by name, so the copy has
        // to be found under OpenClip.
        var clip = _rankupAnimation[OpenClip]!.Copy();
        clip.Add(new ClipEvent(_openEffectTimming, nameof(OnAnimationEvent), OPENRANK_ANI_EVENT));
        _rankupAnimation.Add(clip);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _titleAni.Stop();
        // Keeps the title out of sight until its clip is played by TITLE_ANI_EVENT.
        _titleAni.Transform.LocalScale = Vector3.Zero;
        DUIUtil.ResetAnimation(_rankupAnimation, OpenClip);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RankUp");
    }

    public void SetRankOverNoti(FriendRankOverTakeNotify noti, Action? onCompleteRankupProcess)
    {
        (_noti, OnCompleteRankupProcess) = (noti, onCompleteRankupProcess);
        // Boasting needs both a message to send and a reward to show. If either list is empty, the
        // button is hidden.
        var reward = noti.showOffTitleList.Count > 0 ? noti.showOffRewardList.FirstOrDefault() : null;
        _showOff.GameObject.SetActive(reward != null);
        if (reward != null)
        {
            DUIUtil.SetRewardIcon(_showOffRewardIcon, reward);
            _showOffRewardCount.Text = $"x{DStringUtil.CommaNumberText(reward.rewardAmount)}";
        }
        SetRankDescription();
        _myRankupInfoItem.SetRankupInfo(noti.myRank);
        _targetRankupInfoItem.SetRankupInfo(noti.targetRank);
        _leap.Stop();
        _leap = StartRoutine(DUIUtil.DelayAction(PauseBeforeLeap, () => _rankupAnimation.Play(OpenClip)));
    }

    private void SetRankDescription()
    {
        // The count includes the friend who is named: with 3 overtaken, the text gives that friend
        // and 2 others.
        int others = _noti.overTakeCount - 1;
        _desc.Text = others > 0
            ? StringDescriptor.GetString("All_ShowOff_PopUp_Desc", DRankingUIUtil.ShownName(_noti.targetRank.nickname), others)
            : StringDescriptor.GetString("All_ShowOff_PopUp_Desc2");
        // Each friend overtaken is one rank gained, so rank 4 after passing 3 was rank 7 before.
        _formerRank.Text = others > 0 ? $"{_noti.myRank.rank + _noti.overTakeCount}" : "";   // otherwise the friend has that rank now
    }

    /// <summary>
    /// The clip's events call this by its name, so a new name would also have to go into any event
    /// stored in the clip.
    /// </summary>
    [ByName]
    public void OnAnimationEvent(int index)
    {
        if (index == TITLE_ANI_EVENT) _titleAni.Play(_titleAni.Clips[0].Name);
        if (index == OPENRANK_ANI_EVENT)
            DSortingOrderComponent.Load("Effect_Ranking_Up", _effectPlace, CanvasSortingOrder, EffectOrder, EDAssetBundle.UICommonEffect)
                ?.EffectEmitter?.PlayEffectEmitter(false, null);
    }

    public void OnClickClose() => CloseWithSoundCancel();

    public void OnClickShowOff()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Close is passed as the step after boasting. Cancelling there doesn't call it, so the
        // player comes back to this popup.
        DRankupBoastPopup.Address.Open()?.SetBoaseInfo(_noti, Close);
    }

    public override void Close()
    {
        // Taken and cleared first, so that a second Close can't report again. It runs after
        // base.Close, so the caller's next step starts once this popup has been told to close.
        var onComplete = OnCompleteRankupProcess;
        OnCompleteRankupProcess = null;
        base.Close();
        onComplete?.Invoke();
    }
}
