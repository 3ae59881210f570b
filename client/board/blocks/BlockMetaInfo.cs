namespace Vorna;

/// <summary>A block that has merged into another, as it was then: its actor may be a different block by the time this is read.</summary>
public readonly struct BlockMetaInfo(DBlockActor actor)
{
    public DBlockProperty OrigProperty { get; } = actor.CloneProperty();
    public DBlockActor LinkActor { get; } = actor;
}
