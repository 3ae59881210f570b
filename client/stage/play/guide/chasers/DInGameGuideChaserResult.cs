namespace Vorna;

/// <summary>A swipe that is suggested to the player.</summary>
public sealed class DInGameGuideChaserResult
{
    /// <summary>None when there is nothing to suggest.</summary>
    public Enum_Direction Direction { get; init; } = Enum_Direction.None;
    /// <summary>Where the arrow runs, step by step.</summary>
    public List<DInGameGuideUnit> Units { get; init; } = [];
    /// <summary>The positions of the blocks that would merge.</summary>
    public List<DCoord> HighlightCoords { get; init; } = [];
}
