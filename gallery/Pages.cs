/*
 * Creates one instance of every concrete Page and shows each as a scene named "gallery/" plus the
 * page's name. Open hooks into Scenes and starts the load; Read supplies an empty scene, and
 * OnLoaded then has Show add the camera and canvas and let the page fill it.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>Lists the pages and switches between them.</summary>
public static class Pages
{
    private const string Scene = "gallery/";
    private static Func<string, IReadOnlyList<GameObject>?> _otherScenes = null!;

    /// <summary>
    /// The instances are reused, so a page's fields outlive its scene. Each page class needs a
    /// public constructor without parameters.
    /// </summary>
    public static IReadOnlyList<Page> All { get; } =
    [
        .. typeof(Pages).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Page)) && !type.IsAbstract)
            .Select(type => (Page)Activator.CreateInstance(type)!).OrderBy(page => page.Name, StringComparer.Ordinal)
    ];

    public static Page? Find(string name) => All.FirstOrDefault(page => page.Name == name);

    /// <summary>Each page is a separate scene, so nothing of the previous page is left.</summary>
    public static void Open(string name)
    {
        // Saves the earlier source only once; saving Read itself would make it call itself
        // endlessly for other scenes.
        if (Scenes.Source != Read) (_otherScenes, Scenes.Source) = (Scenes.Source, Read);
        // Removing before adding keeps a single subscription, however often Open is called.
        Scenes.Loaded -= OnLoaded;
        Scenes.Loaded += OnLoaded;
        Scenes.Load(Scene + name);
    }

    private static IReadOnlyList<GameObject>? Read(string scene) => IsPage(scene) ? [] : _otherScenes(scene);
    private static bool IsPage(string scene) => scene.StartsWith(Scene, StringComparison.Ordinal);

    private static void OnLoaded(Scene scene)
    {
        // "gallery/menu" gives "menu", which must be the name of a page in All.
        if (IsPage(scene.Name)) Show(Find(scene.Name[Scene.Length..])!);
    }

    private static void Show(Page page)
    {
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.Background = Color.Parse("#BFE6F5");
        var canvas = new GameObject("Canvas", null, new RectTransform()).Add<Canvas>();
        canvas.Camera = camera;
        canvas.GameObject.Add<HitTester>();
        canvas.GameObject.Add<BackToMenu>();
        page.Show((RectTransform)canvas.Transform);
    }

    /// <summary>Escape returns to the menu, or quits from there.</summary>
    private sealed class BackToMenu : Component
    {
        protected override void OnFrame()
        {
            if (!Input.IsPressed(Key.Escape)) return;
            if (GameObject.Scene!.Name == Scene + "menu") Loop.Quit();
            else Open("menu");
        }
    }
}
