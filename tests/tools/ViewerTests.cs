/*
 * Tests the stage runner, the two viewers and the controls they share: touch observer, long list,
 * tree and mouse state. The scene tests open a tool and steer it by script, then compare the scene
 * with the choices made. The others build a control or set the input themselves and advance the
 * loop in frames of known length.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class ViewerTests : ToolTest
{
    [Fact]
    public void The_runner_alone_plays_its_sample_with_any_toy_at_any_level()
    {
        var stage = Open<DDioramaStageRunner>(ToolScene.StageRunner).Stage!;
        // No home is in the cache, so the runner falls back on its sample, which begins at level
        // 12.
        Assert.Equal((12, true), (stage.CurrentStep, stage.StartNode.IsWalkable));
        for (int level = 1; level <= 12; level++)
        {
            Do($"tap Level{level}");
            // In the sample, level n shows n objects, so a level that left objects behind or
            // missed some would change the count.
            Assert.Equal(level, stage.GetAllBelow<DDioramaEnvObject>().Count);
        }
        Do("tap MoveIn", "tap Toys/Zefi", "tap MoveIn", "tap ShowGrid", "key A", "key D3");
        // The chosen toy replaces the one before it; a second character on the stage would fail
        // the Single.
        Assert.Equal("Zefi", Assert.Single(stage.GetAllBelow<DDioramaCharacterController>()).Model.GameObject.Name);
        Assert.Equal(3, stage.CurrentStep);
        // Shift adds ten to the digit key: 1 becomes level 11.
        With(Key.Shift, "key D1");
        Assert.Equal(11, stage.CurrentStep);
    }

    [Fact]
    public void The_viewers_show_what_their_choices_say_and_hand_the_toy_on()
    {
        var homes = Open<DInhouseDioramaViewer>(ToolScene.DioramaViewer);
        Assert.Equal(("Nubo", 5), (homes.Stage!.CharacterCtrl!.Model.GameObject.Name, homes.Stage.CurrentStep));
        Choose("Theme", Named<Dropdown>("Theme").Options[1]);
        // The toy is read back after the theme changes, since the new theme decides which one is
        // chosen.
        string toy = Named<Dropdown>("Toy").Chosen;
        Choose("Level", "2");
        // Single also proves that the stage shown before is gone after each choice.
        Assert.Equal((toy, 2), (Assert.Single(Find.All<DDioramaStage>()).CharacterCtrl!.Model.GameObject.Name, homes.Stage.CurrentStep));

        Do("tap OtherViewer");
        var toys = Await<DInhouseSpineModelViewer>();
        Assert.Equal((toy, "idle_0"), (toys.Model!.GameObject.Name, Playing()));
        // Changing the theme in this viewer must keep the toy that was handed over.
        Choose("Theme", Named<Dropdown>("Theme").Options[0]);
        Assert.Equal(toy, toys.Model.GameObject.Name);
        Choose("Toy", "Nubo");
        string animation = Named<Dropdown>("Animation").Options[3];
        Choose("Animation", animation);
        // The key D2 turns the model round while its animation goes on; D3 below stops the
        // animation, after which the track is empty and Playing returns null.
        Do("key D2");
        Assert.Equal("Nubo", toys.Model.GameObject.Name);
        Assert.Equal(animation, Playing());
        Assert.True(toys.Model.Skeleton!.FlipX);
        Do("key D3");
        Assert.Null(Playing());

        Do("tap OtherViewer");
        Assert.Equal("Dio_Nubo", Await<DInhouseDioramaViewer>().Stage!.DescriptData!.ResourceID);

        string? Playing() => toys.Model!.SpineAnimationState!.Current(0)?.Animation.Name;
    }

    [Fact]
    public void A_touch_on_the_picture_reaches_the_toy()
    {
        var stage = Open<DInhouseDioramaViewer>(ToolScene.DioramaViewer).Stage!;
        var toy = stage.CharacterCtrl!;
        var preview = (RectTransform)Named<RawImage>("Preview").Transform;
        // The toy is drawn by the stage's own camera into a picture on the canvas. Its place is
        // therefore taken as a share of that camera's view, from 0 to 1, and carried over to the
        // picture: a share of 0.75 lies a quarter of the width right of the centre.
        var share = stage.GetAbove<Camera>()!.WorldToViewport(new Vector3(toy.Model.SkeletonRenderer!.Bounds.Center, 0));
        var touches = new List<DioramaTouchType>();
        // The latest touch is noted at each update, because by the time Do returns it may have
        // changed again.
        using var watch = Observable.EveryUpdate().Subscribe(_ => touches.Add(toy.LatestTouch));
        Do($"tap {Place(preview.Position.AsVector2() + (share - new Vector2(0.5f)) * preview.Size)}");
        Assert.Contains(DioramaTouchType.CHARACTER, touches);
    }

    /// <summary>
    /// Each letter lasts 0.075 s. A second press 0.15 s after the first makes a double click, one
    /// 0.3 s after it does not. Three quick presses give one double, reported after the last. In
    /// the long press, "click" precedes "long", so it comes with the press and not with the
    /// release.
    /// </summary>
    [Theory]
    [InlineData("dw..", "click end")]
    [InlineData("dwdw...", "click end click end double")]
    [InlineData("dwdwdw....", "click end click end click end double")]
    [InlineData("dw..dw...", "click end click end")]
    [InlineData("d.................w", "click long end")]
    public void The_observer_tells_presses_apart(string steps, string expected)
    {
        var observer = new GameObject("Observer").Add<TouchObserver>();
        observer.onClickAsObservable.Subscribe(_ => Recorded.Add("click"));
        observer.onDoubleClickAsObservable.Subscribe(_ => Recorded.Add("double"));
        observer.onLongTapAsObservable.Subscribe(_ => Recorded.Add("long"));
        observer.onDragEndAsObservable.Subscribe(_ => Recorded.Add("end"));
        foreach (char step in steps)   // the button goes down, the button is withdrawn, or nothing happens
        {
            if (step == 'd') Input.Press(Vector2.One);
            if (step == 'w') Input.Release(Vector2.One);
            Loop.Advance(1, 0.075f);
        }
        Assert.Equal(expected, string.Join(' ', Recorded));
    }

    [Fact]
    public void A_long_list_is_sorted_has_rows_only_for_what_shows_and_keeps_its_selection()
    {
        Open<DInhouseSpineModelViewer>(ToolScene.CharacterViewer);
        var list = Resources.Load<GameObject>("Tools/Skeletons")!.Instantiate(Named<Canvas>("Canvas").Transform)
            .Get<DListViewSkeletonGraphic>()!;
        var skeleton = DSpineUtil.GetCharacterSkeletonDataAsset("Nubo");
        // The names arrive as n299 down to n100, so the order seen later is the list's own work.
        // They all have three digits, which makes sorting by text the same as sorting by number.
        list.SetItems(Enumerable.Range(100, 200).Reverse()
            .Select(number => new DListViewSkeletonGraphicDescription { Name = $"n{number}", SkeletonDataAsset = skeleton }));
        Loop.Advance(1);
        Do("tap Skeletons/n102");
        // Removing n100 moves the rest up by one, so the row at position p must show n(p + 101).
        // The selection has to follow n102 itself and not its old position, even once it is
        // scrolled out of view.
        list.RemoveAt(0);
        Do("wheel -10");

        Assert.Equal("n102", list.SelectedItem!.Name);
        var rows = list.GetAllBelow<DListViewSkeletonGraphicComponent>();
        // The list still has 199 items, but rows exist just for those in view.
        Assert.InRange(rows.Count, 6, 8);
        Assert.All(rows, row => Assert.Equal($"n{row.Position + 101}", row.Text.Text));
        Assert.All(rows, row => Assert.True(row.Position > 20));
        // The row must follow a change of its item without the list being filled again.
        rows[0].Item!.Name = "renamed";
        Assert.Equal("renamed", rows[0].Text.Text);
        Assert.Equal(new Vector2(64, 0), ((RectTransform)rows[0].Text.Transform).AnchoredPosition);
    }

    [Fact]
    public void A_tree_folds_and_keeps_the_selection_of_what_stays_listed()
    {
        Open<DInhouseSpineModelViewer>(ToolScene.CharacterViewer);
        var tree = Resources.Load<GameObject>("Tools/Tree")!.Instantiate(Named<Canvas>("Canvas").Transform).Get<TreeView>()!;
        // The body starts folded and the head open, so one tap on the body's fold brings out head
        // and ear together.
        tree.SetRoots([new("body") { Children = [new("head") { Children = [new("ear")], IsExpanded = true }] }, new("shadow")]);
        Loop.Advance(1);

        Do("tap Tree/shadow", "tap Tree/body/Fold");
        Assert.Equal(["body 0", "head 1", "ear 2", "shadow 0"], tree.Items.Select(item => $"{item.Name} {item.Depth}"));
        Assert.Equal("shadow", tree.SelectedItem!.Name);
        // The shadow moves from the second row to the fourth; the colour must move with it and not
        // stay on the old row.
        Assert.Equal("shadow", Assert.Single(tree.GetAllBelow<TreeRow>(), row => row.Caption.Color == tree.SelectedColor).Caption.Text);

        // Folding hides the selected ear. Two items stay listed and the selection becomes null
        // instead of passing to a neighbour.
        Do("tap Tree/ear", "tap Tree/body/Fold");
        Assert.Equal((2, null), (tree.Items.Count, tree.SelectedItem));
    }

    [Theory]
    [InlineData(MouseButton.Left)]
    [InlineData(MouseButton.Right)]
    public void A_click_within_one_frame_shows_as_a_press_and_then_a_release(MouseButton button)
    {
        // Both changes come before a frame runs. The press must still show in the first frame and
        // the release in the second, or a quick click would be lost; the third frame shows
        // neither.
        Mouse.Set(button, true, Vector2.One);
        Mouse.Set(button, false, Vector2.One);
        foreach (var (isPressed, isHeld, isReleased) in new[] { (true, true, false), (false, false, true), (false, false, false) })
        {
            Loop.Advance(1);
            Assert.Equal(isPressed, Mouse.IsPressed(button));
            Assert.Equal(isHeld, Mouse.IsHeld(button));
            Assert.Equal(isReleased, Mouse.IsReleased(button));
        }
    }
}
