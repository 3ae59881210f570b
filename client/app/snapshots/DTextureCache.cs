using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Textures by key: pictures that were downloaded, by their address, and small pictures of dioramas.</summary>
public sealed class DTextureCache : Component, IVornaComponent
{
    public enum CacheResult { SUCCESS, UPDATE, FAIL }

    private readonly Dictionary<string, Texture?> _container = [];

    public void Init() { }

    public bool Has(string key) => _container.ContainsKey(key);
    public void AddCache(string key, Texture? texture) => _container[key] = texture;
    public bool Remove(string key) => _container.Remove(key);

    public Texture? CachedTexture(string key)
    {
        _container[key]?.Unpack();
        return _container[key];
    }

    public CacheResult Cache(string key, Texture? texture, bool overwrite = false)
    {
        bool known = Has(key);
        if (known ? !overwrite : texture == null) return CacheResult.FAIL;
        _container[key] = texture;
        return known ? CacheResult.UPDATE : CacheResult.SUCCESS;
    }

    /// <summary>The texture, made by the function if it isn't there or is to be new.</summary>
    public Texture? Get(string key, bool overwrite = false, Func<Texture?>? cacheFunc = null)
    {
        if (Has(key) && !overwrite) return CachedTexture(key);
        return cacheFunc?.Invoke() is { } made && Cache(key, made, overwrite) != CacheResult.FAIL ? made : null;
    }

    /// <summary>The same, given in the next frame.</summary>
    public Observable<Texture?> GetAsObservable(string key, bool overwrite = false, Func<Texture?>? cacheFunc = null) =>
        Observable.Return(Get(key, overwrite, cacheFunc)).DelayFrame(1);

    /// <summary>Forgets them; who shows one keeps it.</summary>
    public void Dispose() => _container.Clear();
}
