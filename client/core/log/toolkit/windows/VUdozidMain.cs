using Vorna.Engine;

namespace VUdozid;

/// <summary>The one object that carries the developers' viewer through all scenes. The back-quote key shows and hides it.</summary>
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
        if (Input.IsPressed(Key.BackQuote)) isShowViewer = !isShowViewer;
        VUdozidEditorHelper.OpenRequestedWindows();
    }
}
