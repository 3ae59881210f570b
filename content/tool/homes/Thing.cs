using System.Numerics;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>
/// An object ("thing") in a home, as things.rig describes it. Lengths and angles are those of its drawing: y down, clockwise.
/// </summary>
sealed record Thing(RigLine Line, string Name, string Drawing, Vector2 Foot)
{
    /// <summary>Its colour variants; each becomes a separate thing.</summary>
    public List<ThingTint> Tints { get; } = [];
    /// <summary>Null for the drawing's own colours.</summary>
    public ThingTint? Tint { get; init; }
    public bool FacesRight { get; init; }
    /// <summary>The part that isn't trimmed, and so keeps the size of the whole drawing.</summary>
    public string? Uncut { get; set; }
    public Rect? TouchBox { get; set; }
    /// <summary>Null to use the drawing's groups, in order.</summary>
    public (string Name, string Part)[]? Slots { get; set; }
    public List<ThingBone> Bones { get; } = [new(Line, "root", Foot, null, 0, 1, false, [])];
    public List<ThingAnimation> Animations { get; } = [];

    public string RegionOf(string part) => $"{Name}/{part}";

    public IEnumerable<Thing> InAllColours() =>
        Tints.Select(tint => this with { Name = $"{Name}_{tint.Family}", Tint = tint }).Prepend(this);
}

/// <param name="Along">Where its x axis points.</param>
/// <param name="Squash">The foreshortening across that axis, for a bone that turns in a slanted plane.</param>
/// <param name="Holds">The slots attached to it, besides the one with its name.</param>
sealed record ThingBone(RigLine Line, string Name, Vector2 Place, string? Parent, float Along, float Squash, bool Level, string[] Holds);

sealed record ThingAnimation(string Name, float Length, bool Repeats)
{
    public List<ThingTrack> Tracks { get; } = [];
    public List<SkeletonEvent> Calls { get; } = [];
    public List<(RigLine Line, string Slot)> Hidden { get; } = [];
}

/// <param name="Repeats">Whether its keys loop until the animation ends.</param>
sealed record ThingTrack(RigLine Line, string Target, TimelineKind Kind, ThingKey[] Keys, bool Repeats);

/// <param name="Ease">The easing towards this key.</param>
sealed record ThingKey(float Time, float[] Values, KeyEase Ease);
