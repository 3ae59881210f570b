/*
 * Shows a text page, with the chosen toy's name put into the text and the toy cheering above it
 * when the node asks for a name and the toy is found. A click advances, unless the node starts
 * play; then the tutorial's remaining phases decide which stage is requested.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A page of text. If the text names the chosen toy, the toy is shown above it.</summary>
public sealed class DTutorialNormalUI : DTutorialBaseUI
{
    [Wired] private DTextLabelController _descriptText = null!;
    [Wired] private SkeletonGraphic _toy = null!;

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        var toy = Info.IsCharacterName ? GameData.CharacterDescriptorManager.Find(TutorialSystem.SelectCharacterID) : null;
        _descriptText.text = toy == null
            ? StringDescriptor.GetString(Info.StringKey)
            : StringDescriptor.GetString(Info.StringKey, StringDescriptor.GetString(toy.NameKey));
        _toy.GameObject.SetActive(toy != null);
        if (toy != null) DUIUtil.SetCharacterSpine(_toy, toy.Id, "cheer_0");
    }

    public override void OnClickButton()
    {
        if (!Info.IsPlayGame)
        {
            Advance();
            return;
        }
        if (_popupNode.IsLastStep()) _tutorialPopup.Close();
        // Phase 2 is tested first, so the practice stage is requested while both phases remain. If
        // neither remains, nothing is requested.
        if (DTutorialSystem.Remaining is { remainPhase2: true }) TutorialSystem.RequestPlayPracticeTutorialStage(false);
        else if (DTutorialSystem.Remaining is { remainPhase3: true }) TutorialSystem.RequestPlayTutorialStage();
    }
}
