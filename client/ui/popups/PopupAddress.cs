using Vorna.Engine;

namespace Vorna;

/// <summary>The path of a popup's template. Each popup class has a static <c>Address</c>, the only place with its name.</summary>
/// <param name="path">Relative to <see cref="DPopupContainer.PopupPath"/>: "Shop/ShopPopup".</param>
public sealed class PopupAddress<T>(string path) where T : DPopupBase
{
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];
    public string Folder { get; } = DPopupContainer.PopupPath + path[..(path.LastIndexOf('/') + 1)];

    /// <summary>The popup while it is open, else null.</summary>
    public T? Active => PopupManager?.GetActivePopup(Name) as T;

    public bool IsOpen => Active != null;

    /// <summary>Preloads its template and textures in the background.</summary>
    public void Prepare() => Resources.Prepare(Folder + Name);

    /// <summary>Opens it, or refills it if it is open. Logs an error and returns null if the template is missing.</summary>
    public T? Open(DResponse? response = null, Action? onOK = null, Action? onClose = null, int priority = 10) =>
        (T?)PopupManager.OpenPopup(Name, response, onOK, onClose, priority, Folder);

    /// <summary>Opens a general popup that the component fills.</summary>
    public T? OpenWith(IPopupComponent component, Action? onOK = null, Action? onClose = null, int priority = 10) =>
        (T?)PopupManager.OpenPopupWithComponent(Name, component, onOK, onClose, priority, Folder);
}
