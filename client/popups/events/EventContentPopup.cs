using Vorna.Engine;

namespace Vorna;

/// <summary>What the list of events opens and wants to hear of again.</summary>
public interface IContentEventable
{
    void SetEventPopup(DEventPopup eventPopup);
}

/// <summary>The popup of one event. It closes only when the server has told what the list behind it is to show now.</summary>
public abstract class EventContentPopup : DPopupBase, IContentEventable
{
    private DEventPopup? _eventPopup;
    private bool _isLeaving;

    public void SetEventPopup(DEventPopup eventPopup) => _eventPopup = eventPopup;

    public override void PrepareAction() => (_eventPopup, _isLeaving) = (null, false);

    public override void SetComponent(IPopupComponent component)
    {
        base.SetComponent(component);
        component.Init(this);
    }

    public override void OnCompleteOpenAnim()
    {
        base.OnCompleteOpenAnim();
        _component?.OnCompleteOpenAnim();
        if (IsCompacted()) ShowList(false);   // nobody sees it, and it is a whole screen to draw
    }

    public override void Dispose()
    {
        base.Dispose();
        ShowList(true);
    }

    private void ShowList(bool isShown) => _eventPopup.Alive()?.Get<CanvasGroup>()?.Alpha = isShown ? 1 : 0;

    public override void Close()
    {
        if (_isLeaving || IsClosed) return;
        _isLeaving = true;
        SetInteractable(false);
        // Also after a refusal: nobody is kept in here for the sake of a list.
        NetworkHandler.RequestEnterEventLobby(response => _eventPopup.Alive()?.OnEnterEventPopup(response)).OnEnded(() =>
        {
            if (IsDestroyed || !_isLeaving) return;
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
            ShowList(true);
            base.Close();
        });
    }
}
