/*
 * Takes text and picture from the node's info, so each page is defined by its node's data.
 */
namespace Vorna;

/// <summary>A page of the guide to orders.</summary>
public sealed class DTutorialCompanyMissionUI : TutorialStepPage
{
    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        _descriptText.text = StringDescriptor.GetString(Info.StringKey);
        ShowPicture(_image, Info.ViewName);
    }
}
