/*
 * Plays pointer and key scripts against the stage editor and checks the plan it exports, the files
 * it writes and the messages it shows. The constructor opens the editor scene for each test, and
 * the helpers copy a home, begin a new one or drop tiles on its grid. Most checks compare the
 * exported plan, or its text, with expected values or with a file. Running a stage replaces the
 * scene, so a test that comes back from the runner must fetch the editor again before it uses the
 * helpers that read it.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna.Tests;

public sealed class StageEditorTests : ToolTest
{
    /// <summary>
    /// Not readonly, because the way back from the runner creates another editor; Grid, Plan and
    /// Node would otherwise keep using the old one.
    /// </summary>
    private DDioramaStageEditor _editor;

    public StageEditorTests() => _editor = Open<DDioramaStageEditor>(ToolScene.StageEditor);

    private static DEditorMainButtonPanel Files => Find.First<DEditorMainButtonPanel>()!;
    /// <summary>
    /// The panel may be hidden while its list is still of interest, so inactive objects are
    /// searched too.
    /// </summary>
    private static DEditorPlacedObjectPanel Placed => Find.First<DEditorPlacedObjectPanel>(inactive: true)!;
    private DGrid Grid => _editor.Stage!.Grid;
    /// <summary>
    /// Exported afresh at each read. To compare two moments, keep the earlier value in a local
    /// first.
    /// </summary>
    private DioramaStageData Plan => _editor.ExportCurrentStageData();
    private string PlanText => StageFile.ToText(Plan);

    /// <summary>
    /// Goes from node index to world position to screen position with the grid and camera as they
    /// are now. Arguments of Do are computed before its first step runs, so a step that moves the
    /// camera or resizes the grid needs a separate call before Node is used again.
    /// </summary>
    private string Node(int x, int y) =>
        Place(_editor.MainCamera.WorldToScreen(new Vector3(Grid.GetWorldPosition(Grid.FindNode(new(x, y))!), 0)));

    /// <summary>
    /// The file's name without its extension becomes the stage name, for instance Dio_Nubo_stage,
    /// which other tests expect in the cache.
    /// </summary>
    private string CopyOfHome(string home)
    {
        string file = Path.Combine(Data, $"{home}_stage.json");
        File.WriteAllText(file, ResourceSystem.GetDioramaStageInfo(home)!.Text);
        return file;
    }

    /// <summary>
    /// Ends on level 2, so objects placed afterwards belong to that level.
    /// </summary>
    private void BeginHome() => Do("tap New", "tap Lands/Default_medium_SkeletonData", "tap Level2");

    private void Put(string tile, int x, int y) => Do($"press Palette/{tile}", $"drag {Node(x, y)}", $"release {Node(x, y)}");

    /// <summary>A tree with hearts on its root bone; both stay selected.</summary>
    private void PutTreeWithHearts()
    {
        // The hearts are dropped on node 6,6 but take the tree's place, 4,4, once attached. Tests
        // rely on this when they delete the tree and look for what it carried.
        Put("tree", 4, 4);
        Do("tap Effects");
        Put("Effect_Diorama_Hearts", 6, 6);
        Do("tap Placed/Effect_Diorama_Hearts", "tap Placed/tree", "tap Bones", "tap SideList/root", "tap Attach");
    }

    [Fact]
    public void A_home_is_opened_changed_saved_run_and_loaded_again_the_same()
    {
        string file = CopyOfHome("Dio_Sarvi");
        Do("tap Load", $"type {file}", "key Enter", "tap Level3");
        int before = Plan.cellObjDatas.Count;

        Put("tree", 8, 8);
        Put("bush", 7, 8);
        Do("tap Effects");
        Put("Effect_Diorama_Hearts", 5, 5);
        // The three new items are the last ones: tree at count - 3, bush at count - 2, hearts at
        // count - 1. Deleting the bush moves the hearts to count - 2, so the same index then
        // selects them, and count - 3 adds the tree.
        int count = Placed.View.Items.Count;
        Placed.View.Select(count - 2);
        Do("key BackQuote");
        Placed.View.Select(count - 2);
        Placed.View.Select(count - 3);
        Do("tap Bones", "tap SideList/root", "tap Attach", "tap Bones");
        // Read before the tap, which flips the mark; the saved node must hold the opposite value,
        // whatever the home began with.
        bool wasFree = Grid.FindNode(new(5, 5))!.IsWalkable;
        Do("tap Walkable", $"tap {Node(5, 5)}");
        With(Key.Shift, "key S");

        var saved = StageFile.Read(file);
        // Three objects were placed but the count grows by one: the bush was deleted, and the
        // hearts are stored inside the tree as its child.
        Assert.Equal(before + 1, saved.cellObjDatas.Count);
        var tree = saved.cellObjDatas[^1];
        Assert.Equal(1, tree.objId);
        Assert.Equal(3, tree.property.Level);
        Assert.Equal(new NodeIndex(8, 8), tree.nodeIndex);
        Assert.Equal("root", Assert.Single(tree.childObjDatas).attachedBoneName);
        Assert.Contains(new NodeData { level = 3, nodeIndex = new(5, 5), walkable = !wasFree }, saved.landData.nodeDatasByLevel);
        // The saved text takes up a single line.
        Assert.Single(File.ReadAllLines(file));

        Do("tap Run");
        // The run starts at level 3, the one being edited, and must already see the changed
        // walkable mark.
        var running = Await<DDioramaStageRunner>().Stage!;
        Assert.Equal((3, "Sarvi"), (running.CurrentStep, running.CharacterCtrl!.Model.GameObject.Name));
        Assert.Equal(!wasFree, running.Grid.FindNode(new(5, 5))!.IsWalkable);

        Do("tap Back");
        // The editor that comes back stands at level 13, not at the level it was left on.
        _editor = Await<DDioramaStageEditor>();
        Assert.Equal(13, _editor.CurEditLevel);
        // With the file gone, the next save has to write it anew from the plan that the runner
        // handed back, so an old copy cannot make the comparison pass.
        File.Delete(file);
        With(Key.Shift, "key S");
        string handedBack = PlanText;
        Do("tap New", "tap Load", $"type {file}", "key Enter");
        Assert.Equal(File.ReadAllText(file), PlanText);
        Assert.Equal(handedBack, PlanText);
    }

    [Fact]
    public void Each_home_opened_and_saved_untouched_is_the_same_home()
    {
        foreach (var home in DDioramaStageEditor.Tables.GetDioramaDatas())
        {
            string file = CopyOfHome(home.ResourceID), before = File.ReadAllText(file);
            Files.Load(file);
            // Visiting other levels must not leave a trace in the plan; the text is compared
            // exactly, so even a changed order of entries would fail.
            Do("tap Level7", "tap Level13");
            Files.Save(file);
            Assert.Equal(before, File.ReadAllText(file));
        }
    }

    /// <summary>
    /// A null text means that the file is not created, which tests the reading error; the other
    /// cases exist on disk but are refused for their content, such as a grid 9000 nodes wide.
    /// </summary>
    [Theory]
    [InlineData("no JSON", "is not a stage file")]
    [InlineData("""{ "dataList": [] }""", "is not a stage file")]
    [InlineData("""{ "landData": { "gridSize": { "X": 9000, "Y": 9 }, "cellSize": { "x": 1, "y": 1 } } }""", "is not a stage file")]
    [InlineData(null, "could not be read")]
    public void An_invalid_file_changes_nothing_and_shows_an_error(string? text, string said)
    {
        string home = CopyOfHome("Dio_Nubo"), other = Path.Combine(Data, "other.json");
        if (text != null) File.WriteAllText(other, text);
        Files.Load(home);
        // The reference is kept to prove that the refused load leaves the very same stage in place
        // instead of building an equal one.
        var stage = _editor.Stage;

        Files.Load(other);
        // Saves after the refused load. The toast is read later still, so the error must outlast
        // this save.
        With(Key.Shift, "key S");

        Assert.Contains(said, Toast);
        Assert.Equal((stage, "Dio_Nubo_stage"), (_editor.Stage, Cache.StageName));
        Assert.Equal(PlanText, File.ReadAllText(home));
    }

    [Fact]
    public void A_failed_save_leaves_the_file_and_says_so()
    {
        string file = CopyOfHome("Dio_Nubo"), before = File.ReadAllText(file);
        Files.Load(file);
        // A folder with the file's name plus ".new" stands in the way of the save and makes it
        // fail, whatever rights the test runs with.
        Directory.CreateDirectory(file + ".new");
        Files.Save(file);
        Assert.Contains("could not be saved", Toast);
        Assert.Equal(before, File.ReadAllText(file));
    }

    /// <summary>
    /// Both spellings lead to mine.json: the extension is added when it is missing and not doubled
    /// when it is there.
    /// </summary>
    [Theory]
    [InlineData("mine")]
    [InlineData("mine.json")]
    public void A_file_is_replaced_only_after_a_yes(string typed)
    {
        Files.Load(CopyOfHome("Dio_Nubo"));
        string file = Path.Combine(Data, "Bundles", "Diorama", "mine.json");
        // No file has this name yet, so the save goes through without a question. The two later
        // saves find one: Cancel must keep its text and Ok must replace it.
        SaveAsMine();
        Assert.Equal(PlanText, File.ReadAllText(file));
        File.WriteAllText(file, "another home");
        SaveAsMine();
        Do("tap FilePicker/Cancel");
        Assert.Equal("another home", File.ReadAllText(file));
        SaveAsMine();
        Do("tap FilePicker/Ok");
        Assert.Equal(PlanText, File.ReadAllText(file));

        // Setting Value replaces whatever name the field held. Do must have opened the picker
        // first, since the field with the focus is taken as the name field.
        void SaveAsMine()
        {
            Do("tap Save");
            TextField.Focused!.Value = typed;
            Do("key Enter");
        }
    }

    [Fact]
    public void A_changed_home_is_left_only_after_a_yes()
    {
        Files.Load(CopyOfHome("Dio_Nubo"));
        Do("tap Level3", "tap Run");
        Await<DDioramaStageRunner>();
        // Choosing a level and running do not count as changes, so quitting needs no question here
        // or back in the editor.
        Assert.True(Loop.MayQuit!());
        Do("tap Back");
        _editor = Await<DDioramaStageEditor>();
        Assert.True(Loop.MayQuit!());
        Do("tap Level3");
        Put("tree", 4, 4);
        var stage = _editor.Stage;
        // Each of these would lose the placed tree. After Cancel the same stage must still be
        // there and the loop must not be ending.
        Action[] ways =
        [
            () => Do("tap New"), () => Do("tap Load"), () => Do("tap Land", "tap Lands/Default_medium_SkeletonData"), Loop.AskToQuit,
        ];
        foreach (var leave in ways)
        {
            leave();
            // AskToQuit is called directly and not through a script, so a frame passes before the
            // dialog is tapped.
            Loop.Advance(1);
            Do("tap FilePicker/Cancel");
            Assert.Equal((stage, false), (_editor.Stage, Loop.IsEnding));
        }
        // Running keeps the change and therefore asks nothing, but the runner must still ask
        // before the program quits, as the unsaved tree would be lost there too.
        Do("tap Run");
        Await<DDioramaStageRunner>();
        Loop.AskToQuit();
        Loop.Advance(1);
        Do("tap FilePicker/Cancel", "tap Back");
        Assert.False(Loop.IsEnding);
        _editor = Await<DDioramaStageEditor>();
        Do("tap New", "tap FilePicker/Ok");
        Assert.Null(_editor.Stage);
        Do("tap Lands/Default_medium_SkeletonData", "tap New");
        Assert.Null(_editor.Stage);   // nothing was done to it
    }

    [Fact]
    public void What_hangs_on_a_bone_of_the_land_goes_with_the_resized_cells()
    {
        // The tree hangs on a bone of the land while the cells change size. If saving and loading
        // did not treat its place alike after that, the two plan texts would differ.
        BeginHome();
        Put("tree", 4, 4);
        Do("tap Placed/tree", "tap LandBones", "tap SideList/sky", "tap Attach");
        With(Key.Control, [.. Enumerable.Repeat("key RightBracket", 6)]);
        string before = PlanText, file = Path.Combine(Data, "resized.json");
        Files.Save(file);
        Files.Load(file);
        Assert.Equal(before, PlanText);
    }

    [Fact]
    public void The_runner_continues_only_a_homes_last_step()
    {
        var home = StageFile.Read(CopyOfHome("Dio_Nubo"));
        // Takes out the starts above level 3. The runner must then offer exactly steps 1, 2 and 3
        // and not make up starts for the levels after them.
        home.landData.startNodeIndexes.RemoveAll(start => start.level > 3);
        (Cache.StageData, Cache.StageName) = (home, "Dio_Nubo_stage");
        // The runner takes its home from the cache, so the cache has to be filled before this
        // scene loads.
        Scenes.Load(ToolScene.StageRunner);
        Assert.Equal([1, 2, 3], Await<DDioramaStageRunner>().Stage!.StartNodes.Keys.Order());
    }

    [Fact]
    public void A_new_home_is_not_saved_over_the_one_before_and_typing_is_no_shortcut()
    {
        string file = CopyOfHome("Dio_Nubo"), before = File.ReadAllText(file);
        Files.Load(file);
        Loop.Advance(1);
        // Puts the focus in a text field. Shift+N must then count as typing, not as the shortcut
        // that would discard the stage.
        Do("tap Scale");
        With(Key.Shift, "key N");
        Assert.NotNull(_editor.Stage);

        // Picking a land begins a new home, which must forget the loaded file; otherwise Shift+S
        // would write the new plan over it.
        Do("tap Land", "tap Lands/Default_medium_SkeletonData");
        With(Key.Shift, "key S");
        Assert.Equal(before, File.ReadAllText(file));
    }

    [Fact]
    public void After_a_load_the_editor_warns_until_a_step_is_chosen()
    {
        Files.Load(CopyOfHome("Dio_Nubo"));
        // The load was called directly, so one frame passes before the hint is read.
        Loop.Advance(1);
        Assert.True(Named<Label>("OverviewHint").IsActive);
        Put("tree", 4, 4);
        Assert.Contains("level 13, which the game never shows", Named<PlainText>("Status").Text);
        Do("tap Level2");
        Assert.False(Named<Label>("OverviewHint").IsActive);
    }

    [Fact]
    public void The_land_keeps_its_grade_its_last_colour_and_its_last_picture()
    {
        // No land is chosen yet: putting a filter must do no harm, and the grade picked next must
        // carry over to the land that follows.
        Do("tap New", "tap Top", "tap PutFilter");
        Choose("Grade", "N1");
        Do("tap Lands/Default_medium_SkeletonData", "tap Top");
        Named<TextField>("Code").Value = "#102030";
        var filters = Named<NameList>("Filters");
        // Filter 0 and then filter 1 are put on the same land. One replacement may remain in the
        // plan, and it must be the later one.
        filters.Select(0);
        Do("tap Top", "tap PutFilter");
        filters.Select(1);
        Do("tap PutFilter");

        Assert.Equal(("N1", 0.504), (Plan.landData.gradeTag, Math.Round(Plan.landData.cellSize.x, 4)));
        // The hexadecimal pairs 10, 20 and 30 are 16, 32 and 48; the code gives no alpha, which
        // becomes 255.
        Assert.Equal(new ColorData { r = 16, g = 32, b = 48, a = 255 }, Assert.Single(Plan.replaceSlotColors).color);
        Assert.Equal(filters.Items[1].Name, Assert.Single(Plan.replaceAttachmets).atlasAssetName + "/land");
    }

    [Fact]
    public void Marks_outlast_a_resized_grid_which_neither_cuts_off_an_object_nor_vanishes()
    {
        BeginHome();
        // The pointer ends on node 2,3, where the asserts below expect the walkable mark, the
        // start and the sole candidate. Node 8,8 must stay unmarked.
        Do("tap Walkable", $"drag {Node(2, 3)}", "hold Space", $"drag {Node(8, 8)}", "let Space", $"drag {Node(2, 3)}");
        With(Key.Control, "key T", "key E", "key W");
        Put("tree", 5, 2);
        With(Key.Control, [.. Enumerable.Repeat("key Comma", 5)]);

        // The tree at column 5 needs columns 0 to 5, so shrinking stops at 6 and further presses
        // do nothing. The viewer must then hold 6 × 6 = 36 cells, with none left over from the
        // larger grid.
        Assert.Equal((6, 36), (Grid.GridSizeX, _editor.GridViewer!.Holder.ChildCount));
        var marked = Assert.Single(Grid.GetNodes(), node => node.IsWalkable);
        Assert.Equal(2, marked.X);
        Assert.Equal(3, marked.Y);
        Assert.Equal(marked, _editor.Stage!.StartNode);
        Assert.Equal([marked], _editor.Stage.GetCandidateNodes());
        // The object must point at a node of the present grid, not at one that an earlier size
        // left behind.
        Assert.Same(Grid.FindNode(new(5, 2)), _editor.PlacedEnvObjects[0].TargetNode);

        Do("tap Placed/tree", "key BackQuote");
        // With the tree deleted nothing holds the grid open, yet it must stop at one node and not
        // reach zero.
        With(Key.Control, [.. Enumerable.Repeat("key Comma", 7)]);
        Assert.Single(Grid.GetNodes());
    }

    [Fact]
    public void Arrows_move_the_selection_and_stop_at_the_edge()
    {
        BeginHome();
        Put("tree", 7, 0);
        // Two steps right and one left come to one column, and the step up to one row: 7,0 becomes
        // 8,1.
        Do("tap Placed/tree", "key Right", "key Right", "key Up", "key Left");
        Assert.Equal(new NodeIndex(8, 1), Plan.cellObjDatas[0].nodeIndex);
    }

    [Fact]
    public void Apply_gives_all_selected_objects_the_same_properties()
    {
        BeginHome();
        // A tap on the tile is enough to place a tree; the Control tap below then moves it to node
        // 4,4.
        Do("tap Palette/tree");
        Put("bush", 2, 2);
        Do("tap Placed/tree");
        With(Key.Control, $"tap {Node(4, 4)}");
        // Keeps the tree's order at node 4,4 before the bush joins the selection and may change
        // the field. Written back later, it gives both objects the same order, although the bush
        // stands at 2,2. "far" is no number, so the offset must stay zero.
        string order = Named<TextField>("Order").Value;
        Do("tap Placed/bush", "tap Flip");
        Choose("Properties/Tag", "seat");
        (Named<TextField>("Order").Value, Named<TextField>("Scale").Value, Named<TextField>("OffsetX").Value) = (order, "0.5", "far");
        Do("tap Apply");

        Assert.Empty(Placed.Selection);
        Assert.Equal(2, _editor.PlacedEnvObjects.Count);
        Assert.All(_editor.PlacedEnvObjects, thing =>
        {
            Assert.Equal(2, thing.Level);
            Assert.Equal("seat", thing.Tag);
            Assert.True(thing.Flip);
            Assert.Equal(0.5f, thing.Scale);
            Assert.Equal(Vector2.Zero, thing.Offset);
            Assert.Equal(Grid.GetOrderForGrid(Grid.FindNode(new(4, 4))!), thing.GetSortingOrder());
        });
        // Both orders are equal after Apply. Two steps with Home and one back with End leave the
        // tree exactly 1 ahead of the bush.
        Do("tap Placed/tree", "key Home", "key Home", "key End");
        Assert.Equal(1, _editor.PlacedEnvObjects[0].Order - _editor.PlacedEnvObjects[1].Order);
    }

    [Fact]
    public void What_hung_on_a_deleted_object_stands_on_its_node()
    {
        BeginHome();
        PutTreeWithHearts();
        // Both objects are selected at this point; the tap takes the hearts out, so the key
        // deletes just the tree.
        Do("tap Placed/Effect_Diorama_Hearts", "key BackQuote");
        Assert.Empty(Plan.landBoneAttachedObjDatas);
        var hearts = Assert.Single(Plan.cellObjDatas);
        Assert.Equal(EnvObjectType.EFFECT, hearts.objType);
        Assert.Equal("", hearts.attachedBoneName);
        Assert.Equal(new NodeIndex(4, 4), hearts.nodeIndex);
    }

    [Fact]
    public void What_goes_from_an_objects_bone_to_the_lands_is_no_longer_its_child()
    {
        BeginHome();
        PutTreeWithHearts();
        // The tap on the tree takes it out of the selection, which leaves the hearts alone to be
        // attached to the land.
        Do("tap Placed/tree", "tap LandBones", "tap LandBones", "tap SideList/sky", "tap Attach");
        Assert.Empty(Assert.Single(Plan.cellObjDatas).childObjDatas);
        Assert.Equal("sky", Assert.Single(Plan.landBoneAttachedObjDatas).attachedBoneName);
    }

    [Fact]
    public void Nothing_is_attached_to_what_hangs_on_another_object()
    {
        BeginHome();
        Put("bush", 1, 1);
        Put("tree", 4, 4);
        // Set in code, so the tree already hangs on the bush before the editor is asked to hang
        // the hearts on the tree.
        _editor.PlacedEnvObjects[1].Parent = _editor.PlacedEnvObjects[0];
        Do("tap Effects");
        Put("Effect_Diorama_Hearts", 6, 6);
        Do("tap Placed/Effect_Diorama_Hearts", "tap Placed/tree", "tap Bones", "tap SideList/root", "tap Attach");
        Assert.Contains("can carry nothing", Toast);
        // The bush and the hearts count as objects on cells; the tree is stored inside the bush
        // and is not counted.
        Assert.Equal(2, Plan.cellObjDatas.Count);
    }

    [Fact]
    public void The_palette_shows_a_toys_own_things_and_those_for_all()
    {
        BeginHome();
        Choose("Theme", "Workshop");
        Choose("Character", "Zefi");
        var names = Named<DTileViewSkeletonIcon>("Palette").Items.Select(tile => tile.Name).ToList();
        Assert.Contains("windmill", names);
        Assert.Contains("tree", names);
        Assert.DoesNotContain("gutter", names);
    }

    [Fact]
    public void The_view_moves_only_with_Control_or_another_button_and_zooms_within_its_ends()
    {
        BeginHome();
        var (camera, start) = (_editor.MainCamera, _editor.MainCamera.Transform.Position);
        // Without Control neither the swipe nor the wheel may reach the camera.
        Do("swipe 700 400 800 400", "wheel 1");
        Assert.Equal(start, camera.Transform.Position);
        // The camera moves against the pointer: a swipe to the right takes it left. The wheel
        // turns must stop at size 8 and not go past it.
        With(Key.Control, ["swipe 700 400 800 400", .. Enumerable.Repeat("wheel 1", 11)]);
        Assert.True(camera.Transform.Position.X < start.X);
        Assert.Equal(8, camera.Size);

        // The middle button works without Control. Script positions count downwards, so going from
        // 400 to 500 pulls the picture down and the camera up.
        Mouse.Set(MouseButton.Middle, true, Input.Pointer);
        Do("drag 800 500");
        Assert.True(camera.Transform.Position.Y > start.Y);
    }

    [Fact]
    public void A_run_before_any_level_was_chosen_begins_at_the_first()
    {
        Do("tap New", "tap Lands/Default_medium_SkeletonData", "tap Run");
        Assert.Equal(1, Await<DDioramaStageRunner>().Stage!.CurrentStep);
    }

    [Fact]
    public void Every_button_can_be_pressed_with_a_home_and_without()
    {
        // These four are left out because they would open the file picker or replace the stage or
        // scene in the middle of the round. Inactive buttons are included, so handlers must also
        // bear a click while their panel is hidden.
        var buttons = Named<Canvas>("Canvas").GetAllBelow<Button>(inactive: true)
            .FindAll(button => button.GameObject.Name is not ("New" or "Load" or "Save" or "Run"));
        Do("tap New");
        PressAll();
        Files.Load(CopyOfHome("Dio_Rulo"));
        // Shift and a tap put the character on the node.
        With(Key.Shift, $"tap {Node(4, 4)}");
        Assert.Equal(Grid.FindNode(new(4, 4)), _editor.Stage!.CharacterCtrl!.CurrentNode);
        PressAll();
        Do("tap Land");
        PressAll();
        Do("tap Level5");
        Placed.View.Select(0);
        Do("tap Slots");
        // The rounds of clicks may have left the slot list open, in which case the first tap
        // closed it; a second one opens it again.
        if (!Named<Button>("TickAll").IsActive) Do("tap Slots");
        Do("tap TickNone", "tap ShowSlots", "tap TickAll", "tap ShowSlots", "tap Save", "tap Cancel", "tap Save", "tap Ok");
        Assert.Equal(PlanText, File.ReadAllText(Path.Combine(Data, "Bundles", "Diorama", "stageInfo.json")));

        // Three frames of 0.2 s make 0.6 s, longer than the half second in which buttons accept a
        // single click.
        void PressAll() => buttons.ForEach(button =>
        {
            button.Click();
            Loop.Advance(3, 0.2f);
        });
    }
}
