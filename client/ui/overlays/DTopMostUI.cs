/*
 * Builds a canvas that outranks the popups and holds a dim and three panels, each made once,
 * hidden, and reused. Opening goes through Show, which brings the panel to the front and activates
 * it, and then the panel's own OpenUI fills it. Closing goes through Close. Both end in
 * UpdateDimState, which relies on sibling order, so a panel whose active state is changed
 * elsewhere needs that call too.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Three panels that are drawn over everything and must work regardless of the scene and its popups.</summary>
public sealed class DTopMostUI : DSingleton<DTopMostUI>
{
    /// <summary>
    /// Popup canvases start at 1100 and rise by 100, so this stays above them until a fortieth
    /// stacked popup would reach 5000.
    /// </summary>
    private const int TOP_MOST_UI_ORDER = 5000;

    /// <summary>
    /// Holds the panels that were actually made. UpdateDimState and CloseAll see only what is in
    /// this list.
    /// </summary>
    private readonly List<GameObject> _uiList = [];
    private RectTransform _rootRectTransform = null!;
    private Image _dimImage = null!;
    private DAppQuitUI? _appQuitUI;
    private DDailyResetUI? _dailyResetUI;
    private DSystemErrorNoticeUI? _systemErrorNoticeUI;

    protected override void OnCreated()
    {
        GameObject.Persist();
        // A singleton's own object has no RectTransform.
        _rootRectTransform = (RectTransform)new GameObject("root", Transform, new RectTransform()).Transform;
        _rootRectTransform.GameObject.Add<Canvas>().Order = TOP_MOST_UI_ORDER;
        _rootRectTransform.GameObject.Add<HitTester>();

        _dimImage = new GameObject("dim", _rootRectTransform, RectTransform.Filling()).Add<Image>();
        _dimImage.Color = DColorUtil.HexToColor("1D1D1D").WithAlpha(0.6f);
        _dimImage.GameObject.SetActive(false);

        _dailyResetUI = Make<DDailyResetUI>("DailyResetUI");
        _appQuitUI = Make<DAppQuitUI>("AppQuitUI");
        _systemErrorNoticeUI = Make<DSystemErrorNoticeUI>("SystemErrorNoticeUI");
    }

    /// <summary>
    /// Gives null if the template is missing or lacks the component. The Close and IsActive methods
    /// accept null, but the Open methods need the panel to exist.
    /// </summary>
    private T? Make<T>(string name) where T : Component
    {
        if (Resources.Load<GameObject>("Prefabs/UI/" + name)?.Instantiate(_rootRectTransform) is not { } made)
            return null;
        made.SetActive(false);
        _uiList.Add(made);
        return made.Get<T>();
    }

    public void OpenDailyResetUI()
    {
        Show(_dailyResetUI!);
        _dailyResetUI!.OpenUI();
    }

    public void CloseDailyResetUI() => Close(_dailyResetUI);
    public bool IsActiveDailyResetUI() => _dailyResetUI?.GameObject.ActiveSelf == true;

    /// <summary>Asks whether the player wants to leave the game.</summary>
    public void OpenAppQuitUI()
    {
        Show(_appQuitUI!);
        _appQuitUI!.OpenUI();
    }

    public void CloseAppQuitUI() => Close(_appQuitUI);
    public bool IsActiveAppQuitUI() => _appQuitUI?.GameObject.ActiveSelf == true;

    public void OpenSystemErrorNoticeUI(string title, string contents, Action? okAction, Action? cancelAction,
        DSystemErrorNoticeUI.E_TYPE type, string okText, string cancelText)
    {
        Show(_systemErrorNoticeUI!);
        _systemErrorNoticeUI!.OpenUI(title, contents, okAction, cancelAction, type, okText, cancelText);
    }

    public void CloseSystemErrorNoticeUI() => Close(_systemErrorNoticeUI);

    public void CloseAll()
    {
        // Hides the panels directly, so the dim is updated once at the end and no button callback
        // runs.
        foreach (var panel in _uiList) panel.SetActive(false);
        UpdateDimState();
    }

    // What was opened last lies on top.
    private void Show(Component panel)
    {
        // Must come before UpdateDimState, which takes the active panel with the highest sibling
        // index as the top one.
        panel.Transform.SetAsLastSibling();
        panel.GameObject.SetActive(true);
        UpdateDimState();
    }

    private void Close(Component? panel)
    {
        panel?.GameObject.SetActive(false);
        UpdateDimState();
    }

    /// <summary>The dim is right behind the topmost panel.</summary>
    public void UpdateDimState()
    {
        // MaxBy gives null when no panel is active, and then the dim is hidden.
        var top = _uiList.FindAll(panel => panel.ActiveSelf).MaxBy(panel => panel.Transform.SiblingIndex);
        _dimImage.GameObject.SetActive(top != null);
        // Moving the dim last and then the top panel last puts the dim just below that panel and
        // above the others. With the order quit, dim, notice, reset and reset on top, the result
        // is quit, notice, dim, reset, so an open notice is dimmed as well.
        _dimImage.Transform.SetAsLastSibling();
        top?.Transform.SetAsLastSibling();
    }

    // Agreed names that nothing uses at present.
    public static readonly Vector2 CANVAS_SIZE = new(Screen.DesignWidth, Screen.DesignHeight);
}
