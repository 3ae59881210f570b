/*
 * Predicts where the blocks end up after a swipe, without touching the real board. Init builds and
 * links the fields, AddBlocks places copies of the blocks, Swipe moves them, and the result
 * methods then read the outcome, so the calls must come in this order. The state they share is
 * each field's list of blocks: the first entry is the block that stands there, and the rest have
 * merged into it. A toy machine is one object that is listed in four fields.
 */
using Vorna;

namespace VornaGuide;

/// <summary>Simulates a swipe on a lightweight copy of the board, in order to rate it. It models only sliding and merging.</summary>
public sealed class DInGameBoardSimulator
{
    private int _totalRow = DInGameDefine.FIELD_ROW, _totalCol = DInGameDefine.FIELD_COL;
    private Field[][] _fields = [];
    /// <summary>
    /// Buffers that Move refills for every step: _ahead has the one or two fields that the block is
    /// about to enter, _covered the fields in which it comes first, so 0, 1 or 4.
    /// </summary>
    private readonly List<Field> _ahead = new(2), _covered = new(4);

    public Enum_Direction BoardDirection { get; private set; } = Enum_Direction.None;
    /// <summary>The swipe has moved a block.</summary>
    public bool HasMoved { get; private set; }

    public void Init(int totalRow, int totalColumn)
    {
        (_totalRow, _totalCol) = (totalRow, totalColumn);
        _fields = new Field[totalRow][];
        for (int row = 0; row < totalRow; row++)
        {
            _fields[row] = new Field[totalColumn];
            for (int column = 0; column < totalColumn; column++) _fields[row][column] = new() { Coord = DCoord.Memoize(row, column) };
        }
        // Linking waits until the whole grid exists, since FindField reads neighbouring rows. At
        // (0, 0), Left leads to column -1, so that link is null.
        foreach (var row in _fields)
            foreach (var field in row)
                for (var direction = Enum_Direction.Left; direction < Enum_Direction.Count; direction++)
                {
                    var way = DCoord.GetDirectionCoord(direction)!;
                    field.AdjoingFields[direction] = FindField(field.Coord.Row + way.Row, field.Coord.Column + way.Column);
                }
    }

    public void AddBlocks(IEnumerable<DBlockActor> blocks)
    {
        foreach (var block in blocks) AddBlock(Copy(block));
    }

    /// <summary>
    /// Coord is the block's top left field, and the fields it covers must lie on the board. A toy
    /// machine at (1, 2) is added to (1, 2), (1, 3), (2, 2) and (2, 3).
    /// </summary>
    public void AddBlock(Block block)
    {
        for (int row = 0; row < block.Size; row++)
            for (int column = 0; column < block.Size; column++)
                _fields[block.Coord.Row + row][block.Coord.Column + column].Blocks.Add(block);
    }

    private static Block Copy(DBlockActor block)
    {
        var coord = DCoord.Memoize(block.Row, block.Column);
        return block.BlockType switch
        {
            Enum_Block.NORMAL => new NormalBlock { Coord = coord, Color = block.Color },
            Enum_Block.DUSTY => new ToyMachine { Coord = coord, Color = block.Color },
            Enum_Block.RAINBOW => new RainbowBlock { Coord = coord },
            Enum_Block.SKILL => new SkillBlock { Coord = coord },
            Enum_Block.BUBBLE => new BubbleBlock { Coord = coord },
            _ => new Block(block.BlockType) { Coord = coord, Color = block.Color }
        };
    }

    /// <summary>Blocks nearest to the edge move first, each as far as it can.</summary>
    public void Swipe(Enum_Direction direction)
    {
        BoardDirection = direction;
        bool isBackwards = direction is Enum_Direction.Right or Enum_Direction.Bottom,
            isHorizontal = direction is Enum_Direction.Left or Enum_Direction.Right;
        // The scan reaches a toy machine at its leading corner; its other leading field is on this side.
        var side = direction switch
        {
            Enum_Direction.Left => Enum_Direction.Bottom,
            Enum_Direction.Top => Enum_Direction.Right,
            Enum_Direction.Right => Enum_Direction.Top,
            _ => Enum_Direction.Left
        };
        int lines = isHorizontal ? _totalCol : _totalRow, places = isHorizontal ? _totalRow : _totalCol;
        // With five columns, Right visits columns 4 down to 0, each from the bottom row up, so the
        // blocks ahead have settled when a block's turn comes.
        for (int i = 0; i < lines; i++)
            for (int j = 0; j < places; j++)
            {
                int line = isBackwards ? lines - 1 - i : i, place = isBackwards ? places - 1 - j : j;
                var field = isHorizontal ? _fields[place][line] : _fields[line][place];
                if (!field.IsEmpty) Move(field, direction, side);
            }
        ResetBlockAll();
    }

