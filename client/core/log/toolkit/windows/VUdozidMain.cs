using Vorna.Engine;

namespace VUdozid;

/// <summary>Keeps the developers' viewer alive across scenes. A key hides and shows it and its windows.</summary>
public sealed class VUdozidMain : Component
{
    private static VUdozidMain? _instance;

    // In the tools, back-quote deletes what is selected.
    private static Key SwitchKey => Screen.ToolSize == null ? Key.BackQuote : Key.F12;

    [Wired] public bool isShowViewer { get; set; }

    public static VUdozidMain instance => _instance.Alive() ?? new GameObject("[V Udozid]").Add<VUdozidMain>();
    public MViewer viewer => GameObject.GetOrAdd<MViewer>();

    protected override void OnCreated()
    {
        if (_instance.Alive() != null)
        {
            GameObject.Destroy();
            return;
        }
        _instance = this;
        GameObject.Persist();
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(SwitchKey)) ToggleWindows();
        VUdozidEditorHelper.OpenRequestedWindows();
    }

    private void ToggleWindows()
    {
        isShowViewer = !isShowViewer;
        foreach (var window in Find.All<MWindow>(inactive: true).Where(window => !window.IsModal))
            window.GameObject.SetActive(isShowViewer);
    }
}
