namespace Vorna.Engine;

/// <summary>A cached asset and all the textures that it refers to. The asset is null if it couldn't be read.</summary>
internal sealed record LoadedAsset(string Name, object? Asset, Texture[] Pictures)
{
    public bool IsPacked => Array.Exists(Pictures, picture => picture.IsPacked);

    public void Unpack()
    {
        if (IsPacked) Parallel.ForEach(Pictures, picture => picture.Unpack());
        else
            foreach (var picture in Pictures) picture.Unpack();
    }
}
