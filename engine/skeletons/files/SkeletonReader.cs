namespace Vorna.Engine;

/// <summary>Loads a skeleton and assigns it the sprites of its atlas in the same bundle.</summary>
public static class SkeletonReader
{
    /// <summary>The suffixes after the character's name in the names of its skeleton and atlas.</summary>
    public const string Data = "_SkeletonData", Atlas = "_Atlas";
    /// <summary>Serves all skeletons of its bundle that have no atlas of their own.</summary>
    public const string SharedAtlas = "Shared_Atlas";

    internal static SkeletonData Read(AssetData data)
    {
        var skeleton = SkeletonFile.Read(data.Bytes);
        var atlas = data.Find<SpriteAtlas>(data.Name.Replace(Data, Atlas)) ?? data.Find<SpriteAtlas>(SharedAtlas);
        if (atlas != null) skeleton.TakeSprites(atlas.Get);
        return skeleton;
    }
}
