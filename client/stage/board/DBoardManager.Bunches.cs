using Vorna.Engine;

namespace Vorna;

// Groups of blocks of one colour, and which of them a new block joins.
public sealed partial class DBoardManager
{
    public List<DBlockBunch> GetBlockBunchs(Enum_BlockColor color)
    {
        var bunches = new List<DBlockBunch>();
        DBlockActor[] blocks = [.. GetEqualColorBlockAll(color).OrderBy(block => block.Row).ThenBy(block => block.Column)];
        foreach (var block in blocks) block.UpdateAdjoiningFields();
        foreach (var block in blocks)
        {
            if (IsIncludeBlockInBunch(bunches, block)) continue;
            var bunch = new DBlockBunch(block);
            bunches.Add(bunch);
            AddEqualColorBlock(bunch, block, color);
        }
        return bunches;
    }

    public List<DBlockActor> GetAdjoiningEqualBlocks(DBlockActor block, Enum_BlockColor color)
    {
        var blocks = new List<DBlockActor>();
        foreach (var field in block.AdjoiningFields)
            if (field.Block is { } neighbour && neighbour.Color == color) blocks.Add(neighbour);
        return blocks;
    }

    public bool IsIncludeBlockInBunch(List<DBlockBunch> bunchs, DBlockActor block) => bunchs.Exists(bunch => bunch.Blocks.Contains(block));

    /// <summary>Adds all blocks of the colour that are connected to the block.</summary>
    public void AddEqualColorBlock(DBlockBunch bunch, DBlockActor block, Enum_BlockColor color)
    {
        var neighbours = GetAdjoiningEqualBlocks(block, color).FindAll(neighbour => !bunch.Blocks.Contains(neighbour));
        bunch.Add(neighbours);
        foreach (var neighbour in neighbours) AddEqualColorBlock(bunch, neighbour, color);
    }

    /// <summary>
    /// The largest group with an empty neighbour. On a tie, a random group with the most empty neighbours among the largest; this can
    /// also be a smaller group.
    /// </summary>
    public DBlockBunch? GetStandardBunch(List<DBlockBunch> bunchs)
    {
        var candidates = bunchs.FindAll(bunch => bunch.GetAdjoiningEmptyFieldCount() > 0);
        if (candidates.Count == 0) return null;
        int largest = candidates.Max(bunch => bunch.Count);
        var big = candidates.FindAll(bunch => bunch.Count == largest);
        if (big.Count == 1) return big[0];
        int most = big.Max(bunch => bunch.GetAdjoiningEmptyFieldCount());
        return DCollectionUtil.GetRandomElement(candidates.FindAll(bunch => bunch.GetAdjoiningEmptyFieldCount() == most));
    }

    /// <summary>The larger the group, the less likely a new block is to join it.</summary>
    public bool IsConnectBunch(DBlockBunch? bunch)
    {
        if (bunch == null) return false;
        float size = bunch.Count * 1.15f;
        return Math.Min(100, (size * size + 30) / 3.5f) < Chance.Next(0f, 100f);
    }
}
