/*
 * Looks up sprites in atlases that are opened on first request and then kept by kind.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Sprites by name; each kind of sprites is one atlas.</summary>
public sealed class DSpritePackManager : DSingleton<DSpritePackManager>
{
    private readonly Dictionary<EDAssetBundle, SpriteAtlas?> _atlases = [];

    public Sprite? GetSprite(EDAssetBundle kind, string name)
    {
        if (!_atlases.TryGetValue(kind, out var atlas))
        {
            string file = ContentFolder.File("server", "Android", "AssetBundles", kind.ToString().ToLowerInvariant());
            // A missing file is remembered as null, so later requests for that kind return null
            // without checking the disk again.
            _atlases.Add(kind, atlas = File.Exists(file) ? Bundle.Open(file)?.Load<SpriteAtlas>(kind.ToString()) : null);
        }
        return atlas?.Get(name);
    }
}
