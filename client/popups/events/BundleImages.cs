using Vorna.Engine;

namespace Vorna;

/// <summary>The images of a template whose pictures come with an event's bundle, each with the name of its sprite there.</summary>
public sealed class BundleImages : Component
{
    [Wired]
    public sealed class Entry
    {
        [Wired] public Image Image = null!;
        [Wired] public string Sprite = "";
    }

    [Wired] private List<Entry> _images = [];

    public void Init(string bundleName)
    {
        foreach (var entry in _images) DCollectEventUtil.SetSprite(entry.Image, bundleName, entry.Sprite, isNativeSize: false);
    }
}
