using System.Numerics;
using Vorna.Engine;

namespace Vorna.Content;

/// <summary>Makes the skeleton of a thing from its description and the parts of its drawing.</summary>
sealed class ThingSkeleton(Thing thing, List<PartPicture> parts)
{
    /// <summary>A land cell is 60 drawing units or 0.6 world units wide.</summary>
    public const float Unit = 0.01f;
    private const string Idle = "idle_0", Touched = "react_0", TouchSlot = "touch";

    /// <summary>The default touch animation: a wobble around the thing's foot.</summary>
    private static readonly (float Time, float Width, float Height)[] Wobble =
        [(0, 1, 1), (0.09f, 1.07f, 0.9f), (0.24f, 0.96f, 1.06f), (0.39f, 1.02f, 0.98f), (0.55f, 1, 1)];

    private readonly List<BoneData> _bones = [];
    /// <summary>Each bone's transform to skeleton space, in the rest pose.</summary>
    private readonly List<Matrix3x2> _rest = [];
    private readonly List<SlotData> _slots = [];
    private readonly Skin _skin = new("default");

    public SkeletonData Make()
    {
        thing.Bones.ForEach(AddBone);
        foreach (var (name, part) in thing.Slots ?? [.. parts.Select(part => (part.Name, part.Name))]) AddSlot(name, part);
        foreach (var bone in thing.Bones)
            foreach (string held in bone.Holds) SlotOf(bone.Line, held);
        if (thing.TouchBox is { } box)
        {
            _skin.Add(_slots.Count, new BoundingBoxAttachment(TouchSlot, Corners(box.X, box.Y, box.Right, box.Top, bone: 0)));
            _slots.Add(new(TouchSlot, 0, TouchSlot, Color.White));
        }
        // Skeletons face left, as toys do: a toy on a slide copies the slide's direction.
        if (thing.FacesRight) _bones[0] = _bones[0] with { ScaleX = -1 };

        ThingAnimation[] usual = [new(Idle, 1, true), new(Touched, Wobble[^1].Time, false)];
        return new SkeletonData
        {
            Name = thing.Name,
            Unit = Unit,
            BlendTime = 0.2f,
            Bones = _bones,
            Slots = _slots,
            Skins = [_skin],
            Animations = [.. thing.Animations.UnionBy(usual, animation => animation.Name).Select(Animation)],
        };
    }

    private void AddBone(ThingBone bone)
    {
        int parent = bone.Parent == null ? -1 : BoneOf(bone.Line, bone.Parent);
        var place = Within(parent, bone.Place);
        if (bone.Squash == 1) Add(new(bone.Name, parent, place.X, place.Y, -bone.Along, Level: bone.Level));
        else
        {
            Add(new(bone.Name + "-plane", parent, place.X, place.Y, -bone.Along, ScaleY: bone.Squash));
            Add(new(bone.Name, _bones.Count - 1, 0, 0));
        }

        void Add(BoneData data)
        {
            _bones.Add(data);
            _rest.Add(Matrix3x2.CreateScale(data.ScaleX, data.ScaleY) * Matrix3x2.CreateRotation(float.DegreesToRadians(data.Rotation))
                * Matrix3x2.CreateTranslation(data.X, data.Y) * (data.Parent < 0 ? Matrix3x2.Identity : _rest[data.Parent]));
        }
    }

    /// <summary>A slot that the drawing has no part for stays empty.</summary>
    private void AddSlot(string name, string partName)
    {
        var holder = thing.Bones.Find(bone => bone.Holds.Contains(name)) ?? thing.Bones.Find(bone => bone.Name == name) ?? thing.Bones[0];
        int bone = BoneOf(holder.Line, holder.Name);
        var part = parts.Find(part => part.Name == partName);
        if (part is { Place: var place })
            _skin.Add(_slots.Count, new MeshAttachment(name, thing.RegionOf(partName),
                Corners(place.Left, place.Top, place.Right, place.Bottom, bone), [new(1, 1), new(0, 1), new(0, 0), new(1, 0)],
                [0, 1, 2, 0, 2, 3]));
        _slots.Add(new(name, bone, part == null ? null : name, Color.White));
    }

    /// <summary>Bottom right first and top left third, which is where the grid expects the land's corners.</summary>
    private Vector2[] Corners(float left, float top, float right, float bottom, int bone) =>
        [Within(bone, new(right, bottom)), Within(bone, new(left, bottom)), Within(bone, new(left, top)), Within(bone, new(right, top))];

    /// <summary>Converts a point of the drawing to a bone's space in the rest pose.</summary>
    private Vector2 Within(int bone, Vector2 drawn)
    {
        var point = (drawn - thing.Bones[0].Place) * new Vector2(Unit, -Unit);
        return bone >= 0 && Matrix3x2.Invert(_rest[bone], out var back) ? Vector2.Transform(point, back) : point;
    }

    private SkeletonAnimation Animation(ThingAnimation animation)
    {
        var timelines = animation.Tracks.AsEnumerable().Reverse().DistinctBy(track => (track.Target, track.Kind))   // the later one wins
            .Select(track => Timeline(track, animation.Length)).ToList();
        if (animation.Name == Touched)
            timelines.Add(new(TimelineKind.Scale, 0, [.. Wobble.Select(key => key.Time)],
                [.. Wobble.SelectMany(key => new[] { key.Width, key.Height })], [.. Wobble.Select(_ => new KeyEase(0.4f, 0, 0.6f, 1))]));
        return new SkeletonAnimation
        {
            Name = animation.Name,
            Length = animation.Length,
            Loops = animation.Repeats,
            Timelines = timelines,
            AttachmentTimelines =
                [.. animation.Hidden.Select(hidden => new AttachmentTimeline(SlotOf(hidden.Line, hidden.Slot), [0], [null]))],
            Events = [.. animation.Calls.OrderBy(call => call.Time)],
        };
    }

    /// <summary>Keys that repeat are stretched a little, so that a whole number of loops fills the animation.</summary>
    private Timeline Timeline(ThingTrack track, float length)
    {
        var keys = track.Keys;
        float period = keys[^1].Time;
        if (track.Repeats && period > 0)
        {
            int rounds = Math.Max(1, (int)MathF.Round(length / period));
            keys = [.. Enumerable.Range(0, rounds).SelectMany(_ => track.Keys,
                (round, key) => key with { Time = (round + key.Time / period) * length / rounds })];
        }
        int target = track.Kind == TimelineKind.Color ? SlotOf(track.Line, track.Target) : BoneOf(track.Line, track.Target);
        return new(track.Kind, target, [.. keys.Select(key => key.Time)], [.. keys.SelectMany(key => key.Values)],
            [.. keys.Skip(1).Select(key => key.Ease), KeyEase.Linear]);
    }

    private int BoneOf(RigLine line, string name) =>
        _bones.FindIndex(bone => bone.Name == name) is >= 0 and var index ? index : throw line.Error($"{thing.Name} has no bone {name}");

    private int SlotOf(RigLine line, string name) =>
        _slots.FindIndex(slot => slot.Name == name) is >= 0 and var index ? index : throw line.Error($"{thing.Name} has no slot {name}");
}
