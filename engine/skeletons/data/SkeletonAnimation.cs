namespace Vorna.Engine;

/// <summary>A name that an animation calls out at a moment.</summary>
public readonly record struct SkeletonEvent(float Time, string Name);

/// <summary>One movement: tracks of keys for bones and slots, and events in order of time.</summary>
public sealed class SkeletonAnimation
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    /// <summary>Made to be repeated; who plays it decides.</summary>
    public bool Loops { get; init; }
    public required IReadOnlyList<Timeline> Timelines { get; init; }
    public required IReadOnlyList<AttachmentTimeline> AttachmentTimelines { get; init; }
    public required IReadOnlyList<SkeletonEvent> Events { get; init; }
}
