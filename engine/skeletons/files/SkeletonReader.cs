namespace Vorna.Engine;

/// <summary>Reads a skeleton and dresses it with the pictures of the atlas that lies beside it in the bundle.</summary>
public static class SkeletonReader
{
    /// <summary>What follows the character's name in the names of its skeleton and of its atlas.</summary>
    public const string Data = "_SkeletonData", Atlas = "_Atlas";

    internal static SkeletonData Read(AssetData data)
    {
        var skeleton = SkeletonFile.Read(data.Bytes);
        if (data.Find<SpriteAtlas>(data.Name.Replace(Data, Atlas)) is { } atlas) skeleton.TakeSprites(atlas.Get);
        return skeleton;
    }
}
