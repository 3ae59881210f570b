/*
 * Runs single behaviour tasks on a real toy by replacing its tree with a short one written in the
 * test. Begin puts the given tasks between three that fill the shared variables and a closing
 * Note, then starts the tree; Run also waits until it stops. As a sequence breaks off at the first
 * failure, the note in Recorded is the sign that all tasks succeeded. Tests that look at a task
 * halfway use Begin and advance the loop themselves.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Tasks one by one, for Nubo in his finished home. $Toy is Nubo, $Slide his plaything, $Node the node (3, 3).</summary>
public sealed class HomeTaskTests : HomeTest
{
    private readonly DDioramaStage _home;

    /// <summary>
    /// The test framework creates a new instance for each case, so no case inherits the toy's place
    /// or tree from another.
    /// </summary>
    public HomeTaskTests() => _home = Build(Nubo);

    private DDioramaCharacterController Toy => _home.CharacterCtrl!;
    private DSpineObject Slide => Toy.AttachableObj!;
    private List<DEffectEmitter> Effects => Toy.GetAllBelow<DEffectEmitter>();

    private void Begin(params string[] tasks)
    {
        string[] lines =
        [
            "DASetTargetGameObject _findType=OWNER _storeTarget=$Toy", "DASetTargetGameObject _findParam=plaything _storeTarget=$Slide",
            "DASetTargetNode _nodeIndex=\"3 3\" _storeTargetNode=$Node", .. tasks, "Note Name=succeeded",
        ];
        var tree = Toy.BehaviorTree!;
        // Indentation makes the structure: one blank puts Sequence under Main, two put the tasks
        // under Sequence. A task given with fewer blanks would leave the sequence.
        tree.Load("test", "tree Main\n Sequence\n  " + string.Join("\n  ", lines), _ => null);
        tree.SetVariable("Recorded", Recorded);
        // A tree that restarted would keep running, and the wait in Run would not end.
        tree.RestartWhenComplete = false;
        tree.Start();
        // Drops the note of an earlier run, since Run takes any entry for its own success. Start
        // must therefore not reach the Note itself.
        Recorded.Clear();
    }

    private bool Run(params string[] tasks)
    {
        Begin(tasks);
        Until(() => !Toy.BehaviorTree!.IsRunning);
        return Recorded.Count > 0;
    }

    /// <summary>
    /// PointOf turns the bone's place into the coordinates that PlaceOf uses, so the two can be
    /// compared directly.
    /// </summary>
    private void AssertOnSlide() =>
        Assert.True(Vector2.Distance(PlaceOf(Toy), Toy.PointOf(Slide.SkeletonRenderer!, Slide.FindBone("target_ch_0")!)) < 0.001f);

    /// <summary>
    /// Each case lacks one thing: a name, a target, an event or a node inside the grid. The slide
    /// stands on (1, 6), so an offset of 8 leads to column 9, one past the last.
    /// </summary>
    [Theory]
    [InlineData("DASetTargetGameObject _findParam=nothing")]
    [InlineData("DASetTargetNode _nodeIndex=\"9 0\"")]
    [InlineData("DASetTargetNodeByObject _target=$Slide _indexOffset=\"8 0\"")]
    [InlineData("DAMoveToTargetNode _sharedTargetNode=$Empty")]
    [InlineData("DAMoveTo")]
    [InlineData("DAJumpToTargetNode")]
    [InlineData("DAJumpToTargetBone _sharedTargetObject=$Slide _boneName=nothing")]
    [InlineData("DADoFlyingToTargetNode NodeIndexes=\"3 3 0, 9 0 0\"")]
    [InlineData("DADoSpineAnimation _target=$Toy AnimationName=nothing")]
    [InlineData("DADoDioramaAnimation AnimationName=nothing")]
    [InlineData("DAPlayEffectEmitter _target=$Toy EmitterName=Effect_Diorama_Landing BoneName=nothing")]
    [InlineData("DCIsWalkable _targetNode=$Empty")]
    [InlineData("DCIsExistCharacterEvent")]
    [InlineData("DCIsCharacterTouched")]
    public void A_task_that_lacks_something_fails(string task) => Assert.False(Run(task));

    [Theory]
    [InlineData("DAMoveToTargetNode _sharedTargetNode=$Node")]
    [InlineData("DAJumpToTargetNode _sharedTargetNode=$Node")]
    [InlineData("DATeleportTo _targetNode=$Node")]
    [InlineData("DADoFlyingToTargetNode NodeIndexes=\"6 4 300, 3 3 0\"", "DADetachFromTargetBone")]
    public void Each_way_ends_exactly_on_its_node(params string[] tasks)
    {
        // DCIsWalkable goes first, so a blocked goal would fail the run before the toy moves.
        Assert.True(Run(["DCIsWalkable _targetNode=$Node", .. tasks]));
        var node = Node(_home, 3, 3);
        Assert.Equal((node, true), (Toy.CurrentNode, Toy.IsGround));
        // Place and drawing order are compared exactly: an end that is merely close would let the
        // error grow with further moves.
        Assert.Equal((_home.Grid.GetWorldPosition(node), _home.Grid.GetOrderForGrid(node)), (PlaceOf(Toy), Toy.Model.GetSortingOrder()));
    }

    [Fact]
    public void A_jump_onto_a_node_keeps_the_drawing_order_until_it_has_landed()
    {
        int before = Toy.Model.GetSortingOrder();
        Begin("DAJumpToTargetNode _sharedTargetNode=$Node");
        // After 25 frames the toy is still in the air and must be drawn with the order of the node
        // it left.
        Loop.Advance(25);
        Assert.Equal((false, before), (Toy.IsGround, Toy.Model.GetSortingOrder()));
        Until(() => Toy.IsGround);
        Assert.Equal(_home.Grid.GetOrderForGrid(Node(_home, 3, 3)), Toy.Model.GetSortingOrder());
    }

    [Theory]
    [InlineData("DAFly")]
    [InlineData("DAJumpToTargetBone _sharedTargetObject=$Slide _boneName=target_ch_0")]
    [InlineData("DAAttachToTargetBone _sharedTargetObject=$Slide _boneName=target_ch_0")]
    [InlineData("DADoApproachToTargetBone SharedTarget=$Slide BoneName=target_ch_0")]
    public void Each_way_onto_a_bone_ends_there_and_an_approach_from_there_ends_at_once(string task)
    {
        // The second approach starts on the bone where the first task ended, so its distance is
        // already zero; it has to finish instead of waiting for a movement.
        Begin(task, "DADoApproachToTargetBone SharedTarget=$Slide BoneName=target_ch_0");
        Until(() =>
        {
            // Checked inside the condition, so a toy that shoots away is caught on its way and not
            // only at the end.
            Assert.True(PlaceOf(Toy).Length() < 10);
            return Recorded.Count > 0;
        });
        AssertOnSlide();
    }

    [Fact]
    public void An_approach_that_is_half_a_step_off_ends()
    {
        // At 60 frames a second the goal is 0.25 / 60 + 0.125, about 0.129, away. That is no whole
        // multiple of 0.25, so an approach that waited for an exact hit could swing around it;
        // three frames must suffice.
        var goal = PlaceOf(Toy) + new Vector2(0.25f * Loop.FrameTime + 0.125f, 0);
        // The grid follower is switched off before the routine moves the toy off its node.
        Run("DASetEnableGridFollower _sharedObject=$Toy enable=false");
        Toy.StartRoutine(Toy.DoApproachTo(() => goal, 0.25f, false, () => Recorded.Add("there")));
        Loop.Advance(3);
        Assert.Contains("there", Recorded);
    }

    [Fact]
    public void A_flight_that_is_cut_short_moves_the_toy_no_further()
    {
        Begin("DAFly");
        Loop.Advance(30);
        // Stopping the tree must also end the movement that its task had started, not just the
        // task.
        Toy.BehaviorTree!.Stop();
        var place = PlaceOf(Toy);
        Loop.Advance(30);
        Assert.Equal(place, PlaceOf(Toy));
    }

    [Fact]
    public void Animations_are_counted_and_end_in_the_idle_one()
    {
        double start = Clock.Time;
        Assert.True(
            Run("DASetFlip _target=$Toy _flip=true", "DADoSpineAnimation _target=$Toy AnimationName=inter_0 Count=3 SyncDirection=true",
            "DCIsExistCharacterEvent EventName=touch", "DADoDioramaAnimation AnimationName=inter_7"));
        // Flipped and with SyncDirection, the toy plays inter_0R, three times. The land is asked
        // for inter_7 but takes as long as its inter_0, which is added once.
        Assert.Equal(3 * Toy.Model.GetAnimationLength("inter_0R") + _home.LandObject.GetAnimationLength("inter_0"),
            Clock.Time - start, 0.1);
        Assert.Equal(("idle_0", "idle_0"), (Playing(Toy.Model), Playing(_home.LandObject)));
        // The touch event from the animation was there for the run above, but a later run must not
        // find it again.
        Assert.False(Run("DCIsExistCharacterEvent EventName=touch"));
        Assert.True(
            Run("DASetDioramaAnimation AnimationName=inter_0", "DAWaitSpineAnimationEvent _sharedTargetObject=$Slide _eventName=end"));
    }

    [Fact]
    public void Appearance_tasks_change_the_toy()
    {
        Assert.True(Run("DASetFlip _target=$Toy _flip=true", "DASetZRotation Z_RotationAngle=10",
            "DADoChangeColor TargetColor=#ff0000 Duration=0.2",
            "DAActiveShadow IsActive=true PlaceUnderCharacter=true ShadowType=SMALL", "DASetAddtionalOrder _additionalOrder=7",
            "DASetOrder _sharedObject=$Slide _type=OffsetGrid _offset=4"));
        // The additional order is added to that of the node, and the shadow lies one below the
        // toy.
        int order = _home.Grid.GetOrderForGrid(Toy.CurrentNode!) + 7;
        Assert.Equal(order, Toy.Model.GetSortingOrder());
        Assert.Equal(order - 1, Toy.Shadow!.Order);
        Assert.Equal(1.4f, Toy.Shadow.Transform.LocalScale.X);
        // The remainder treats -10 and 350 degrees as the same angle.
        Assert.Equal(0, MathF.IEEERemainder(Toy.CharacterTransform.LocalAngle + 10, 360), 0.01f);
        Assert.Equal(new Color(1, 0, 0), Toy.Model.SkeletonRenderer!.Color);
        Assert.Equal(_home.Grid.GetOrderForGrid(Node(_home, 1, 6)) + 4, Slide.GetSortingOrder());
    }

    [Fact]
    public void A_task_returns_only_its_own_effects_and_only_once()
    {
        const string Landing = "Effect_Diorama_Landing";
        Begin($"DAPlayEffectEmitter _target=$Toy EmitterName={Landing} BoneName=root", "Pause Seconds=9");
        Loop.Advance(2);
        var played = Assert.Single(Effects);
        Loop.Advance(60);
        // The effect has ended after 60 frames, and the system hands the same emitter to a new
        // user while the old task is still in its sequence. Stopping the tree must not take it
        // away from there.
        Assert.Same(played, DEffectSystem.Instance.PlayEffect(EDAssetBundle.DioramaEffect, Landing, Vector3.One, true, null, 0));
        Toy.BehaviorTree!.Stop();
        Loop.Advance(1);
        Assert.Equal((true, Vector3.One), (played.IsActive, played.Transform.Position));

        Run("DAActiveEffect IsActive=true", "DAActiveEffect IsActive=true BoneName=root",
            "DAPlayEffectEmitter _target=$Toy EmitterName=Effect_Diorama_Twinkle BoneName=root Duration=0.5");
        Assert.Single(Effects);
        _home.GameObject.SetActive(false);
        // Inactive ones are searched too: the emitters must have left the toy, not just be hidden
        // with it.
        Assert.Empty(Toy.GetAllBelow<DEffectEmitter>(inactive: true));
    }
}
