using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// Off the ground: on bones, in jumps, flights and slides. Jumps are the controller's own routines; the others belong to their task.
public sealed partial class DDioramaCharacterController
{
    public const float DefaultJumpPower = 1, DefaultJumpDuration = 0.5f;
    /// <summary>On the way to a bone the drawing order changes here, where the toy overlaps least with other things.</summary>
    private const float TopOfJump = 0.5f;

    /// <summary>The toy's animations for the parts of a jump, and the fraction of the jump at which each begins.</summary>
    private static readonly (string Name, float From)[] JumpPhases = [("jump_0", -1), ("jump_1", 0.5f), ("jump_2", 0.8f)];

    private Tween _flight;

    /// <summary>Where a bone of a thing is, in the space in which the toy moves.</summary>
    public Vector2 PointOf(SkeletonRenderer renderer, Bone bone) =>
        Transform.WorldToLocal(new Vector3(Vector2.Transform(bone.World.Translation, renderer.ToWorld), 0)).AsVector2();

    public void AttachToBone(SkeletonRenderer renderer, Bone bone, bool followBoneRotation)
    {
        GridFollower.Enabled = false;
        _boneFollower = Model.AttachToBone(renderer, bone, followBoneRotation, false, false);
    }

    /// <summary>Stands on the nearest node.</summary>
    public void DetachFromBone() => TeleportTo(SyncCurNodeByLocalPos());

    /// <summary>A straight line, lifted by half a sine wave.</summary>
    public static Vector2 CalcPositionSineRate(Vector2 start, Vector2 way, float rate, float power) =>
        start + way * rate + new Vector2(0, MathF.Sin(rate * MathF.PI) * power);

    /// <summary>Jumps onto a bone and then rides on it.</summary>
    public bool JumpTo(SkeletonRenderer? renderer, Bone? bone, float duration, float power, Vector2 offset, Action? onComplete)
    {
        if (renderer == null || bone == null) return false;
        StartRoutine(Jump(() => PointOf(renderer, bone) + offset, duration, power, rate =>
        {
            if (rate > TopOfJump) Model.SetSortingOrder(renderer.Order + _addtionalOrder);
        }, () =>
        {
            AttachToBone(renderer, bone, false);
            onComplete?.Invoke();
        }));
        return true;
    }

    /// <param name="animNames">Replace the default animations for leaving, falling and landing.</param>
    public bool JumpTo(DNode? node, float duration, float power, Vector2 offset, string[]? animNames, Action? onComplete)
    {
        if (node == null) return false;
        if (!GameObject.ActiveInHierarchy) return true;
        int phase = 0;
        StartRoutine(Jump(() => Grid.GetWorldPosition(node) + offset, duration, power, rate =>
        {
            for (; phase < JumpPhases.Length && rate > JumpPhases[phase].From; phase++)
                Play(animNames?.ElementAtOrDefault(phase) ?? JumpPhases[phase].Name);
        }, () =>
        {
            StandOn(node, offset);
            Play(DDioramaStage.IdleAnimation);
            onComplete?.Invoke();
        }));
        return true;
    }

    private IEnumerator<Wait> Jump(Func<Vector2> target, float duration, float power, Action<float>? onTheWay, Action land)
    {
        StopFollowing();
        IsGround = false;
        var start = Position;
        for (float elapsed = 0; elapsed < duration; elapsed += Clock.Delta)
        {
            var way = target() - start;
            SyncFlip(Vector2.Normalize(way));
            onTheWay?.Invoke(elapsed / duration);
            Position = CalcPositionSineRate(start, way, elapsed / duration, power);
            yield return NextFrame;
        }
        land();
    }

    /// <summary>Flies along a curve, facing forwards, and stays in the air at the end.</summary>
    /// <param name="offset">From the ground up to the toy: it is sorted by the node under it.</param>
    /// <param name="path">The z of a point is the additional order on the way to it.</param>
    public IEnumerator<Wait> DoFlyingToTarget(Vector2 offset, IReadOnlyList<Vector3> path, float duration, bool applyToward,
        Ease ease, Action? onComplete)
    {
        StopFollowing();
        IsGround = false;
        var flight = _flight = CharacterTransform.MoveAlong([.. path.Select(point => point with { Z = 0 })], duration, reached =>
        {
            if (reached < path.Count) _addtionalOrder = (int)path[reached].Z;
        }, local: true).Ease(ease);
        try
        {
            for (var before = Position; !flight.IsDone;)
            {
                SortAt(Grid.GetClosestNodeByWorldPosition(Position - offset));
                SyncFlip(Vector2.Normalize(Position - before));
                before = Position;
                yield return NextFrame;
            }
        }
        finally { flight.Stop(); }
        CharacterTransform.LocalRotation = Quaternion.Identity;
        onComplete?.Invoke();
        yield return NextFrame;
    }

    /// <summary>The slide's animation carries the toy: on the hold bone until its event "start", on the other until "end".</summary>
    public IEnumerator<Wait> DoSlide(DSpineObject slide, Bone holdBone, Bone followBone)
    {
        const string playing = DDioramaStage.InteractionAnimation;
        bool baseFlip = slide.Skeleton!.FlipX, started = false, ended = false;
        IsGround = false;
        AttachToBone(slide.SkeletonRenderer!, holdBone, false);
        Model.SetFlipX(baseFlip, false);
        _addtionalOrder = 1;
        using var listening = slide.AnimationTrigger!.OnEvent.Subscribe(fired =>
        {
            started |= fired.Event.Name == "start";
            ended |= started && fired.Event.Name == "end";
            if (fired.Event.Name == "switch" && Play(baseFlip ? playing : playing + "R") == null)
                Model.SetFlipX(!slide.Skeleton.FlipX, false);
        });
        try
        {
            if (slide.HasAnimation(playing))
            {
                Stage.SetAnimation(playing, false, 0, true);
                Play(playing);
            }
            while (!started) yield return NextFrame;
            Play("idle_1", loop: false);
            AttachToBone(slide.SkeletonRenderer!, followBone, true);
            while (!ended) yield return NextFrame;
            DetachFromBone();
            Play(DDioramaStage.IdleAnimation);
        }
        finally { Stage.SetAnimation(DDioramaStage.IdleAnimation, true, 0, true); }
    }
}
