/*
 * Tells the player that the offer has ended and does nothing but close: the three buttons only
 * differ in that close and cancel go through CloseWithSoundCancel. No choice is passed back to the
 * popup below.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Says that the offer has ended. The continue popup stays open below it.</summary>
public sealed class DInGameContinueNoticePopup : DPopupBase
{
    public static readonly PopupAddress<DInGameContinueNoticePopup> Address = new("ContinueNoticePopup");

    [Wired] private Label _description = null!, _cancelButtonText = null!, _continueButtonText = null!;
    [Wired] private Button _closeButton = null!, _cancelButton = null!, _continueButton = null!;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(CloseWithSoundCancel);
        _cancelButton.OnClickAddListener(CloseWithSoundCancel);
        _continueButton.OnClickAddListener(Close);
    }

    /// <summary>
    /// Looks the texts up at each start, so a popup that is opened again shows the current ones.
    /// </summary>
    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _description.Text = StringDescriptor.GetString("Ingame_Continue_Error_EventEnd");
        _cancelButtonText.Text = StringDescriptor.GetString("Ingame_Continue_Button_Stop");
        _continueButtonText.Text = StringDescriptor.GetString("Ingame_Continue_Button_Ok");
    }
}
