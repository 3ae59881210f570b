using System.Text.RegularExpressions;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Caches textures by key: downloaded pictures by URL, and diorama thumbnails.</summary>
public sealed class DTextureCache : Component, IVornaComponent, IRestartable
{
    public enum CacheResult { SUCCESS, UPDATE, FAIL }

    private readonly Dictionary<string, Texture?> _container = [];

    public void Init() { }

    public bool Has(string key) => _container.ContainsKey(key);
    public void AddCache(string key, Texture? texture) => _container[key] = texture;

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

    /// <summary>Returns the cached texture, or creates it with the function if it is missing or should be overwritten.</summary>
    public Texture? Get(string key, bool overwrite = false, Func<Texture?>? cacheFunc = null)
    {
        if (Has(key) && !overwrite) return CachedTexture(key);
        return cacheFunc?.Invoke() is { } made && Cache(key, made, overwrite) != CacheResult.FAIL ? made : null;
    }

    /// <summary>Clears the cache without disposing the textures, which may still be shown.</summary>
    public void Dispose() => _container.Clear();

    public void OnRestart() => Dispose();

    // Agreed names that nothing uses at present.
    public bool Remove(string key) => _container.Remove(key);

    /// <summary>Like <see cref="Get"/>, but delivers the result in the next frame.</summary>
    public Observable<Texture?> GetAsObservable(string key, bool overwrite = false, Func<Texture?>? cacheFunc = null) =>
        Observable.Return(Get(key, overwrite, cacheFunc)).DelayFrame(1);

    /// <summary>The textures whose key, taken as a pattern, matches the text.</summary>
    public IEnumerable<KeyValuePair<string, Texture?>> FindByRegx(string regString) =>
        _container.Where(cached => Regex.IsMatch(regString, cached.Key, RegexOptions.Singleline));
}
