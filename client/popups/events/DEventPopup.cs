/*
 * Shows the list and fills it from the lobby request made at each start. Event popups also call
 * OnEnterEventPopup with a fresh answer when they close.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The list of the running events and the orders.</summary>
public sealed class DEventPopup : DPopupBase
{
    public static readonly PopupAddress<DEventPopup> Address = new("Event/EventPopup");

    [Wired] private Button _closeButton = null!;
    [Wired] private DEventListBox _listBox = null!;

    protected override void OnAwake() => _closeButton.OnClickAddListener(CloseWithSoundCancel);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Emptied before the request, so that old rows don't stand there while the answer is
        // awaited.
        _listBox.Clear();
        RequestEnterLobby();
    }

    public void RequestEnterLobby() => NetworkHandler.RequestEnterEventLobby(OnEnterEventPopup);

    public void OnEnterEventPopup(DResponse response)
    {
        // A late answer is dropped once the popup is no longer active.
        if (IsActive) _listBox.InitList(response.GetResponseMessage<EnterEventLobby>()!, this);
    }
}
