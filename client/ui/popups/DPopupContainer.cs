using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The popup stack. Each popup is instantiated once and cached by name. The newest has its own holder. One dim is behind all popups,
/// and another between the newest and the rest.
/// </summary>
public sealed partial class DPopupContainer : Component
{
    /// <summary>The folder of the popup templates; some are in subfolders.</summary>
    public const string PopupPath = "Prefabs/UI/Popup/";
    private const int FirstOrder = 1100, OrderStep = 100;

    [Wired] private RectTransform? _uiHolder;
    [Wired] private RectTransform _topHolder = null!;
    [Wired] private Canvas _canvas = null!;
    [Wired] private Image _dim = null!;
    [Wired] private Canvas _topDim = null!;
    [Wired] private GameObject _inputProtect = null!;
    private readonly Dictionary<string, DPopupBase> _cachePopupList = [];
    private bool _isBlindKeep;
    private Color _dimColor;

    /// <summary>The open popups, oldest first.</summary>
    public List<DPopupBase> ActivePopupList { get; } = [];

    /// <summary>How many open popups cover the whole screen.</summary>
    public int CompactedPopupCount { get; private set; }

    /// <summary>Raised with the popup's class when the last popup has closed. It has several listeners, so use +=.</summary>
    public Action<Type>? OnPopupClear { get; set; }

    public int TopHolderPopupCount => _topHolder.ChildCount;
    public Transform BaseDim => _dim.Transform;

    protected override void OnCreated()
    {
        GameObject.Persist();
        _dimColor = _dim.Color;
        _uiHolder ??= (RectTransform)new GameObject("holder", Transform, RectTransform.Filling()).Transform;
        SetActiveModalPanel(false);
        SetBlind();
    }

    /// <summary>Null when there is no such template.</summary>
    public DPopupBase? OpenPopup(string popupName, DResponse? response, Action? onOK, Action? onClose,
        int priority, string path, bool isBlind) =>
        Open(popupName, path, priority, (popup, order) => popup.Open(response, order, onOK, onClose));

    /// <inheritdoc cref="OpenPopup"/>
    public DPopupBase? OpenPopupWithComponent(string popupName, IPopupComponent component, Action? onOK,
        Action? onClose, int priority, string path, bool isBlind) =>
        Open(popupName, path, priority, (popup, order) => popup.Open(component, order, onOK, onClose));

    private DPopupBase? Open(string popupName, string path, int priority, Func<DPopupBase, int, DPopupBase> open)
    {
        if (GetPopup(popupName, path) is not { } popup) return null;
        open(popup, GetCurrentTopPopupBase() is { } top ? top.CanvasSortingOrder + OrderStep : FirstOrder);
        if (!ActivePopupList.Contains(popup))
        {
            ActivePopupList.Add(popup);
            if (popup.IsCompacted()) CompactedPopupCount++;
        }
        CalcOrder(popup, priority);
        SetBlind();
        if (popup.Transform is RectTransform rect) rect.OffsetMin = rect.OffsetMax = Vector2.Zero;
        OnOpenComplete(popup);
        return popup;
    }

    public void OnOpenComplete(DPopupBase popup)
    {
        popup.OnOpenCompleted();
        SceneController.Instance.SceneMessageBroker.Publish(new OccurPopupOpen(popup));
    }

    public DPopupBase? GetPopup(string popupName, string path)
    {
        if (_cachePopupList.GetValueOrDefault(popupName).Alive() is { } known) ModifyPopupParent(known);
        else if (Make(popupName, path) is { } made) _cachePopupList[popupName] = known = made;
        else return null;
        known.PopupName = popupName;
        return known;
    }

    private static string TemplateOf(string popupName, string path) => path.EndsWith('/') ? path + popupName : $"{path}/{popupName}";

    private DPopupBase? Make(string popupName, string path)
    {
        string name = TemplateOf(popupName, path);
        if (Resources.Find<GameObject>(name)?.Instantiate(_uiHolder) is not { } made || made.Get<DPopupBase>() is not { } popup)
        {
            Log.Error($"There is no popup '{name}'.");
            return null;
        }
        made.Name = popupName;
        ModifyPopupParent(popup);
        popup.Transform.LocalScale = Vector3.One;
        popup.Transform.LocalRotation = Quaternion.Identity;
        popup.Transform.LocalPosition = Vector3.Zero;
        made.SetActive(false);
        return popup;
    }

    /// <summary>Moves the popup into the top holder, and the previous top popup out of it.</summary>
    public void ModifyPopupParent(DPopupBase popup)
    {
        SetActiveModalPanel(true);
        if (_topHolder.ChildCount > 0) _topHolder[0].SetParent(_uiHolder);
        popup.Transform.SetParent(_topHolder);
    }

