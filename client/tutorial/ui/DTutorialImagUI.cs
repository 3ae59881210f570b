/*
 * Fills a picture page from its node, taking the text by string key and the picture by view name,
 * and answers the popup's shared button with Advance.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A page with a picture and a short text.</summary>
public sealed class DTutorialImagUI : DTutorialBaseUI
{
    [Wired] private DTextLabelController _descriptText = null!;
    [Wired] private Image _image = null!;

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        _descriptText.text = StringDescriptor.GetString(Info.StringKey);
        ShowPicture(_image, Info.ViewName);
    }

    public override void OnClickButton() => Advance();
}
