/*
 * Gives tutorial pages their own previous, middle and next buttons in place of the popup's single
 * one. OnCreated wires them once, SetPopupInfo writes the step count and shows the arrows for each
 * node, and a click asks TutorialSystem to move. Derived pages change the middle button by
 * overriding OnClickMiddle, which closes the popup and finishes the tutorial by default.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>One of several pages that the player can turn both ways, with a button between the two arrows.</summary>
public abstract class TutorialStepPage : DTutorialBaseUI
{
    /// <summary>
    /// Indexes into both _playButtons and _buttonTexts, so the two wired arrays must keep this
    /// order.
    /// </summary>
    protected const int Previous = 0, Middle = 1, Next = 2;

    [Wired] private DTextLabelController _stepText = null!;
    [Wired] protected DTextLabelController _descriptText = null!;
    [Wired] protected Image _image = null!;
    [Wired] protected Button[] _playButtons = [];
    [Wired] protected DTextLabelController[] _buttonTexts = [];

    protected override bool HasOwnButtons => true;

    protected override void OnCreated()
    {
        _playButtons[Previous].OnClickAddListener(OnClickPrev);
        _playButtons[Middle].OnClickAddListener(OnClickMiddle);
        _playButtons[Next].OnClickAddListener(OnClickNext);
        _buttonTexts[Previous].text = StringDescriptor.GetString("All_Tutorial_Popup_PrevButton");
        _buttonTexts[Middle].text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        _buttonTexts[Next].text = StringDescriptor.GetString("All_Tutorial_Popup_NextButton");
    }

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        _stepText.text = $"{popupNode.Step}/{popupNode.MaxStep}";
        ShowArrows(true);
    }

    protected void ShowArrows(bool areShown)
    {
        // Steps count from 1. Of three steps, the first shows only next, the second both arrows
        // and the third only previous; a single step still shows next.
        bool isFirst = _popupNode.Step == 1;
        _playButtons[Previous].GameObject.SetActive(areShown && !isFirst);
        _playButtons[Next].GameObject.SetActive(areShown && (isFirst || !_popupNode.IsLastStep()));
    }

    public void OnClickPrev()
    {
        PlayOK();
        TutorialSystem.MovePrevStep();
    }

    public void OnClickNext()
    {
        PlayOK();
        TutorialSystem.MoveNextStep();
    }

    protected virtual void OnClickMiddle() => OnClickClose();

    public void OnClickClose()
    {
        _tutorialPopup.CloseWithSoundCancel();
        TutorialSystem.FinishTutorial();
    }
}