    public void ClosePopup(DPopupBase popup)
    {
        if (!ActivePopupList.Contains(popup)) return;
        if (popup.IsCompacted()) CompactedPopupCount--;
        SceneController.Instance.SceneMessageBroker.Publish(new OccurPopupClose(popup));
        ActivePopupList.Remove(popup);
        popup.Transform.SetParent(_uiHolder);
        if (_topHolder.ChildCount == 0 && GetCurrentTopPopupBase() is { } top)
        {
            top.Transform.SetParent(_topHolder);
            CalcOrder(top, 0);
        }
        if (ActivePopupList.Count == 0)
        {
            SetActiveModalPanel(false);
            OnPopupClear?.Invoke(popup.GetType());
            App.ForceExecuteAllByCompleteCompanyMission();
        }
        App.UpdateState();
        SetBlind();
        if (ActivePopupList.Contains(popup)) return;   // a listener has reopened it
        popup.Dispose();
        popup.GameObject.SetActive(false);
    }

    /// <summary>Closes them immediately, without their close callbacks.</summary>
    public void CloseAllPopup()
    {
        while (ActivePopupList.Count > 0) ClosePopup(ActivePopupList[0]);
    }

    /// <summary>Destroys the open popups, one a frame.</summary>
    public IEnumerator<Wait> DoDestroyPopups()
    {
        foreach (var popup in ActivePopupList.ToArray())
        {
            if (!ActivePopupList.Remove(popup)) continue;
            if (popup.IsCompacted()) CompactedPopupCount--;
            popup.GameObject.Destroy();
            yield return Wait.Frame;
        }
    }

    /// <summary>Destroys all popups, open or not, without raising events or callbacks.</summary>
    public void Dispose()
    {
        if (PopupManager == null) return;
        foreach (var holder in new[] { _uiHolder!, _topHolder })
            while (holder.ChildCount > 0) holder[0].GameObject.Destroy();
        CompactedPopupCount = 0;
        ActivePopupList.Clear();
        _cachePopupList.Clear();
        _dim.Color = _dimColor;
        SetBlindKeep(false);   // otherwise the next scene would stay dimmed and blocked
        SetInputProtect(false);
        DDimOverController.ReturnDimOverObjects();
    }

    /// <summary>The priority is only stored; the canvases' orders decide the stacking.</summary>
    public void CalcOrder(DPopupBase popup, int priority) => popup.Priority = priority;

    public DPopupBase? GetCurrentTopPopupBase() => ActivePopupList.MaxBy(popup => popup.CanvasSortingOrder);

    /// <summary>Updates the visibility and order of both dims.</summary>
    public void SetBlind()
    {
        Show(_topDim.GameObject, ActivePopupList.Count > 1);
        Show(_dim.GameObject, ActivePopupList.Count > 0 || _isBlindKeep);
        if (GetCurrentTopPopupBase() is { } top) _topDim.Order = top.CanvasSortingOrder - 1;
    }

    // Hiding a dim leaves a copy that fades out and doesn't block touches.
    private static void Show(GameObject dim, bool isShown)
    {
        if (dim.ActiveInHierarchy && !isShown)
        {
            var copy = dim.Instantiate(dim.Transform.Parent);
            copy.Name = "Leaving";
            copy.Transform.SetSiblingIndex(dim.Transform.SiblingIndex);
            copy.Get<CanvasGroup>()!.BlocksTouches = false;
            Routines.Start(GrowLight(copy));
        }
        dim.SetActive(isShown);
    }

    private static IEnumerator<Wait> GrowLight(GameObject dim)
    {
        yield return Wait.For(dim.Get<ClipPlayer>()!.Play("dim_gone"));
        dim.Destroy();
    }

    public void SetBlindKeep(bool active)
    {
        _isBlindKeep = active;
        SetBlind();
    }

    public void SetFloorBlindAlpha(float alpha) => _dim.Color = Color.Black.WithAlpha(alpha);
    public void SetActiveModalPanel(bool isActive) => _topHolder.GameObject.SetActive(isActive);

    /// <summary>Moves the top popup to the common holder, so that it stays visible when the top holder is deactivated.</summary>
    public void SetTopHolderToHolder(DPopupBase popup, bool activeTopHolder)
    {
        if (popup != GetCurrentTopPopupBase()) return;
        popup.Transform.SetParent(_uiHolder);
        SetActiveModalPanel(activeTopHolder);
    }

    /// <summary>While on, a layer over all popups swallows every touch.</summary>
    public void SetInputProtect(bool active) => _inputProtect.SetActive(active);
    public void SetMainCamera(Camera? mainCamera) => _canvas.Camera = mainCamera;

    public bool IsOpenedPopup(string popupName) => GetActivePopup(popupName) != null;
    public DPopupBase? GetActivePopup(string popupName) => ActivePopupList.Find(popup => popup.PopupName == popupName);

    // Agreed names that nothing uses at present.
    public void ClearPopupManager() => Dispose();
    public DPopupBase? GetTopHolderPopup() => _topHolder.ChildCount > 0 ? _topHolder[0].GameObject.Get<DPopupBase>() : null;
    public DPopupBase? GetPopupInCache(DPopupBase popup) => _cachePopupList.GetValueOrDefault(popup.PopupName);
}
