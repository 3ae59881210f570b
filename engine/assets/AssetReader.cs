using System.Text;
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>An asset's bytes on their way to becoming an object, and where its neighbours can be found.</summary>
public readonly struct AssetData(Bundle bundle, BundleEntry entry, ReadOnlyMemory<byte> bytes)
{
    public string Name => entry.Name;
    public string Path => entry.Path;
    public ReadOnlyMemory<byte> Bytes => bytes;
    public string Text => Encoding.UTF8.GetString(bytes.Span);
    public Stream Open() => new MemoryStream(bytes.ToArray(), writable: false);

    /// <summary>An asset that this one refers to: from the same bundle, else from the built-in resources.</summary>
    public T? Find<T>(string name) where T : class => bundle.Load<T>(name) ?? Resources.Find<T>(name);
    public object? Find(Type type, string name) =>
        bundle.Load(name) is { } own && type.IsInstanceOfType(own) ? own : Resources.Find<object>(name);
}

/// <summary>
/// The readers that turn an asset's bytes into an object, by the asset's kind. They run on any thread, must not touch the
/// running game, and throw when the bytes are not what they should be.
/// </summary>
public static class AssetReaders
{
    private static readonly Dictionary<string, Func<AssetData, object?>> Readers = new()
    {
        ["text"] = data => new TextAsset(data.Name, data.Bytes),
        ["texture"] = data => Texture.Decode(data.Bytes.Span, data.Name),
        ["atlas"] = AtlasReader.Read,
        ["sprite"] = data => data.Find<SpriteAtlas>(data.Text)?.Get(data.Path),
        ["style"] = data => TextStyle.Parse(data.Text),
        ["sound"] = data => Wave.Read(data.Bytes, data.Name),
        ["template"] = TemplateFiles.Read,
        ["font"] = data => SKTypeface.FromData(SKData.CreateCopy(data.Bytes.Span)),
        ["skeleton"] = SkeletonReader.Read,
        ["clip"] = data => ClipReader.ReadClip(data.Path, data.Text, data.Find),
        ["animator"] = data => ClipReader.ReadController(data.Path, data.Text, data.Find),
        ["manifest"] = BundleManifest.Read,
    };

    /// <summary>Adds a kind of asset that is defined outside the engine; call it before the first asset is loaded.</summary>
    public static void Add(string kind, Func<AssetData, object?> reader) => Readers.Add(kind, reader);

    internal static object? Read(string kind, AssetData data) =>
        Readers.TryGetValue(kind, out var reader)
            ? reader(data)
            : throw new InvalidDataException($"nothing reads assets of the kind '{kind}'");
}
