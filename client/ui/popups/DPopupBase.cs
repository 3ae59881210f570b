using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The base class of popups. <see cref="DPopupManager"/> creates each once and reuses it, so per-opening state is set in
/// <see cref="PopupStart"/> and released in <see cref="Dispose"/>.
/// </summary>
public abstract class DPopupBase : Component
{
    [Wired] private Canvas _canvas = null!;
    private DPopupAnimation? _popupAni;
    private CanvasGroup? _canvasGroup;
    private bool _isOpenComplete;

    /// <summary>Subscriptions for as long as the popup is open.</summary>
    protected readonly CompositeDisposable _compositeDisposable = [];
    protected IPopupComponent? _component;
    /// <summary>The callbacks of the current opening. They are set only after <see cref="PopupStart"/>.</summary>
    protected Action? _onOK, _onClose;

    /// <summary>The name of its template, by which it is opened and found.</summary>
    public string PopupName { get; set; } = "";
    public int Priority { get; set; }
    public int CanvasSortingOrder => _canvas.Order;

    /// <summary>The opening animation has finished, so the buttons are in their final places.</summary>
    public bool IsOpenComplete { get => _popupAni == null || _isOpenComplete; set => _isOpenComplete = value; }

    /// <summary>True from the start of closing until the next opening. Input is ignored meanwhile.</summary>
    public bool IsClosed { get; private set; }

    private bool IsOpen => PopupManager?.ActivePopupList.Contains(this) == true;

    protected override void OnCreated() => OnAwake();
    protected override void OnDestroyed() => Dispose();

    /// <summary>Covers the whole screen, so that what lies under it needn't be drawn.</summary>
    public virtual bool IsCompacted() => false;

    /// <summary>Called on every opening. Overrides call the base and then refresh texts and state.</summary>
    public virtual void PopupStart(int order)
    {
        _canvas.HasOwnOrder = true;
        _canvas.Order = order;
    }

    /// <summary>Reads the response with which the popup was opened, before <see cref="PopupStart"/>.</summary>
    public virtual void SetupNetworkMessage(DResponse? response) { }
    public virtual void OnOpenCompleted() { }
    public virtual void SetComponent(IPopupComponent component) => _component = component;

    /// <summary>Called first on every opening.</summary>
    public virtual void PrepareAction() { }

    /// <summary>Called on every close.</summary>
    public virtual void Dispose() => _compositeDisposable.Clear();
    protected virtual void OnAwake() { }
    public virtual void OnCompleteOpenAnim() => _isOpenComplete = true;
    public virtual void OnForceShow() { }
    public virtual void OnForceHide() { }

    /// <summary>
    /// Plays the closing animation and then leaves the stack. Does nothing if the popup isn't open or is already closing.
    /// </summary>
    public virtual void Close()
    {
        if (!IsOpen || _popupAni?.IsClosing == true) return;
        IsClosed = true;
        SetInteractable(false);
        if (_popupAni != null && IsActive) _popupAni.CloseAnimation(FinishClosing);
        else FinishClosing();
    }

    /// <summary>The popup has closed and left the stack. Each opening's callback runs once.</summary>
    public virtual void OnClose()
    {
        var onClose = _onClose;
        _onClose = null;
        onClose?.Invoke();
    }

    public void CloseWithSoundOK()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Close);
        Close();
    }

    public void CloseWithSoundCancel()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        Close();
    }

    public void SetInteractable(bool interactable) =>
        (_canvasGroup ??= GameObject.GetOrAdd<CanvasGroup>()).Interactable = interactable && !IsClosed;

    public DPopupBase Open(DResponse? response, int order, Action? onOK, Action? onClose) =>
        Open(() => SetupNetworkMessage(response), order, onOK, onClose);
    public DPopupBase Open(IPopupComponent component, int order, Action? onOK, Action? onClose) =>
        Open(() => SetComponent(component), order, onOK, onClose);

    private DPopupBase Open(Action fill, int order, Action? onOK, Action? onClose)
    {
        GameObject.SetActive(true);
        IsClosed = false;
        SetInteractable(true);
        PrepareAction();
        fill();
        PopupStart(order);
        _popupAni ??= Get<DPopupAnimation>();
        if (_popupAni != null)
        {
            _isOpenComplete = false;
            _popupAni.OpenAnimation(OnCompleteOpenAnim);
        }
        (_onOK, _onClose) = (onOK, onClose);
        return this;
    }

    private void FinishClosing()
    {
        var onClose = _onClose;
        PopupManager.ClosePopup(this);
        if (IsOpen)
        {
            // A listener reopened the popup during ClosePopup. Run the old opening's callback, and keep the new one for later.
            (onClose, _onClose) = (_onClose, onClose);
            OnClose();
            _onClose = onClose;
        }
        else OnClose();
    }

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;
}
