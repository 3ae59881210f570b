namespace Vorna;

/// <summary>A character as it takes part in a stage.</summary>
public class DInGameCharacterInfo
{
    public int Id { get; init; }
    public int BlockScore { get; init; }
    /// <summary>It is the one that the player plays with.</summary>
    public bool IsEquipped { get; init; }
    public int Level { get; init; }
    public DBlockColorDescriptor? ColorDescriptor { get; init; }
}
