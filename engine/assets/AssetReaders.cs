using SkiaSharp;

namespace Vorna.Engine;

/// <summary>
/// The readers that turn an asset's bytes into an object, by the asset's kind. They run on any thread, must not touch the running game,
/// and throw on malformed data.
/// </summary>
public static class AssetReaders
{
    private static readonly Dictionary<string, Func<AssetData, object?>> Readers = new()
    {
        ["text"] = data => new TextAsset(data.Name, data.Bytes),
        ["texture"] = data => Texture.Decode(data.Bytes, data.Name),
        ["atlas"] = AtlasReader.Read,
        ["sprite"] = data => data.Find<SpriteAtlas>(data.Text)?.Get(data.Path),
        ["style"] = data => TextStyle.Parse(data.Text),
        ["sound"] = WaveReader.Read,
        ["template"] = TemplateFiles.Read,
        ["font"] = data => SKTypeface.FromData(SKData.CreateCopy(data.Bytes)),
        ["skeleton"] = SkeletonReader.Read,
        ["clip"] = data => ClipReader.ReadClip(data.Path, data.Text, data.Find),
        ["animator"] = data => ClipReader.ReadController(data.Path, data.Text, data.Find),
        ["manifest"] = BundleManifest.Read,
    };

    internal static object? Read(string kind, AssetData data) =>
        Readers.TryGetValue(kind, out var reader)
            ? reader(data)
            : throw new InvalidDataException($"nothing reads assets of the kind '{kind}'");
}
