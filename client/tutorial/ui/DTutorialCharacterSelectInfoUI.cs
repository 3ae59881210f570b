/*
 * Fills the page from the node's info and TutorialSystem.CharacterIDs; the popup's default button
 * advances the tutorial.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The greeting: the toys that a new player may choose from, with their names.</summary>
public sealed class DTutorialCharacterSelectInfoUI : DTutorialBaseUI
{
    [Wired] private Image _image = null!;
    [Wired] private DTextLabelController _descriptText = null!;
    [Wired] private DTextLabelController[] _characterNameTexts = [];

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        _descriptText.text = StringDescriptor.GetString(Info.StringKey);
        ShowPicture(_image, "Tutorial_Script_Image_002");
        SetCharacter(TutorialSystem.CharacterIDs);
    }

    public void SetCharacter(List<int> characterIds)
    {
        for (int i = 0; i < _characterNameTexts.Length; i++)
        {
            // The labels set the count: surplus ids are ignored, and a missing one is looked up as
            // 0. If no toy is found, the label is emptied instead of keeping old text.
            var toy = GameData.CharacterDescriptorManager.Find(characterIds.ElementAtOrDefault(i));
            _characterNameTexts[i].text = toy == null ? "" : StringDescriptor.GetString(toy.NameKey);
        }
    }

    public override void OnClickButton() => Advance();
}
