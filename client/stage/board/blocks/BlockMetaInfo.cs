namespace Vorna;

/// <summary>A snapshot of a block that has merged into another. Its actor may have been reused for a different block since.</summary>
public readonly struct BlockMetaInfo(DBlockActor actor)
{
    public DBlockProperty OrigProperty { get; } = actor.CloneProperty();
    public DBlockActor LinkActor { get; } = actor;
}
