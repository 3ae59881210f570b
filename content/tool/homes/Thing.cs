using System.Numerics;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>A thing of a home as things.rig describes it. Lengths and angles are those of its drawing: y down, clockwise.</summary>
sealed record Thing(RigLine Line, string Name, string Drawing, Vector2 Foot)
{
    /// <summary>The other colours that it comes in; each is a thing of its own.</summary>
    public List<ThingTint> Tints { get; } = [];
    /// <summary>Null for the colours as they are drawn.</summary>
    public ThingTint? Tint { get; init; }
    public bool FacesRight { get; init; }
    /// <summary>The part that keeps the size of the whole sheet.</summary>
    public string? Uncut { get; set; }
    public Rect? TouchBox { get; set; }
    /// <summary>Null for the drawing's groups as they stand.</summary>
    public (string Name, string Part)[]? Slots { get; set; }
    public List<ThingBone> Bones { get; } = [new(Line, "root", Foot, null, 0, 1, false, [])];
    public List<ThingAnimation> Animations { get; } = [];

    public string RegionOf(string part) => $"{Name}/{part}";

    public IEnumerable<Thing> InAllColours() =>
        Tints.Select(tint => this with { Name = $"{Name}_{tint.Family}", Tint = tint }).Prepend(this);
}

/// <param name="Along">Where its x axis points.</param>
/// <param name="Squash">It turns in a plane that is seen at a slant: so much shorter across that axis.</param>
/// <param name="Holds">Slots that hang on it, beside the one of its own name.</param>
sealed record ThingBone(RigLine Line, string Name, Vector2 Place, string? Parent, float Along, float Squash, bool Level, string[] Holds);

sealed record ThingAnimation(string Name, float Length, bool Repeats)
{
    public List<ThingTrack> Tracks { get; } = [];
    public List<SkeletonEvent> Calls { get; } = [];
    public List<(RigLine Line, string Slot)> Hidden { get; } = [];
}

/// <param name="Repeats">Its keys begin again and again until the animation is over.</param>
sealed record ThingTrack(RigLine Line, string Target, TimelineKind Kind, ThingKey[] Keys, bool Repeats);

/// <param name="Ease">How it is reached.</param>
sealed record ThingKey(float Time, float[] Values, KeyEase Ease);
