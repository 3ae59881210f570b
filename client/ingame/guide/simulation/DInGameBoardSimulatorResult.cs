namespace VornaGuide;

public sealed class DInGameBoardSimulatorResult
{
    /// <summary>The swipe achieves what was asked about.</summary>
    public bool IsValid { get; set; }
    public int MatchBlockCount { get; set; }
    public List<Block> HighlightBlocks { get; } = [];
}
