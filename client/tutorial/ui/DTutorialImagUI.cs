using Vorna.Engine;

namespace Vorna;

/// <summary>A picture and a few words.</summary>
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

    public override void OnClickButton() => GoOn();
}
