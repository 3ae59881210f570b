using Vorna.Engine;

namespace VUdozid;

/// <summary>Keeps the developers' viewer alive across scenes. The back-quote key hides and shows it and its windows.</summary>
public sealed class VUdozidMain : Component
{
    private static VUdozidMain? _instance;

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
        if (Input.IsPressed(Key.BackQuote)) ToggleWindows();
        VUdozidEditorHelper.OpenRequestedWindows();
    }

    private void ToggleWindows()
    {
        isShowViewer = !isShowViewer;
        foreach (var window in Find.All<MWindow>(inactive: true).Where(window => !window.IsModal))
            window.GameObject.SetActive(isShowViewer);
    }
}
