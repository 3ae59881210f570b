namespace Vorna;

/// <summary>One step of the hint's arrow: adjacent fields across its direction.</summary>
public sealed class DInGameGuideUnit
{
    public List<DNormalFieldActor> Fields { get; } = [];
}
