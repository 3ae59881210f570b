/*
 * Connects the grid toggles, buttons and keyboard shortcuts to the stage editor, which holds the
 * grid and the placed objects. The buttons and the Ctrl shortcuts end in the same two methods,
 * ChangeGridSize and ChangeCellSize, and both return without effect while there is no grid.
 * Initialize must run before the first frame, because OnFrame reads the editor unconditionally.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The grid size, the cell size, and painting nodes walkable or blocked.</summary>
public sealed class DEditorGridSettingPanel : Component
{
    public const int MaxGridSize = DDioramaStage.LargestGridSide;
    /// <summary>
    /// A share of the present size, so steps compound: a cell of 1 grows to 1.1, and one step back
    /// gives 0.99, not 1.
    /// </summary>
    private const float CellGrowth = 0.1f;

    [Wired] private Toggle _walkableModeSwitch = null!, _gridGUISwitch = null!;
    [Wired] private Button _gridIncBtn = null!, _gridDecBtn = null!, _cellIncBtn = null!, _cellDecBtn = null!;

    private DDioramaStageEditor _editor = null!;

    public void Initialize(DDioramaStageEditor editor)
    {
        _editor = editor;
        _walkableModeSwitch.Changed += isOn => editor.IsWalkableMode = isOn;
        _gridGUISwitch.Changed += isOn => editor.GridViewer?.GameObject.SetActive(isOn);
        _gridIncBtn.OnClickAddListener(() => ChangeGridSize(1));
        _gridDecBtn.OnClickAddListener(() => ChangeGridSize(-1));
        _cellIncBtn.OnClickAddListener(() => ChangeCellSize(CellGrowth));
        _cellDecBtn.OnClickAddListener(() => ChangeCellSize(-CellGrowth));
    }

    /// <summary>Does nothing when the grid would be empty or too large, or an object would stand outside.</summary>
    public void ChangeGridSize(int delta)
    {
        if (_editor.Stage?.Grid is not { } grid) return;
        int columns = grid.GridSizeX + delta, rows = grid.GridSizeY + delta;
        // Both sides change together, so a grid of 1 by 5 can't shrink, and one with either side
        // at MaxGridSize can't grow.
        if (Math.Min(columns, rows) < 1 || Math.Max(columns, rows) > MaxGridSize) return;
        // Nodes count from zero: going from 8 columns to 7 is refused while an object stands at X
        // 7.
        if (_editor.PlacedEnvObjects.Exists(thing => thing.TargetNode!.X >= columns || thing.TargetNode.Y >= rows))
            return;
        _editor.ExtendGrid(delta);
    }

    public void ChangeCellSize(float share)
    {
        if (_editor.Stage?.Grid is not { } grid) return;
        grid.SetCellSize(grid.CellSize + grid.CellSize * share);
        // A node's world position depends on the cell size, so the objects have to be put back on
        // their nodes.
        _editor.AlignEnvObjects();
    }

    protected override void OnFrame()
    {
        _gridGUISwitch.SetSilently(_editor.GridViewer?.GameObject.ActiveSelf ?? false);   // The editing steps also show and hide the grid.
        if (_walkableModeSwitch.IsOn)
        {
            // Held rather than pressed, so a stroke follows the pointer. With both keys down,
            // blocked wins because it is applied last.
            if (Input.IsHeld(Key.Space)) _editor.SetFoceWalkable(Input.Pointer, true);
            if (Input.IsHeld(Key.M)) _editor.SetFoceWalkable(Input.Pointer, false);
        }
        if (!Input.IsHeld(Key.Control)) return;
        if (Input.IsPressed(Key.LeftBracket)) ChangeCellSize(-CellGrowth);
        if (Input.IsPressed(Key.RightBracket)) ChangeCellSize(CellGrowth);
        if (Input.IsPressed(Key.Comma)) ChangeGridSize(-1);
        if (Input.IsPressed(Key.Period)) ChangeGridSize(1);
        // Assigned through IsOn, not SetSilently, so that the Changed handler from Initialize
        // shows or hides the viewer.
        if (Input.IsPressed(Key.U)) _gridGUISwitch.IsOn = !_gridGUISwitch.IsOn;
        if (Input.IsPressed(Key.W)) _walkableModeSwitch.IsOn = !_walkableModeSwitch.IsOn;
    }
}
