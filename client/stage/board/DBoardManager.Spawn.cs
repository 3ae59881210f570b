using System.Numerics;
using Vorna.Engine;
using VornaFigure;

namespace Vorna;

// Spawning blocks: at the start, after each swipe, and as a reward.
public sealed partial class DBoardManager
{
    /// <summary>Spawns a toy machine in the centre, and the number of blocks that the board keeps.</summary>
    public void CreateStartBlocks()
    {
        SpawnDustyBlock(PickNextColor(), FirstPlace);
        int count = InGameData.NormalModeConfig.KeepBlockCount();
        for (int i = 0; i < count; i++)
        {
            var color = GameManager.GetRandomColor();
            int step = DNextBlockProduction.DrawLevelUp(this, color) != null ? 2 : 1;   // always step 2, whatever the buff's value
            var block = BlockFactory.CreateBlock(new DNormalBlockProperty(color, step), true);
            (block?.Model as DNormalBlockModel)?.AppearInTurn(i + 1);
        }
        SetBlockAlignOrder();
    }

    public void SetBlockAlignOrder()
    {
        foreach (var block in GetBoardBlocks(true)) block.SetAlignOrder();
    }

    public void Spawn()
    {
        if (IsValidCreateNextBlock) StartRoutine(DoSpawn());
    }

    private IEnumerator<Wait> DoSpawn()
    {
        int merged = MergeNormalBlockCountAtOnce;
        if (FactorManager.IsDropComboReward())
            yield return Wait.For(CreateComboCreationBlock(FactorManager.UseComboRewardId()));
        yield return Wait.Frame;
        MergeNormalBlockCountAtOnce = merged;   // the board may have become idle meanwhile, which resets it
        CreateNextBlock();
        MergeNormalBlockCountAtOnce = 0;
    }

    public void CreateNextBlock()
    {
        var production = DNextBlockProduction.GenerateProduction(this);
        if (!production.IsValidProduceNextBlock()) return;
        production.Produce();
        DSoundPlayer.PlaySound("SFX_Ingame_BlockSpawn");
    }

    /// <summary>Flies a combo reward onto the board. On a full board it replaces a normal block.</summary>
    public IEnumerator<Wait> CreateComboCreationBlock(int? rewardId)
    {
        if (rewardId is not { } id || GetValidCreateComboCreationBlockFields(1) is not { Count: > 0 } fields)
            yield break;
        var field = fields[0];
        RemoveForceBlock(field);
        var specifier = new DBlockSpecifier(id);
        var property = specifier.GetDescriptor().CreateProperty(null, specifier.Step);

        var from = InGameUI?.ComboWidget.Alive()?.Transform.Position ?? field.Transform.Position;
        if (DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
            DEffectSymbolsInGameCommon.ComboTrail, from, true, null, (int)eDGameSortingLayer.Effect) is { } trail)
        {
            var held = new HeldEffect(trail);
            DInGameState_Spawn.SpawnCount = 1;
            try { yield return Wait.For(trail.Transform.MoveTo(field.Transform.Position with { Z = 0 }, 0.15f)); }
            finally
            {
                DInGameState_Spawn.SpawnCount = 0;
                held.Return();
            }
        }
        var block = BlockFactory.CreateBlockActor(property, field);
        InGameUI?.InvokeComboBubbleBlockCreationUI(block.Transform, "");
        DSoundPlayer.PlaySound("SFX_Ingame_ComboBonus");
        PublishInGameFigure(new DInGameFigure_Block_Generate_Combo(block.GetType(), property.BlockID, property.ColorId, property.Step));
    }

    /// <summary>Random empty fields and, when there are too few, those of random normal blocks.</summary>
    public List<DNormalFieldActor> GetValidCreateComboCreationBlockFields(int count)
    {
        var fields = DCollectionUtil.GetRandomElements(GetEmptyFields(), count);
        if (fields.Count < count)
            foreach (var block in DCollectionUtil.GetRandomElements(
                GetBoardBlocksByType<DNormalBlockActor>(true), count - fields.Count))
                fields.Add(block.Pivot!);
        return fields;
    }

    /// <summary>The fields whose block has a lower priority than the new one, lowest first.</summary>
    public List<DNormalFieldActor> LessPriorityFields(IEnumerable<DNormalFieldActor> targetFields, DBlockProperty targetProperty) =>
        [.. targetFields.Where(field => field.Block is { } block && block.Priority < targetProperty.Priority)
            .OrderBy(field => field.Block!.Priority).ThenBy(field => field.Block!.Step)];

    public void RemoveForceBlockAll()
    {
        foreach (var field in BoardFields) RemoveForceBlock(field);
    }

    public void RemoveForceBlock(DNormalFieldActor field) => field.Block?.RemoveForce();
}
