using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Opens, closes and finds popups by template name. Popups are cached until <see cref="ClearPopupManager"/>, and opening one that is
/// already open refills it. The other parts of this class handle errors and common messages.
/// </summary>
public sealed partial class DPopupManager : DSingleton<DPopupManager>
{
    private DPopupContainer _container = null!;

    public int CompactedPopupCount => _container.CompactedPopupCount;
    public int TopHolderPopupCount => _container.TopHolderPopupCount;
    public List<DPopupBase> ActivePopupList => _container.ActivePopupList;
    public Transform BaseDim => _container.BaseDim;

    /// <inheritdoc cref="DPopupContainer.OnPopupClear"/>
    public Action<Type>? OnPopupClear { get => _container.OnPopupClear; set => _container.OnPopupClear = value; }

    protected override void OnCreated()
    {
        _container = Resources.Load<GameObject>("Prefabs/PopupContainer")!.Instantiate().Get<DPopupContainer>()!;
        InitError();
    }

    /// <summary>Does nothing; calling it makes sure that the singleton exists.</summary>
    public void Initiize() { }

    /// <param name="popupName">The template's name in its folder.</param>
    /// <param name="response">The response that the popup shows.</param>
    /// <param name="onOK">For the popup's own buttons.</param>
    /// <param name="onClose">Called after it has closed.</param>
    /// <param name="priority">Stored in the popup.</param>
    /// <param name="path">The template's folder.</param>
    /// <param name="isBlind">Ignored: the dims follow the open popups.</param>
    public DPopupBase? OpenPopup(string popupName, DResponse? response = null, Action? onOK = null,
        Action? onClose = null, int priority = 10,
        string path = DPopupContainer.PopupPath, bool isBlind = true) =>
            _container.OpenPopup(popupName, response, onOK, onClose, priority, path, isBlind);

    /// <summary>Opens a general popup that the component fills.</summary>
    public DPopupBase? OpenPopupWithComponent(string popupName, IPopupComponent component, Action? onOK = null,
        Action? onClose = null, int priority = 10,
        string path = DPopupContainer.PopupPath, bool isBlind = true) =>
            _container.OpenPopupWithComponent(popupName, component, onOK, onClose, priority, path, isBlind);

    public void ClosePopup(DPopupBase popup) => _container.ClosePopup(popup);
    public void CloseAllPopup() => _container.CloseAllPopup();
    public IEnumerator<Wait> DoDestroyPopups() => _container.DoDestroyPopups();
    public void ClearPopupManager() => _container.Dispose();

    public bool IsOpenedPopup(string popupName) => _container.IsOpenedPopup(popupName);
    /// <summary>The open popup of that name, or null.</summary>
    public DPopupBase? GetActivePopup(string popupName) => _container.GetActivePopup(popupName);

    public void SetBlindKeep(bool active) => _container.SetBlindKeep(active);
    public void SetFloorBlindAlpha(float alpha) => _container.SetFloorBlindAlpha(alpha);
    public void SetTopHolderToHolder(DPopupBase popup, bool activeTopHolder) => _container.SetTopHolderToHolder(popup, activeTopHolder);
    public void SetInputProect(bool active) => _container.SetInputProtect(active);

    /// <summary>Sets the camera that popups are laid out for.</summary>
    public void SetMainCamera(Camera? mainCamera) => _container.SetMainCamera(mainCamera);

    // Agreed names that nothing uses at present.
    public void Dispose() => _container.Alive()?.Dispose();
}
