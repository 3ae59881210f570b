/*
 * Shows one step of a board rule; a last step that can be played hides picture and description and
 * shows the text in its own label instead. SetPopupInfo picks the view and ButtonViewRefresh then
 * sets the buttons, for an animation only after DoPlayerVideo has held its first picture for
 * ButtonDelay. The middle button closes the popup and moves to the next sub step or, on the last
 * step, starts the tutorial stage.
 */
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>
/// One rule of the board, as a picture or a short animation. Its button leads to the exercise, on the last page to the stage.
/// </summary>
public sealed class DTutorialInGamgeUI : TutorialStepPage
{
    private const float ButtonDelay = 0.5f;

    [Wired] private DTextLabelController _lastPlayText = null!;
    [Wired] private GameObject _videoMask = null!;
    [Wired] private SkeletonGraphic _spine = null!;

    /// <summary>The steps that have been shown. At the first visit the only way on is through the exercise.</summary>
    private readonly HashSet<int> _finishedPlayIndexs = [];

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        // A DoPlayerVideo still waiting from the step before would otherwise bring up the buttons
        // in the middle of this step's delay.
        StopRoutines();
        bool isLastPlay = popupNode.IsLastStep() && Info.IsPlayGame;
        _descriptText.text = _lastPlayText.text = StringDescriptor.GetString(Info.StringKey);
        _descriptText.GameObject.SetActive(!isLastPlay);
        _lastPlayText.GameObject.SetActive(isLastPlay);
        _image.GameObject.SetActive(!isLastPlay && Info.ViewType == EDTutorailViewType.Image);
        _videoMask.SetActive(!isLastPlay && Info.ViewType == EDTutorailViewType.Video);

        if (Info.ViewType == EDTutorailViewType.Image) ShowPicture(_image, Info.ViewName);
        if (Info.ViewType == EDTutorailViewType.Video) StartRoutine(DoPlayerVideo(Info.ViewName));
        else ButtonViewRefresh();
    }

    public void ButtonViewRefresh()
    {
        bool leadsBack = _popupNode.IsLastStep() && TutorialSystem.IsOptionPopup;
        _playButtons[Middle].GameObject.SetActive(Info.IsPlayGame);
        _buttonTexts[Middle].text = StringDescriptor.GetString(leadsBack ? "All_Common_Button_Close" : "All_Tutorial_Popup_PlayButton");
        DTutorialPopup.SetButtonStyle(_playButtons[Middle], isMain: !leadsBack);
        // Add returns true only when the step is new to the set, so each call counts as a visit.
        // Step 2 with an exercise hides both arrows at first; on the next call Add returns false
        // and they appear. The last step is tested before Add and is never stored.
        bool isFirstVisit = Info.IsPlayGame && !_popupNode.IsLastStep() && _finishedPlayIndexs.Add(_popupNode.Step);
        ShowArrows(!isFirstVisit);
    }

    public IEnumerator<Wait> DoPlayerVideo(string videoName)
    {
        foreach (var button in _playButtons) button.GameObject.SetActive(false);
        PlaySpine(videoName);
        _spine.Player?.TimeScale = 0;   // the film waits at its first picture
        yield return Wait.Seconds(ButtonDelay);
        ButtonViewRefresh();
        _spine.Player?.TimeScale = 1;
    }

    public void CheckLoadTutorialSpine() =>
        _spine.Data ??= DSpineUtil.GetSkeletonDataAssetReNewal(EDAssetBundle.TutorialSpine, "Tutorial", "");

    public void PlaySpine(string aniName)
    {
        CheckLoadTutorialSpine();
        // Parts that the new animation does not move would otherwise keep the pose in which the
        // previous one left them.
        _spine.Player?.Skeleton.SetToSetupPose();
        _spine.Player?.Set(0, aniName, loop: true);
    }

    protected override void OnClickMiddle() => OnClickPlay();

    public void OnClickPlay()
    {
        PlayOK();
        _tutorialPopup.Close();
        if (!_popupNode.IsLastStep())
        {
            TutorialSystem.MoveSubNextStep();
            return;
        }
        if (!TutorialSystem.IsOptionPopup) Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.TUTORIAL_P_05);
        TutorialSystem.PlayTutorialStage();
    }
}
