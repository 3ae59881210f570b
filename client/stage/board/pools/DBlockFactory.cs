/*
 * Turns block properties into actors and registers them on the fields they cover. Creation ends in
 * CreateBlockActor, which gets the actor, initializes it and sets it on each field. CreateBlock
 * gets there only if the block coach allows it and otherwise returns null; direct callers skip
 * that check. The methods that replace a block remove the old one first and then create the new
 * one on its pivot field.
 */
namespace Vorna;

/// <summary>The only place that creates blocks from their properties and puts them on fields.</summary>
public sealed class DBlockFactory(DBoardManager boardManager)
{
    private static DBlockDescriptorManager Blocks => GameData.BlockDescriptorManager;

    public DBlockCoach BlockCoach => boardManager.BlockCoach;

    /// <summary>Places it at its own position or a random one; null if the board is full.</summary>
    public DBlockActor? CreateBlock(DBlockProperty property, bool random) =>
        BlockCoach.IsAllowBlockCreation() ? CreateBlockActor(property, boardManager.GetValidFields(property, random)) : null;

    /// <summary>
    /// Does not check for room or for blocks already on the fields; that is up to the caller.
    /// Initialize comes first, so each field receives a block that already knows its property.
    /// </summary>
    public DBlockActor CreateBlockActor(DBlockProperty property, List<DNormalFieldActor> fields)
    {
        var block = property.GetActor(boardManager);
        block.Initialize(boardManager, property, fields);
        foreach (var field in fields) field.SetBlock(block, false);
        return block;
    }

    public DBlockActor CreateBlockActor(DBlockProperty property, DNormalFieldActor field) =>
        CreateBlockActor(property, boardManager.GetFields(field.GetCoord(), 1));

    /// <summary>Removes any blocks on its fields.</summary>
    public DDustyBlockActor CreateDustyBlock(Enum_BlockColor color,
        Func<DBoardManager, DBlockProperty, List<DNormalFieldActor>> fieldSelector)
    {
        // The property is needed before the fields, because the selector uses it to choose them.
        // The fields are then cleared before the new actor is set on them.
        var property = new DDustyBlockProperty(color);
        var fields = fieldSelector(boardManager, property);
        foreach (var field in fields) field.Block?.RemoveForce();
        DSoundPlayer.PlaySound("SFX_Ingame_DustySpawn");
        return (DDustyBlockActor)CreateBlockActor(property, fields);
    }

    public DBlockActor CreateSkillBlock(DNormalFieldActor field, int blockId) => CreateBlockActor(new DSkillBlockProperty(blockId), field);

    public DBlockActor? CreateNormaBlockByColor(DNormalFieldActor field, Enum_BlockColor color, int level) =>
        CreateBlock(new DNormalBlockProperty(field.Row, field.Column, color, level), false);

    /// <summary>
    /// The game data must hold a rainbow descriptor, or this throws a NullReferenceException.
    /// </summary>
    public DBlockActor? CreateRainbowBlock(DNormalFieldActor field) =>
        Place(Blocks.GetBlockDescriptorAny<DRainbowBlockDescriptor>()!.CreateProperty(null, 0), field);

    public DBlockActor? RemoveAndCreateRainbowBlock(DBlockActor normalBlock)
    {
        if (!normalBlock.IsRented) return null;
        // The pivot is read while the block is still rented, as the new block needs that field
        // after the removal.
        var field = normalBlock.Pivot!;
        normalBlock.RemoveForce();
        return CreateRainbowBlock(field);
    }

    public DBlockActor? RemoveAndUpgrade(DBlockActor normalBlock, int upgradeStep)
    {
        if (!normalBlock.IsRented) return null;
        // Field and colour are both saved before the removal. The colour selects the descriptor,
        // so the upgraded block keeps it.
        var (field, color) = (normalBlock.Pivot!, normalBlock.Color);
        normalBlock.RemoveForce();
        return Place(Blocks.GetBlockDescriptor<DNormalBlockDescriptor>(color)!.CreateProperty(null, upgradeStep), field);
    }

    private DBlockActor? Place(DBlockProperty property, DNormalFieldActor field)
    {
        // CreateBlock is told not to place at random and uses the property's own position, so that
        // must be set first.
        property.SetCoord(field.Row, field.Column);
        return CreateBlock(property, false);
    }
}
