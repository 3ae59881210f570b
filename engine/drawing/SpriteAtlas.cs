namespace Vorna.Engine;

/// <summary>Sprites by name; null for an unknown name.</summary>
public sealed class SpriteAtlas(string name, IEnumerable<Sprite> sprites) : IDisposable
{
    private readonly Dictionary<string, Sprite> _sprites = sprites.ToDictionary(sprite => sprite.Name);

    public string Name => name;
    public IEnumerable<Sprite> Sprites => _sprites.Values;
    public Sprite? Get(string sprite) => _sprites.GetValueOrDefault(sprite);

    /// <summary>Disposes the textures of all its sprites.</summary>
    public void Dispose()
    {
        foreach (var sprite in _sprites.Values) sprite.Texture.Dispose();
    }
}
