using Vorna.Engine;

namespace Vorna;

/// <summary>A tile's entry: a land, a kind of object or effect, or an object placed in the home.</summary>
public sealed class DTileViewItemSkeletonIcon
{
    /// <summary>The id of its table row; 0 for a land.</summary>
    public int ObjID;
    /// <summary>Null for an effect.</summary>
    public SkeletonData? skeletonDataAsset;
    /// <summary>May hold colour tags.</summary>
    public string Name = "";
    public string Description = "";
    public DDioramaEnvObject? LinkedObject;
}

/// <summary>Tiles with small pictures of skeletons.</summary>
public sealed class DTileViewSkeletonIcon : ListView<DTileViewItemSkeletonIcon>
{
    /// <summary>A selection listener that only logs the position.</summary>
    public void ItemSelected(int index) => Debug.Log(index);

    // Agreed names that nothing uses at present.
    /// <inheritdoc cref="ItemSelected(int)"/>
    public void ItemSelected(int index, DTileViewComponentSkeletonIcon tile) => ItemSelected(index);
}