    private bool Move(Field pivot, Enum_Direction direction, Enum_Direction side)
    {
        var block = pivot.Block!;
        // The scan can meet a toy machine again on its other fields, but it may move only once.
        if (block.Moved) return false;
        CollectCovered(block, direction);
        while (pivot.AdjoingFields[direction] is { } next)
        {
            _ahead.Clear();
            _ahead.Add(next);
            if (block.Size == 2) _ahead.Add(next.AdjoingFields[side]!);
            if (!block.CheckMove(_ahead)) break;
            HasMoved = true;
            foreach (var field in _covered) Step(block, field, field.AdjoingFields[direction]!);
            CollectCovered(block, direction);
            if (_covered.Count == 0) break;   // it has merged into another
            pivot = next;
        }
        foreach (var field in _covered) field.Block!.Moved = true;
        return true;
    }

    /// <summary>
    /// A toy machine stays first in the list either way: when it moves onto a normal block it is
    /// inserted in front, and a normal block that moves onto it is appended. Move and the result
    /// methods rely on this, because they go by the first entry.
    /// </summary>
    private static void Step(Block block, Field from, Field to)
    {
        if (to.Block is not { } other) to.Blocks.AddRange(from.Blocks);
        else if (other.Size < block.Size) to.Blocks.InsertRange(0, from.Blocks);   // the toy machine carries the blocks that it swallows
        else to.Blocks.Add(block);
        from.Blocks.Clear();
    }

    // Collects the block's fields, leading ones first, so that each is vacated before the next moves into it.
    private void CollectCovered(Block block, Enum_Direction direction)
    {
        _covered.Clear();
        // For a toy machine at (1, 2), the scan gives (1, 2), (1, 3), (2, 2), (2, 3). Left swaps
        // the middle two, so that column 2 goes first. Right also reverses the list, which gives
        // (2, 3), (1, 3), (2, 2), (1, 2).
        foreach (var row in _fields)
            foreach (var field in row)
                if (field.Block == block) _covered.Add(field);
        if (_covered.Count < 2) return;
        // They are collected row by row, but horizontal moves need them column by column.
        if (direction is Enum_Direction.Left or Enum_Direction.Right) (_covered[1], _covered[2]) = (_covered[2], _covered[1]);
        if (direction is Enum_Direction.Right or Enum_Direction.Bottom) _covered.Reverse();
    }

    private void ResetBlockAll()
    {
        foreach (var row in _fields)
            foreach (var field in row)
                if (field.Blocks.Count == 1) field.Blocks[0].Moved = false;
    }

    /// <summary>The blocks that ended up in the toy machine.</summary>
    public DInGameBoardSimulatorResult GetToyMachineMatchResult()
    {
        var result = new DInGameBoardSimulatorResult();
        // A swallowed block is listed in just one of the toy machine's four fields, so it isn't
        // counted twice.
        foreach (var row in _fields)
            foreach (var field in row)
                if (field.Blocks.Exists(block => block is ToyMachine))
                    result.HighlightBlocks.AddRange(field.Blocks.Where(block => block is not ToyMachine));
        result.MatchBlockCount = result.HighlightBlocks.Count;
        result.IsValid = result.MatchBlockCount > 0;
        return result;
    }

    public DInGameBoardSimulatorResult GetNormalBlockToyMachineColorResults()
    {
        var color = GetToyMachineColor();
        return FindLargestMerges(block => block.Color == color);
    }

    public DInGameBoardSimulatorResult GetNormalBlockExceptToyMachineColorResults()
    {
        var color = GetToyMachineColor();
        return FindLargestMerges(block => block.Color != color);
    }

    /// <summary>
    /// Ties add to the highlights, while the count stays that of a single field. Merges of 2, 2 and
    /// 3 give four highlights at count 2, and then the 3 clears them and leaves three highlights at
    /// count 3.
    /// </summary>
    private DInGameBoardSimulatorResult FindLargestMerges(Func<NormalBlock, bool> counts)
    {
        var result = new DInGameBoardSimulatorResult();
        foreach (var row in _fields)
            foreach (var field in row)
            {
                // Where the toy machine comes first, the field is skipped, so blocks that it
                // swallowed don't count as merges.
                if (field.Block is not NormalBlock first || !counts(first)) continue;
                var merged = field.GetBlocks<NormalBlock>();
                if (merged.Count <= 1 || merged.Count < result.MatchBlockCount) continue;
                if (merged.Count > result.MatchBlockCount) result.HighlightBlocks.Clear();
                result.MatchBlockCount = merged.Count;
                result.HighlightBlocks.AddRange(merged);
            }
        result.IsValid = result.MatchBlockCount > 1;
        return result;
    }

    private Enum_BlockColor GetToyMachineColor()
    {
        foreach (var row in _fields)
            foreach (var field in row)
                if (field.Blocks.Find(block => block is ToyMachine) is { } toyMachine)
                    return toyMachine.Color;
        return Enum_BlockColor.None;
    }

    /// <summary>Null outside the board.</summary>
    public Field? FindField(int row, int column) =>
        row >= 0 && row < _totalRow && column >= 0 && column < _totalCol ? _fields[row][column] : null;

    // Agreed names that nothing uses at present.
    public void AddBlocks(IEnumerable<Block> blocks)
    {
        // These blocks are placed without copying, and Swipe changes their Moved flag, so
        // simulators must not share them.
        foreach (var block in blocks) AddBlock(block);
    }
}
