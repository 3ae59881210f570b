/*
 * Refills the board with normal blocks in one of two ways. GenerateProduction picks the subclass
 * by comparing the normal blocks on the board with the configured minimum, and the base
 * constructor fixes the count at once through ProcessCreateCount. Produce then takes the colours
 * from GenerateNewBlockColors, grouped and ordered by CreateNewSpawnBlockInfoQueue, and creates
 * the blocks one by one. The count isn't refreshed later, so an instance fits only the board as it
 * was at construction.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>New blocks of one colour.</summary>
public readonly record struct DNewSpawnBlockInfo(Enum_BlockColor Color, int Count);

/// <summary>Decides the number, colours, steps and positions of the blocks that spawn after a swipe.</summary>
public abstract class DNextBlockProduction
{
    protected readonly DBoardManager _boardManager;
    protected int _createBlockCount;

    protected DNextBlockProduction(DBoardManager boardManager)
    {
        _boardManager = boardManager;
        // Calls the subclass's override from the base constructor, so _boardManager must be
        // assigned before it.
        ProcessCreateCount();
    }

    public static DNextBlockProduction GenerateProduction(DBoardManager boardManager) =>
        boardManager.GetBoardBlocksByType<DNormalBlockActor>(true).Count < Config(boardManager).KeepBlockCount()
            ? new DNextBlockVariableProduction(boardManager)
            : new DNextBlockConstantyProduction(boardManager);

    protected static DInGameConfiguration Config(DBoardManager boardManager) =>
        boardManager.FactorManager.IsFever() ? boardManager.InGameData.FeverModeConfig : boardManager.InGameData.NormalModeConfig;

    protected abstract void ProcessCreateCount();
    public abstract List<Enum_BlockColor> GenerateNewBlockColors();

    public bool IsValidProduceNextBlock() => _createBlockCount > 0;
    /// <summary>
    /// Caps the count at the number of empty fields but lets zero or less through, which
    /// IsValidProduceNextBlock reports as nothing to spawn.
    /// </summary>
    protected int AdjustProduceBlockCount(int count) => Math.Min(count, _boardManager.GetEmptyFields().Count);

    public void Produce()
    {
        int turn = 0;
        foreach (var group in CreateNewSpawnBlockInfoQueue())
            for (int i = 0; i < group.Count; i++)
            {
                // If no block with a normal model results, turn++ isn't evaluated either, so the
                // turns stay without gaps.
                var block = _boardManager.BlockFactory.CreateNormaBlockByColor(ChooseField(group.Color),
                    group.Color, SelectBlockLevel(_boardManager, group.Color));
                (block?.Model as DNormalBlockModel)?.AppearInTurn(turn++);
            }
    }

    // Half of the blocks try to spawn next to their own colour.
    private DNormalFieldActor ChooseField(Enum_BlockColor color)
    {
        // The conditions run from left to right, and the first that fails, including a missing
        // bunch or field, leads to the random field below.
        if (_boardManager.IsExistHaveEmptyAdjoiningFieldBlock(color) && Chance.Next(2) == 1
            && _boardManager.GetStandardBunch(_boardManager.GetBlockBunchs(color)) is { } bunch && _boardManager.IsConnectBunch(bunch)
            && bunch.GetRandomAdjoiningEmptyField() is { } field) return field;
        return _boardManager.GetRandomEmptyField();
    }

    /// <summary>The toy machine's colour first, then the others, large groups before small ones.</summary>
    public List<DNewSpawnBlockInfo> CreateNewSpawnBlockInfoQueue()
    {
        var groups = new List<DNewSpawnBlockInfo>();
        foreach (var color in GenerateNewBlockColors())
        {
            // Red, blue, red becomes red 2, blue 1. The group is a struct, so the changed copy has
            // to be written back into the list.
            int known = groups.FindIndex(group => group.Color == color);
            if (known < 0) groups.Add(new(color, 1));
            else groups[known] = groups[known] with { Count = groups[known].Count + 1 };
        }
        // The sort below is stable, so shuffling first leaves groups of equal size in random
        // order.
        groups.Shuffle();
        // Without a toy machine this is null, which equals no colour, and size alone decides the
        // order.
        var first = _boardManager.CurrentDusty?.Color;
        return [.. groups.OrderByDescending(group => group.Color == first).ThenByDescending(group => group.Count)];
    }

    public static int SelectBlockLevel(DBoardManager boardManager, Enum_BlockColor color) =>
        DrawLevelUp(boardManager, color)?.Descriptor.BuffValue ?? DInGameDefine.NEXT_BLOCK_DEFAULT_LEVEL;

    /// <summary>
    /// Returns the buff that raises new blocks of the toy machine's colour, if it applies to this block. The table's rate is the
    /// chance, per mille, that it doesn't.
    /// </summary>
    public static Buff? DrawLevelUp(DBoardManager boardManager, Enum_BlockColor color)
    {
        if (DBuffControlSystem.Get(boardManager.InGameData.BuffList, VORNA_ENUM_Buff.DUSTY_COLOR_BLOCK_LEVEL_UP) is not { } buff)
            return null;
        // With a rate of 300, draws from 301 to 1000 raise the level, which is 700 in 1000.
        bool levelUp = boardManager.GameData.GlobalDescriptorManager.DustyColorBlockLevelUpRate < Chance.Next(1, 1001);
        return levelUp && color == boardManager.GetCurrentDustyBlockColor() ? buff : null;
    }
}

/// <summary>Spawns one block per swipe while the board is full enough.</summary>
public sealed class DNextBlockConstantyProduction(DBoardManager boardManager) : DNextBlockProduction(boardManager)
{
    protected override void ProcessCreateCount() =>
        _createBlockCount = AdjustProduceBlockCount(DInGameDefine.CONST_NEXT_BLOCK_CREATE_COUNT);

    public override List<Enum_BlockColor> GenerateNewBlockColors()
    {
        var colors = new List<Enum_BlockColor>();
        for (int i = 0; i < _createBlockCount; i++) colors.Add(_boardManager.NextBlockColorGenerator!(_boardManager.GameManager));
        return colors;
    }
}

/// <summary>Refills a sparse board, with a minimum share of the toy machine's colour.</summary>
public sealed class DNextBlockVariableProduction(DBoardManager boardManager) : DNextBlockProduction(boardManager)
{
    protected override void ProcessCreateCount()
    {
        var config = Config(_boardManager);
        // With a minimum of 10, a random extra of 2 and 7 blocks on the board, 5 are wanted.
        int wanted = config.KeepBlockCount() + config.CreateBlockRandomCountValue();
        _createBlockCount = AdjustProduceBlockCount(wanted - _boardManager.GetBoardBlocksByType<DNormalBlockActor>(true).Count);
    }

    public override List<Enum_BlockColor> GenerateNewBlockColors()
    {
        var settings = _boardManager.InGameData;
        int merged = _boardManager.CurrentDusty != null ? _boardManager.MergeNormalBlockCountAtOnce : 0;
        var machine = _boardManager.GetCurrentDustyBlockColor();
        // The larger share wins: 50 percent of 3 merged blocks gives 2, 20 percent of 4 new ones
        // gives 1, so 2 are forced.
        int forced = machine == Enum_BlockColor.None
            ? 0
            : Math.Max(Share(settings.ColorRevisionValue, merged), Share(settings.ToyMachineColorBlockDropRate, _createBlockCount));
        // Keeps the forced colour from simply taking the whole batch: with 4 new blocks and a
        // maximum rate of 75, 3 are forced.
        if (forced >= _createBlockCount) forced = Share(settings.RevisionMaxRate, _createBlockCount);

        var colors = new List<Enum_BlockColor>();
        for (int i = 0; i < forced; i++) colors.Add(machine);
        while (colors.Count < _createBlockCount) colors.Add(_boardManager.NextBlockColorGenerator!(_boardManager.GameManager));
        return colors;
    }

    /// <summary>
    /// Rounds up, so a positive percentage of a positive count yields at least 1. Dividing by 100f
    /// avoids integer division, which would turn percentages below 100 into 0.
    /// </summary>
    private static int Share(int percent, int count) => (int)MathF.Ceiling(percent / 100f * count);
}
