/*
 * Holds the widgets of an announcement and hands them to a component, which writes the texts and
 * picture and adds the button actions in its Init. This class sets no content and wires no button
 * itself, so a component has to do both.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Announces a newly unlocked feature. A <see cref="DUnlockNoticePopupComponent"/> supplies the content.</summary>
public sealed class DUnlockNoticePopup : ComponentPopup
{
    public static readonly PopupAddress<DUnlockNoticePopup> Address = new("UnlockNoticePopup");

    [Wired] private DTextLabelController _title = null!, _subTitle = null!;
    [Wired] private Image _image = null!;
    [Wired] private DTextLabelController _description = null!;
    [Wired] private Button _closeButton = null!, _goButton = null!;
    [Wired] private DTextLabelController _closeButtonText = null!, _goButtonText = null!;

    public DTextLabelController Title => _title;
    public DTextLabelController SubTitle => _subTitle;
    public Image Image => _image;
    public DTextLabelController Description => _description;
    public Button CloseButton => _closeButton;
    public Button GoButton => _goButton;
    public DTextLabelController CloseButtonText => _closeButtonText;
    public DTextLabelController GoButtonText => _goButtonText;

    /// <summary>
    /// Runs the opener's OK callback, if there is one, but doesn't close the popup; the component's
    /// handler calls Close afterwards.
    /// </summary>
    public void OnPositiviButton() => _onOK?.Invoke();
}
