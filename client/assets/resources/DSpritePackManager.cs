using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Sprites by name; each kind of sprites is one atlas, named after it. An atlas is read when one of its sprites is first asked for.
/// </summary>
public sealed class DSpritePackManager : DSingleton<DSpritePackManager>
{
    private readonly Dictionary<string, Dictionary<string, Sprite>> _spritesDic = [];
    private readonly string[] _atlasNames =
    [
        .. Enumerable.Range(0, (int)EDAssetBundle.Max).Select(kind => ((EDAssetBundle)kind).ToString()),
    ];

    protected override void OnCreated() => Label.Icons = name => Instance?.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, name);

    public Sprite? GetSprite(EDAssetBundle kind, string spriteName)
    {
        if (AtlasName(kind) is not { } atlasName) return null;
        if (Get(atlasName, spriteName) is { } sprite) return sprite;
        CheckGenerateSpInstance(kind);
        var read = Get(atlasName, spriteName);
        bool hasAtlas = _spritesDic.ContainsKey(atlasName);   // false before the download
        if (read == null && hasAtlas && !string.IsNullOrEmpty(spriteName)) Log.Missing($"sprite '{spriteName}' of {atlasName}");
        return read;
    }

    public Sprite? Get(string atlasName, string spriteName)
    {
        if (string.IsNullOrEmpty(atlasName) || string.IsNullOrEmpty(spriteName)) return null;
        var sprite = _spritesDic.GetValueOrDefault(atlasName)?.GetValueOrDefault(spriteName);
        sprite?.Texture.Unpack();
        return sprite;
    }

    public void CheckGenerateSpInstance(EDAssetBundle kind)
    {
        if (AtlasName(kind) is not { } atlasName || _spritesDic.ContainsKey(atlasName)) return;
        if (ResourceSystem.GetSpriteAtlasResource(kind, atlasName) is { } atlas)
            InsertSpriteAltlas(atlasName, atlas);
    }

    public void InsertSpriteAltlas(string atlasName, SpriteAtlas spInstance)
    {
        if (!_spritesDic.TryGetValue(atlasName, out var sprites)) _spritesDic.Add(atlasName, sprites = []);
        foreach (var sprite in spInstance.Sprites) sprites[sprite.Name] = sprite;
    }

    public void ClearAll() => _spritesDic.Clear();

    // Null for an unknown kind, which server data can contain.
    private string? AtlasName(EDAssetBundle kind) => (uint)kind < _atlasNames.Length ? _atlasNames[(int)kind] : null;

    // Agreed names that nothing uses at present.
    public void Initialize() => CheckGenerateSpInstance(EDAssetBundle.SpriteAtlasCommonUI);

    /// <summary>The first sprite of that name in any atlas that has been read, for tools.</summary>
    public Sprite? GetSpriteOnlyEdit(string spriteName)
    {
        foreach (var sprites in _spritesDic.Values) if (sprites.TryGetValue(spriteName, out var sprite)) return sprite;
        return null;
    }

    /// <summary>The atlas stays empty until <see cref="ClearAll"/>.</summary>
    public void RemoveAtlas(string atlasName)
    {
        if (_spritesDic.TryGetValue(atlasName, out var sprites)) sprites.Clear();
    }
}
