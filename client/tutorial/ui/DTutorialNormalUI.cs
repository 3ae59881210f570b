using Vorna.Engine;

namespace Vorna;

/// <summary>A page of text, which can name the chosen toy. No guide has one at present.</summary>
public sealed class DTutorialNormalUI : DTutorialBaseUI
{
    [Wired] private DTextLabelController _descriptText = null!;

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        var toy = Info.IsCharacterName ? GameData.CharacterDescriptorManager.Find(TutorialSystem.SelectCharacterID) : null;
        _descriptText.text = toy == null
            ? StringDescriptor.GetString(Info.StringKey)
            : StringDescriptor.GetString(Info.StringKey, StringDescriptor.GetString(toy.NameKey));
    }

    public override void OnClickButton()
    {
        if (!Info.IsPlayGame)
        {
            Advance();
            return;
        }
        if (_popupNode.IsLastStep()) _tutorialPopup.Close();
        PlayNextPhase();
    }
}
