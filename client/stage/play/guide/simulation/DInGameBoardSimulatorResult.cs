namespace VornaGuide;

public sealed class DInGameBoardSimulatorResult
{
    /// <summary>The swipe meets the criterion.</summary>
    public bool IsValid { get; set; }
    public int MatchBlockCount { get; set; }
    public List<Block> HighlightBlocks { get; } = [];
}
