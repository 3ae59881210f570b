namespace Vorna.Engine;

/// <summary>A named event at a time in an animation.</summary>
public readonly record struct SkeletonEvent(float Time, string Name);

/// <summary>Timelines for bones and slots, and events in order of time.</summary>
public sealed class SkeletonAnimation
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    /// <summary>Designed to loop; the caller decides whether it does.</summary>
    public bool Loops { get; init; }
    public required IReadOnlyList<Timeline> Timelines { get; init; }
    public required IReadOnlyList<AttachmentTimeline> AttachmentTimelines { get; init; }
    public required IReadOnlyList<SkeletonEvent> Events { get; init; }
}
