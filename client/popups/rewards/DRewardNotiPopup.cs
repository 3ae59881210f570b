/*
 * Shows one gained reward, a finished stamp event or the buff of a diorama on a panel with a glow
 * effect. PrepareAction clears what the last showing left and raises the top bar; after it the
 * caller uses one of the public Set or Show methods, which write the texts and end in PlayEffect.
 * For a weekly best score, SetReward also starts a routine that counts the score up and then plays
 * a second effect. Reset undoes all this, both before a showing and on Dispose.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Announces a reward that the player has already got, on a glowing panel.</summary>
public sealed class DRewardNotiPopup : DPopupBase
{
    public static readonly PopupAddress<DRewardNotiPopup> Address = new("Reward/RewardNotiPopup");

    public enum Type { NONE = -1, NOTIFY, WEEKLY_HIGH, COMPANYMISSION_REWRAD }

    private const int GLOW_EFFECT_ORDER = 10, SCORE_EFFECT_ORDER = 11, TopUIOrder = 1100;
    private const float CountingTime = 0.5f;
    /// <summary>
    /// Moves the reward layer down by 50 to make room for the score; Reset puts it back to zero.
    /// </summary>
    private static readonly Vector3 BelowHighScore = new(0, -50, 0);

    [Wired] private Button _yesButton = null!;
    [Wired] private DTextLabelController _notiTitle = null!, _amountText = null!, _highScore = null!, _announcementText = null!;
    [Wired] private Image _itemIcon = null!, _rewardPanel_StampImage = null!;
    [Wired] private GameObject _rewardPanel = null!, _rewardPanel_Stamp = null!, _mailNote = null!;
    [Wired] private Transform _rewardLayer = null!;
    /// <summary>
    /// Both are held until Reset returns them, so a second call during one showing can use them
    /// again.
    /// </summary>
    private HeldEffect _glowEffect, _highScoreEffect;
    private Type _popupContentsType = Type.NONE;

    /// <summary>Runs on OK, before the popup closes. Null at every opening.</summary>
    public Action? onClickYesEvent;

    protected override void OnAwake() => _yesButton.OnClickAddListener(OnClickYes);

    public override void PrepareAction()
    {
        // This also sets onClickYesEvent to null, so a caller has to set its handler after
        // PrepareAction.
        Reset();
        _popupContentsType = Type.NONE;
        // Has to follow Reset, which puts the top bar back to its default order and would undo the
        // raise.
        if (DCommonUI.Instatiated) DCommonUI.Instance.ReserveTopUIChangeOrder(TopUIOrder);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    public override void Dispose()
    {
        base.Dispose();
        Reset();
    }

    public override void OnClose()
    {
        // Rewards for a weekly best score or a company mission close without this sound. The
        // step-up, buff and stamp notices don't set a type, so they stay at NONE and close with
        // it.
        if (_popupContentsType is Type.NONE or Type.NOTIFY) DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        base.OnClose();
    }

    /// <param name="highScore">Counted up above the reward of the week's best score.</param>
    public void SetReward(Reward reward, Type type, long highScore = 0)
    {
        _popupContentsType = type;
        ShowReward(reward, StringDescriptor.GetString(type switch
        {
            Type.COMPANYMISSION_REWRAD => "Lobby_Mission_Words_RewardPopUp",
            Type.WEEKLY_HIGH => "All_HighScore_Title_Reward",
            _ => "All_Common_Words_Reward",
        }));
        // The other types are complete at this point, because Reset has already hidden the score
        // and the mail note and centred the layer.
        if (type != Type.WEEKLY_HIGH) return;
        _mailNote.SetActive(true);
        _rewardLayer.LocalPosition = BelowHighScore;
        _highScore.GameObject.SetActive(true);
        _highScore.text = "0";
        StartRoutine(HighScoreDirection(highScore));
    }

    public void SetStepUpReward(Reward reward)
    {
        ShowReward(reward, StringDescriptor.GetString("Manage_DioramaStepUp_Words_StepReward"));
        _mailNote.SetActive(true);
    }

    /// <summary>What a home at its last step does for its toy.</summary>
    public void ShowDiroamaBuff(Diorama diorama)
    {
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
        var buff = diorama.BuffDescriptor;
        _notiTitle.text = StringDescriptor.GetString("Manage_DioramaStepUp_Title_MaxStepReward");
        DUIUtil.SetLargeIcon(_itemIcon, buff.BuffIconName);
        _amountText.text = StringDescriptor.GetString(buff.BuffNameKey);
        _announcementText.text = StringDescriptor.GetString(buff.BuffDescKey, buff.BuffValue);
        PlayEffect(_rewardPanel);
    }

    public void SetCompleteStampEventMissionNotify()
    {
        _notiTitle.text = StringDescriptor.GetString("All_Event_Desc_StampEventReward_01");
        DSpriteUtil.SetSprite(_rewardPanel_StampImage, EDAssetBundle.StampMissionEvent, "Icon_Event_Stamp_Complete_001");
        _announcementText.text = StringDescriptor.GetString("All_Event_Desc_StampEventReward_02");
        PlayEffect(_rewardPanel_Stamp);
    }

    private void ShowReward(Reward reward, string heading)
    {
        _notiTitle.text = heading;
        DUIUtil.SetRewardPicture(_itemIcon, reward);
        _amountText.text = DUIUtil.GetRewardAmount(reward);
        _announcementText.text = StringDescriptor.GetString("Manage_DioramaStepUp_PopUp_StepUpReward");
        PlayEffect(_rewardPanel);
    }

    private void PlayEffect(GameObject panel)
    {
        // Both panels are compared with the one passed in, so showing one hides the other.
        _rewardPanel.SetActive(panel == _rewardPanel);
        _rewardPanel_Stamp.SetActive(panel == _rewardPanel_Stamp);
        DSortingOrderComponent.AddSortingOrder(panel, CanvasSortingOrder, GLOW_EFFECT_ORDER);
        // A glow that is still held is played again instead of being loaded twice. It hangs on the
        // reward layer and so moves down with it for a best score.
        if (!_glowEffect.IsHeld) _glowEffect = LoadEffect("Effect_Diorama_StepUp_Reward", _rewardLayer, GLOW_EFFECT_ORDER);
        _glowEffect.Emitter?.PlayEffectEmitter(true, null);
    }

    private IEnumerator<Wait> HighScoreDirection(long highScore)
    {
        // The routine waits here until the count from 0 to the score has ended, so the effect
        // marks the final number. If Reset stops the routine before that, the effect isn't loaded.
        yield return Wait.For(DUIUtil.DoIncreaseNumberDirection(_highScore, CountingTime, 0, highScore,
            () => DSoundPlayer.PlaySound("SFX_UI_ScoreCount")));
        if (!_highScoreEffect.IsHeld) _highScoreEffect = LoadEffect("Effect_UI_ResultScore", _highScore.Transform, SCORE_EFFECT_ORDER);
        _highScoreEffect.Emitter?.PlayEffectEmitter(false, null);
    }

    /// <summary>
    /// If nothing can be loaded, the handle wraps null, and the ?. on Emitter in the callers lets
    /// the popup show without the effect.
    /// </summary>
    private HeldEffect LoadEffect(string name, Transform parent, int order) =>
        new(DSortingOrderComponent.Load(name, parent, CanvasSortingOrder, order, EDAssetBundle.UICommonEffect)?.EffectEmitter);

    private void OnClickYes()
    {
        onClickYesEvent?.Invoke();
        Close();
    }

    private void Reset()
    {
        // Comes first, so that a count that is still running can't go on with a hidden label or
        // load an effect after the return below.
        StopRoutines();
        _rewardLayer.LocalPosition = Vector3.Zero;
        _highScore.GameObject.SetActive(false);
        _mailNote.SetActive(false);
        onClickYesEvent = null;
        _glowEffect.Return();
        _highScoreEffect.Return();
        // Without the common UI there is no top bar to put back. The popup's own state is reset
        // before this check, so that happens either way.
        if (!DCommonUI.Instatiated || DCommonUI.Instance is not { } commonUI) return;
        commonUI.SetTopUIDefaultOrder();
        commonUI.ReserveTopUIChangeOrder(DCommonUI.COMMON_UI_DEFAULT_ORDER);   // otherwise the bar would stay below all later popups
    }
}
