using Vorna.Engine;

namespace Vorna;

/// <summary>Where a popup's template lies. Each popup's class has one as <c>Address</c>, and nothing else spells its name.</summary>
/// <param name="path">Below <see cref="DPopupContainer.PopupPath"/>: "Shop/ShopPopup".</param>
public sealed class PopupAddress<T>(string path) where T : DPopupBase
{
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];
    public string Folder { get; } = DPopupContainer.PopupPath + path[..(path.LastIndexOf('/') + 1)];

    /// <summary>The popup while it is open, else null.</summary>
    public T? Active => DPopupManager.Instance?.GetActivePopup(Name) as T;

    public bool IsOpen => Active != null;

    /// <summary>Reads its template and pictures in the background, ahead of its opening.</summary>
    public void Prepare() => Resources.Prepare(Folder + Name);

    /// <summary>Opens it, or fills it anew. Without a template it logs an error and gives null.</summary>
    public T? Open(DResponse? response = null, Action? onOK = null, Action? onClose = null, int priority = 10) =>
        (T?)DPopupManager.Instance.OpenPopup(Name, response, onOK, onClose, priority, Folder);

    /// <summary>Opens a general popup that the component fills.</summary>
    public T? OpenWith(IPopupComponent component, Action? onOK = null, Action? onClose = null, int priority = 10) =>
        (T?)DPopupManager.Instance.OpenPopupWithComponent(Name, component, onOK, onClose, priority, Folder);
}
