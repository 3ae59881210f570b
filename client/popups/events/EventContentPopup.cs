using Vorna.Engine;

namespace Vorna;

/// <summary>A popup that is opened from the list of events, and refreshes that list when it closes.</summary>
public interface IContentEventable
{
    void SetEventPopup(DEventPopup eventPopup);
}

/// <summary>The popup of one event. Before it closes it reloads the list of events.</summary>
public abstract class EventContentPopup : ComponentPopup, IContentEventable
{
    private DEventPopup? _eventPopup;
    private bool _isLeaving;

    public void SetEventPopup(DEventPopup eventPopup) => _eventPopup = eventPopup;

    public override void PrepareAction() => (_eventPopup, _isLeaving) = (null, false);

    public override void Close()
    {
        if (_isLeaving || IsClosed) return;
        _isLeaving = true;
        SetInteractable(false);
        // It closes after a refusal too, so that the player is never stuck here.
        NetworkHandler.RequestEnterEventLobby(response => _eventPopup.Alive()?.OnEnterEventPopup(response)).OnEnded(() =>
        {
            if (IsDestroyed || !_isLeaving) return;
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
            base.Close();
        });
    }
}
