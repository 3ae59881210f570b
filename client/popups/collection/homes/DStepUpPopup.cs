/*
 * Asks the player to confirm a home's next step, sends the request and leads through the popups
 * that follow. SetTargetCharacter draws the home at once and requests the rewards, which
 * ShowReward adds when they arrive. Yes sends the step-up request and closes this popup, so a
 * static handler takes the answer. It opens the preview, and the reward and buff popups follow as
 * the one before them closes.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Confirms building a home's next step. Then shows the growing home, its reward and its buff.</summary>
public sealed class DStepUpPopup : DPopupBase
{
    public static readonly PopupAddress<DStepUpPopup> Address = new("CharacterManagement/StepUpPopup");

    [Wired] private Button _yesBtn = null!, _noBtn = null!;
    [Wired] private Image _consumeIcon = null!, _currentStepIcon = null!, _rewardIcon = null!;
    [Wired] private Label _stepUpDescription = null!, _stepProgressText = null!, _yesBtnText = null!, _rewardCountText = null!;
    [Wired] private Label _titleText = null!, _stepUpLabel = null!, _stepUpRewardText = null!;
    [Wired] private DStepGauge _stepGauge = null!;

    /// <summary>
    /// The toy on show. It is also compared with the toy a reward answer was asked for, and while
    /// it is null the yes button does nothing.
    /// </summary>
    private Character? _characterData;

    protected override void OnAwake()
    {
        _yesBtn.OnClickAddListener(OnClickYes);
        _noBtn.OnClickAddListener(OnClickNo);
        DUIUtil.BindText(_titleText, "Manage_DioramaStepUp_PopUp_StepUp");
        DUIUtil.BindText(_stepUpLabel, "Manage_DioramaStepUp_Words_Step");
        DUIUtil.BindText(_stepUpRewardText, "Manage_DioramaStepUp_Words_StepReward");
    }

    public override void PrepareAction()
    {
        _characterData = null;
        // The icon stays hidden until an answer brings a reward, so the last toy's reward isn't
        // seen meanwhile.
        _rewardIcon.GameObject.SetActive(false);
    }

    public void SetTargetCharacter(Character character)
    {
        ShowHome(character);
        // The toy is captured with the callback, which lets ShowReward tell whether the answer
        // still fits.
        NetworkHandler.RequestDioramaStepUpReward(response => ShowReward(response, character), null, character.diorama.id);
    }

    public void ShowHome(Character character)
    {
        _characterData = character;
        var home = character.diorama;
        _stepProgressText.Text = $"{home.curStep}/{home.maxStep}";
        _stepGauge.FillStep(home.curStep, home.maxStep, false);
        _currentStepIcon.Sprite = DDioramaThumbnailManager.SpriteOf(home.id, home.curStep);
        _currentStepIcon.Enabled = _currentStepIcon.Sprite != null;
        _stepUpDescription.Text = StringDescriptor.GetString("Manage_DioramaStepUp_Desc_StepUpCheck", home.curStep + 1);
        DUIUtil.SetLargeIcon(_consumeIcon, home.ElementDescriptor.ItemIcon);
        _yesBtnText.Text = $"{home.needElementCount}";
        // The popup can also be opened for a toy that can't step up yet; it then shows the price,
        // but yes can't be pressed.
        _yesBtn.Interactable = character.IsAvailableStepUp();
    }

    public void ShowReward(DResponse response, Character askedFor)
    {
        if (IsDestroyed || askedFor != _characterData) return;   // the popup shows another toy by now
        var steps = response.GetResponseMessage<VORNA.Network.Request.DioramaStepUpReward>()?.stepUpRewardList;
        // The record is found by the step from which the home grows: at step 2 it is record 2, not
        // 3. A missing answer, a missing record and an empty reward list all fail the pattern, and
        // the icon stays hidden. Only the first reward is shown.
        if (steps?.Find(record => record.step == askedFor.diorama.curStep)?.rewardList is not [var reward, ..])
            return;
        DUIUtil.SetRewardPicture(_rewardIcon, reward);
        _rewardCountText.Text = DUIUtil.GetRewardAmount(reward);
        _rewardIcon.GameObject.SetActive(true);
    }

    private void OnClickNo() => CloseWithSoundCancel();

    private void OnClickYes()
    {
        if (_characterData is not { } character) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        NetworkHandler.RequestStepUpDiorama(OnStepUpResponse, null, character);
        Close();
    }

    /// <summary>
    /// Static, because the popup that sent the request has been closed by then; what it needs comes
    /// in through the parameters.
    /// </summary>
    private static void OnStepUpResponse(DResponse response, Character? grown)
    {
        if (grown == null) return;
        var rewards = response.GetResponseMessage<VORNA.Network.Request.StepUpDiorama>()?.stepUpResult.rewardList;
        // The rewards are read before this and captured, so the reward popup can wait until the
        // player closes the preview.
        DDioramaPreviewPopup.Address.Open(onClose: () =>
        {
            if (rewards is [var reward, ..]) DRewardNotiPopup.Address.Open(onClose: () => ShowBuff(grown.diorama))?.SetStepUpReward(reward);
            App.CheckStoreReview();
        })?.SetupPreview(grown, DioramaPreviewPopupType.StepUp);
    }

    private static void ShowBuff(Diorama home)
    {
        if (home.IsMaxStep() && home.hasBuff()) DRewardNotiPopup.Address.Open()?.ShowDiroamaBuff(home);
    }
}
