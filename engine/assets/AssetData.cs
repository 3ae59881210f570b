using System.Text;

namespace Vorna.Engine;

/// <summary>The input of an asset reader: the asset's bytes, and a way to load the assets that it refers to.</summary>
public sealed class AssetData(Bundle bundle, BundleEntry entry, ReadBytes readArchive)
{
    private byte[]? _bytes;

    public string Name => entry.Name;
    public string Path => entry.Path;
    public int Length => entry.Length;
    public byte[] Bytes => _bytes ??= readArchive.Part(entry.Offset, Length);
    public string Text => Encoding.UTF8.GetString(Bytes);
    public Stream Open() => new MemoryStream(Bytes, writable: false);

    /// <summary>Reads a part of the asset. This works as long as its bundle is open.</summary>
    public void Read(long offset, Span<byte> buffer) => readArchive(entry.Offset + offset, buffer);

    /// <summary>An asset that this one refers to: from the same bundle, else from the built-in resources.</summary>
    public T? Find<T>(string name) where T : class => bundle.Load<T>(name) ?? Resources.Find<T>(name);

    public object? Find(Type type, string name) =>
        bundle.Load(name) is { } own && type.IsInstanceOfType(own) ? own : Resources.Find<object>(name);
}
