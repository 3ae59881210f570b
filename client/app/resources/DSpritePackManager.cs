using Vorna.Engine;

namespace Vorna;

/// <summary>Sprites by name; each kind of sprites is one atlas, named after it.</summary>
public sealed class DSpritePackManager : DSingleton<DSpritePackManager>
{
    public Sprite? GetSprite(EDAssetBundle kind, string name) => DResourceSystem.Instance.GetSpriteAtlasResource(kind, kind.ToString(), "")?.Get(name);
}
