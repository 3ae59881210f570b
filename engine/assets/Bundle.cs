using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Microsoft.Win32.SafeHandles;

namespace Vorna.Engine;

/// <summary>
/// An open archive of assets. Each asset is decoded when it is first asked for, synchronously or on another thread, and then cached.
/// Opening a damaged bundle returns null, as does loading an asset that is missing, damaged or of another type.
/// </summary>
public sealed class Bundle
{
    /// <summary>The extension of the file beside a bundle that holds the same atlases at twice the resolution.</summary>
    public const string HighResolutionSuffix = ".fine";

    private static readonly ConditionalWeakTable<object, LoadedAsset> ByAsset = [];

    // The textures loaded so far by the asset that this thread is reading.
    [ThreadStatic] private static HashSet<Texture>? _picturesOfRead;

    private readonly ReadBytes _read;
    private readonly IDisposable? _file;
    private readonly BundleEntry[] _entries;
    private readonly Dictionary<string, int> _byPath = new(StringComparer.OrdinalIgnoreCase),
        _byName = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<int, Lazy<LoadedAsset>> _loaded = [];
    private Bundle? _highResolution;

    private static int _reads;

    /// <summary>How many assets have been read from all bundles, for measurements.</summary>
    public static int Reads => _reads;

    public string Name { get; }
    public bool IsOpen { get; private set; } = true;

    /// <summary>The path names of all assets, in the order of the archive.</summary>
    public IReadOnlyList<string> AssetNames { get; }

    private Bundle(string name, long length, ReadBytes read, IDisposable? file)
    {
        (Name, _read, _file) = (name, read, file);
        _entries = BundleFile.ReadIndex(length, read);
        AssetNames = [.. _entries.Select(entry => entry.Path)];
        for (int i = 0; i < _entries.Length; i++)
        {
            _byPath.TryAdd(_entries[i].Path, i);
            _byName.TryAdd(_entries[i].Name, i);
        }
    }

    public static Bundle? Open(string file)
    {
        FileStream? stream = null;
        try
        {
            stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
            var handle = stream.SafeFileHandle;
            return new(Path.GetFileName(file), stream.Length, (offset, buffer) => ReadFile(handle, offset, buffer), stream)
            {
                _highResolution = Screen.IsHighResolution && File.Exists(file + HighResolutionSuffix)
                    ? Open(file + HighResolutionSuffix)
                    : null,
            };
        }
        catch (Exception e) when (IsBadInput(e))
        {
            stream?.Dispose();
            return Reject(file, e);
        }
    }

    public static Bundle? Open(string name, byte[] bytes)
    {
        try { return new(name, bytes.Length, Bytes.ReaderOf(bytes), null); }
        catch (Exception e) when (IsBadInput(e)) { return Reject(name, e); }
    }

    public static Task<Bundle?> OpenAsync(string file) => Work.Run(() => Open(file));

    /// <summary>An asset's name in its bundle; empty for an object that didn't come from a bundle.</summary>
    public static string NameOf(object asset) => ByAsset.TryGetValue(asset, out var loaded) ? loaded.Name : "";

    /// <summary>Unpacks the pictures of an asset, as loading it again would. For callers that keep assets from scene to scene.</summary>
    public static void Unpack(object asset)
    {
        if (ByAsset.TryGetValue(asset, out var loaded)) loaded.Unpack();
    }

    internal bool HasPath(string path) => IsOpen && _byPath.ContainsKey(path);

    /// <summary>The asset with that path name or object name, if it is a T. Letter case doesn't matter.</summary>
    public T? Load<T>(string name) where T : class => Load(name) as T;

    public object? Load(string name) => Find(name) is >= 0 and var at ? Load(at) : null;

    /// <summary>The asset if it has been loaded before.</summary>
    public object? Loaded(string name) =>
        Find(name) is >= 0 and var at && _loaded.TryGetValue(at, out var known) && known.IsValueCreated ? known.Value.Asset : null;

    /// <summary>Like <see cref="Load(string)"/>, but decodes on another thread.</summary>
    public Task<object?> LoadAsync(string name)
    {
        int at = Find(name);
        if (at < 0) return Task.FromResult<object?>(null);
        bool isReady = _loaded.TryGetValue(at, out var known) && known.IsValueCreated && !known.Value.IsPacked;
        return isReady ? Task.FromResult(Load(at)) : Work.Run(() => Load(at));
    }

    /// <summary>
    /// Closes the bundle. The loaded assets stay usable, unless <paramref name="withObjects"/> has them disposed.
    /// </summary>
    public void Unload(bool withObjects)
    {
        IsOpen = false;
        if (withObjects)
            foreach (var asset in _loaded.Values)
                if (asset.IsValueCreated && asset.Value.Asset is IDisposable disposable) disposable.Dispose();
        _loaded.Clear();
        _file?.Dispose();
        _highResolution?.Unload(withObjects: false);
    }

    /// <summary>Empties the cache. Assets in use stay usable; each is read again when it is next asked for.</summary>
    internal void ClearCache() => _loaded.Clear();

    private int Find(string name) => IsOpen && (_byPath.TryGetValue(name, out int at) || _byName.TryGetValue(name, out at)) ? at : -1;

    // Also unpacks the textures of a cached asset, so that it is ready to draw.
    private object? Load(int at)
    {
        var loaded = _loaded.GetOrAdd(at, key => new(() => ReadWithPictures(_entries[key]))).Value;
        if (_picturesOfRead != null) _picturesOfRead.UnionWith(loaded.Pictures);
        else loaded.Unpack();
        return loaded.Asset;
    }

    private LoadedAsset ReadWithPictures(BundleEntry entry)
    {
        var outer = _picturesOfRead;
        var used = _picturesOfRead = [];
        object? asset = Read(entry);
        _picturesOfRead = outer;
        var loaded = new LoadedAsset(entry.Name, asset, asset switch
        {
            Texture texture => [texture],
            Sprite sprite => [sprite.Texture],
            SpriteAtlas atlas => [.. atlas.Sprites.Select(sprite => sprite.Texture).Distinct()],
            _ => [.. used],
        });
        if (asset != null) ByAsset.AddOrUpdate(asset, loaded);
        return loaded;
    }

    private object? Read(BundleEntry entry)
    {
        Interlocked.Increment(ref _reads);
        try
        {
            return AssetReaders.Read(entry.Kind, DataOf(entry));
        }
        catch (Exception e)
        {
            Log.Warning($"The bundle '{Name}' holds '{entry.Path}', but it can't be read: {e.Message}");
            return null;
        }
    }

    private AssetData DataOf(BundleEntry entry) =>
        _highResolution != null && _highResolution._byPath.TryGetValue(entry.Path, out int at)
            ? new(this, _highResolution._entries[at], _highResolution._read)
            : new(this, entry, _read);

    private static void ReadFile(SafeFileHandle handle, long offset, Span<byte> buffer)
    {
        for (int got = 0; got < buffer.Length;)
        {
            int more = RandomAccess.Read(handle, buffer[got..], offset + got);
            if (more == 0) throw new EndOfStreamException("a part of it is missing");
            got += more;
        }
    }

    private static bool IsBadInput(Exception e) =>
        e is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException
            or NotSupportedException or FormatException;

    private static Bundle? Reject(string name, Exception e)
    {
        Log.Warning($"The bundle '{name}' can't be opened: {e.Message}");
        return null;
    }
}
