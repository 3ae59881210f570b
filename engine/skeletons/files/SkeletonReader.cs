namespace Vorna.Engine;

/// <summary>Reads a skeleton and dresses it with the pictures of the atlas that lies beside it in the bundle.</summary>
public static class SkeletonReader
{
    /// <summary>What follows the character's name in the names of its skeleton and of its atlas.</summary>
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
