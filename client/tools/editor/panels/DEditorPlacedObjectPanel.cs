/*
 * Keeps a tile for each placed object and makes the selected ones visible, movable and removable.
 * The tile view holds the selection, and its events tell the editor which object to mark or
 * release. The list is rebuilt when a stage loads and emptied when it is removed. Each frame
 * handles the keys first and then, in the late frame, marks the selected objects where they now
 * stand.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Lists every object in the home and holds the editor's selection, which the keys move and delete.</summary>
[FrameOrder(1)]   // its grid marks are drawn over the editor's
public sealed class DEditorPlacedObjectPanel : Component
{
    /// <summary>
    /// ProcessInput counts through these key codes and uses the distance from the first as an index
    /// into ArrowSteps, so the four keys must be consecutive: Right is 2 after Up and gives (1, 0).
    /// </summary>
    public const int ArrowKeyStartConst = (int)Key.Up, ArrowKeyEndConst = (int)Key.Left;
    private static readonly Color SelectedTint = new(0, 1, 0), SelectedNodeColor = new(0, 1, 1);

    /// <summary>For Up, Down, Right and Left. The first two move straight over the screen, the others along the grid.</summary>
    private static readonly (int X, int Y)[] ArrowSteps = [(-1, -1), (1, 1), (1, 0), (0, 1)];

    [Wired] private DTileViewSkeletonIcon _placedObjectsView = null!;

    private DDioramaStageEditor _editor = null!;

    public DTileViewSkeletonIcon View => _placedObjectsView;

    /// <summary>In the order in which they were selected.</summary>
    public List<DDioramaEnvObject> Selection => View.SelectedItems.ConvertAll(tile => tile.LinkedObject!);

    public void Initialize(DDioramaStageEditor editor)
    {
        _editor = editor;
        View.Selected += OnSelect;
        View.Deselected += OnDeselect;
        editor.OnLoadStage += GeneratePlacedObjsView;
        editor.OnRemoveStage += () => View.SetItems([]);
    }

    /// <summary>Nothing is selected afterwards.</summary>
    public void GeneratePlacedObjsView()
    {
        // Must come before SetItems: OnDeselect finds its object by index in the old items, to
        // take off its tint.
        View.DeselectAll();
        View.SetItems(_editor.PlacedEnvObjects.Select(thing => new DTileViewItemSkeletonIcon
        {
            ObjID = thing.Data.Id,
            skeletonDataAsset = (thing as DDioramaSpineEnvObject)?.SkeletonDataAsset,
            Name = $"<color={(thing is DDioramaSpineEnvObject ? "red" : "green")}>{thing.Data.ResourceID}</color>",
            LinkedObject = thing,
        }));
    }

    public void RemoveObject(DTileViewItemSkeletonIcon tile)
    {
        View.Remove(tile);
        if (tile.LinkedObject != null) _editor.DestroyObject(tile.LinkedObject);
    }

    public void OnSelect(int index) => _editor.IndicateSelectedObject(View.Items[index].LinkedObject!);

    public void OnDeselect(int index)
    {
        var thing = View.Items[index].LinkedObject!;
        // Takes back the tint that ViewSelectedObject sets in each frame.
        thing.SetVertexColor(Color.White);
        _editor.ReleaseSelectedObject(thing);
    }

    protected override void OnFrame() => ProcessInput();
    protected override void OnLateFrame() => ViewSelectedObject();

    public void ProcessInput()
    {
        if (Input.IsPressed(Key.BackQuote)) View.SelectedItems.ForEach(RemoveObject);
        for (int code = ArrowKeyStartConst; code <= ArrowKeyEndConst; code++)
            if (Input.IsPressed((Key)code)) MoveSelection(ArrowSteps[code - ArrowKeyStartConst]);
    }

    private void MoveSelection((int X, int Y) step)
    {
        foreach (var thing in Selection)
        {
            // An object that hangs on a bone, or has no node, stays where it is.
            if (thing is not { TargetBone: null, TargetNode: { } from }) continue;
            // From (3, 4), Up leads to (2, 3). Where the grid has no such node, this object stays
            // while others may move.
            if (_editor.Stage!.Grid.FindNode(new(from.X + step.X, from.Y + step.Y)) is { } node) _editor.AttachObjectTo(node, thing);
        }
    }

    public void ViewSelectedObject()
    {
        foreach (var thing in Selection)
        {
            thing.SetVertexColor(SelectedTint);
            _editor.IndicateSelectedObject(thing);   // it may have moved
            _editor.GridViewer?.ChangeSubVisualNodeColor(thing.TargetNode!, SelectedNodeColor);
        }
    }
}
