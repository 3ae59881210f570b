using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The player's toys at home: they stand about, stroll over the lawn and now and then greet somebody.</summary>
public sealed class LobbyGarden : Component
{
    private const int MaxToys = 4;
    private const float Speed = 69, BlendTime = 0.15f;   // at this speed the feet of "move_0" don't slide

    /// <summary>Asleep; each toy is a copy of it.</summary>
    [Wired] private SkeletonGraphic _toy = null!;

    /// <summary>What stands on the ground. Who is nearer hides who is further back.</summary>
    [Wired] private RectTransform _ground = null!;

    /// <summary>The free lawn: its back corner and the ways from there along its two sides.</summary>
    [Wired] private Vector2 _lawn, _lawnRight, _lawnLeft;

    private readonly Dictionary<SkeletonGraphic, Vector2> _goals = [];

    /// <summary>The first of them stands in front. Those who are there already go on with what they do.</summary>
    public void Invite(IEnumerable<DCharacterDescriptor> characters)
    {
        if (_goals.Keys.Select(toy => toy.GameObject.Name)
            .SequenceEqual(characters.Take(MaxToys).Select(character => character.ResourceId))) return;
        StopRoutines();
        foreach (var old in _goals.Keys) old.GameObject.Destroy();
        _goals.Clear();
        foreach (var character in characters.Take(MaxToys))
        {
            if (DSpineUtil.GetCharacterSkeletonDataAsset(character.ResourceId) is not { } data) continue;
            var toy = _toy.GameObject.Instantiate(_ground).Get<SkeletonGraphic>()!;
            toy.GameObject.Name = character.ResourceId;
            toy.Data = data;
            var place = _goals.Count == 0 ? _lawn + 0.7f * _lawnRight + 0.5f * _lawnLeft : FreePlace();
            _goals[toy] = place;
            ((RectTransform)toy.Transform).AnchoredPosition = place;
            toy.GameObject.SetActive(true);
            StartRoutine(Live(toy));
        }
    }

    private IEnumerator<Wait> Live(SkeletonGraphic toy)
    {
        Face(toy, Chance.Next(2) == 0 ? Enum_Direction.Left : Enum_Direction.Right);
        while (true)
        {
            Play(toy, "idle_0", true);
            yield return Wait.Seconds(Chance.Next(1.5f, 6));
            if (Chance.Next(3) == 0)
            {
                if (Play(toy, "emo_0", false) is { } greeting) yield return Wait.Seconds(greeting.Animation.Length);
            }
            else yield return Wait.For(Stroll(toy, FreePlace()));
        }
    }

    private IEnumerator<Wait> Stroll(SkeletonGraphic toy, Vector2 goal)
    {
        _goals[toy] = goal;
        var rect = (RectTransform)toy.Transform;
        Face(toy, goal.X < rect.AnchoredPosition.X ? Enum_Direction.Left : Enum_Direction.Right);
        Play(toy, "move_0", true);
        float speed = Speed * Math.Abs(rect.LocalScale.X);
        while (rect.AnchoredPosition != goal)
        {
            yield return Wait.Frame;
            var way = goal - rect.AnchoredPosition;
            float step = speed * Clock.Delta;
            rect.AnchoredPosition = way.Length() <= step ? goal : rect.AnchoredPosition + way * (step / way.Length());
        }
    }

    private static TrackEntry? Play(SkeletonGraphic toy, string animation, bool loop)
    {
        var entry = toy.Player?.Set(0, animation, loop);
        entry?.BlendTime = BlendTime;
        return entry;
    }

    private static void Face(SkeletonGraphic toy, Enum_Direction direction) => DSpineUtil.SetFlip(toy, direction);

    /// <summary>The one of a few places that is furthest from where the others are or are going to.</summary>
    private Vector2 FreePlace()
    {
        var places = new Vector2[4];
        foreach (ref var place in places.AsSpan()) place = _lawn + Chance.Single() * _lawnRight + Chance.Single() * _lawnLeft;
        return places.MaxBy(place => _goals.Values.Min(other => Vector2.Distance(place, other)));
    }

    protected override void OnLateFrame()
    {
        for (int i = 1; i < _ground.ChildCount; i++)
            for (int at = i; at > 0 && _ground[at].LocalPosition.Y > _ground[at - 1].LocalPosition.Y; at--)
                _ground[at].SetSiblingIndex(at - 1);
    }
}
