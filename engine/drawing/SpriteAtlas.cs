namespace Vorna.Engine;

/// <summary>Hands out sprites by name; none for a name it doesn't know.</summary>
public sealed class SpriteAtlas(string name, IEnumerable<Sprite> sprites) : IDisposable
{
    private readonly Dictionary<string, Sprite> _sprites = sprites.ToDictionary(sprite => sprite.Name);

    public string Name => name;
    public IEnumerable<Sprite> Sprites => _sprites.Values;
    public Sprite? Get(string sprite) => _sprites.GetValueOrDefault(sprite);

    /// <summary>Takes the pictures from all its sprites.</summary>
    public void Dispose()
    {
        foreach (var sprite in _sprites.Values) sprite.Texture.Dispose();
    }
}
