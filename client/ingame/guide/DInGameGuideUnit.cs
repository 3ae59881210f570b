namespace Vorna;

/// <summary>One step of the hint's arrow: fields side by side across its way.</summary>
public sealed class DInGameGuideUnit
{
    public List<DNormalFieldActor> Fields { get; } = [];
}
