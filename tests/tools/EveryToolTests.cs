using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Opens each scene of <see cref="ToolScene.All"/> and presses each of its controls once. A logged error fails the test.</summary>
public sealed class EveryToolTests : ToolSceneTest
{
    private const int LoadingFrames = 60;

    private static readonly string[] WithoutControls = ["AssetBundleTest", "AssetBundleSample"];

    private static readonly string[] HomeWithSelection =
    [
        "tap New", "tap Lands/Default_medium_SkeletonData", "tap Level2", "press Palette/tree", "drag 720 450", "release 720 450",
        "tap Placed/tree",
    ];

    private readonly HashSet<string> _found = [];
    /// <summary>Controls still to press, each with the presses that made it appear.</summary>
    private readonly Stack<(string Path, string[] Before)> _waiting = [];
    private List<string> _pressed = [];

    /// <summary>A scene, steps that prepare it, and controls that show only later, to prove that the search got that far.</summary>
    public static TheoryData<string, string[], string[]> Tools
    {
        get
        {
            var tools = new TheoryData<string, string[], string[]>
            {
                { ToolScene.StageEditor, HomeWithSelection, ["Save", "Run", "Apply", "ShowSlots"] },
                { ToolScene.StageEditor, [.. HomeWithSelection, "tap LandBones", "tap SideList/root"], ["Attach"] },
                { ToolScene.StageEditor, ["tap New"], ["Default_medium_SkeletonData", "Save"] },
                { ToolScene.SdkConsole, [], ["Get DateTime String", "Guest Login", "Page Notice", "Get Product Info", "Send"] },
            };
            foreach (var tool in ToolScene.All.Where(tool => tool.Name != ToolScene.SdkConsole)) tools.Add(tool.Name, [], []);
            return tools;
        }
    }

    [Theory]
    [MemberData(nameof(Tools))]
    public void Every_control_can_be_pressed(string scene, string[] preparation, string[] deepControls)
    {
        Open(scene);
        Prepare(scene, preparation);
        Search(scene);
        while (_waiting.TryPop(out var next))
        {
            if (!Controls(scene).ContainsKey(next.Path))
            {
                Reopen(scene);
                Prepare(scene, preparation);
                foreach (string path in next.Before) Press(scene, path);
            }
            Assert.True(Press(scene, next.Path), $"{next.Path} didn't come back after {string.Join(", ", next.Before)}.");
            Search(scene);
        }
        foreach (string name in deepControls) Assert.Contains(_found, path => Path.GetFileName(path) == name);
    }

    /// <summary>The scene's own controls, by path. Game popups that a tool opens are tested elsewhere.</summary>
    private static Dictionary<string, Component> Controls(string scene) => Find.All<Component>()
        .Where(control => IsControl(control) && control.GameObject.Scene?.Name == scene)
        .DistinctBy(control => control.GameObject.Path)
        .ToDictionary(control => control.GameObject.Path);

    // Only the first row of a list counts, since all rows do the same.
    private static bool IsControl(Component component) => component
        is (Pressable { Interactable: true } and (Button or Toggle or Dropdown))
        or NameRow { Position: 0 }
        or DTileViewComponentSkeletonIcon { Position: 0 };

    // Long frames, because most buttons take only one click in half a second.
    private static void Settle() => Loop.Advance(6, 0.1f);

    private static void Reopen(string scene)
    {
        PopupManager.ClearPopupManager();
        Scenes.Load(scene);
        Loop.Advance(3);
    }

    private void Prepare(string scene, string[] steps)
    {
        Until(() => Scenes.Active.Name == scene && (WithoutControls.Contains(scene) || Controls(scene).Count > 0));
        Loop.Advance(LoadingFrames);
        foreach (string step in steps)
        {
            Do(step);
            Settle();
        }
        _pressed = [];
    }

    private void Search(string scene)
    {
        foreach (string path in Controls(scene).Keys.Reverse().Where(_found.Add)) _waiting.Push((path, [.. _pressed]));
    }

    /// <returns>False when the control isn't there.</returns>
    private bool Press(string scene, string path)
    {
        switch (Controls(scene).GetValueOrDefault(path))
        {
            case null: return false;
            case Button button: button.Click(); break;
            case Toggle toggle: toggle.IsOn = !toggle.IsOn; break;
            case Dropdown dropdown: dropdown.Value = dropdown.Value == 1 ? 0 : 1; break;
            case IPointerDown row and IPointerClick clicked:
                row.OnPointerDown(new());
                clicked.OnPointerClick(new());
                break;
        }
        _pressed.Add(path);
        Settle();
        return true;
    }
}
