/*
 * Applies clicks and keys to the ground of the stage. OnClickedStage toggles walkability or places
 * the test character, and OnFrame passes the node under the pointer to Hover, which sets start and
 * candidate marks at the edit level. OnLateFrame then paints the marks from the stage's own state,
 * so the input methods don't colour the grid themselves.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// The grid, its marks, and the test character.
public sealed partial class DDioramaStageEditor
{
    private static readonly Color StartColor = new(0, 0, 1);

    /// <summary>Whether a click on the stage toggles the node's walkability.</summary>
    public bool IsWalkableMode { get; set; }

    public bool IsWalkableNode(Vector2 screenPos) => NodeAt(screenPos)?.IsWalkable ?? false;

    public void SetFoceWalkable(Vector2 screenPos, bool flag)
    {
        if (NodeAt(screenPos) is { } node) Stage!.SetWalkable(CurEditLevel, node, flag);
    }

    public void OnClickedStage(Vector2 screenPos)
    {
        // The two actions are independent: in walkable mode, a click with Shift toggles the node
        // and also puts the character there.
        if (IsWalkableMode) SetFoceWalkable(screenPos, !IsWalkableNode(screenPos));
        if (Input.IsHeld(Key.Shift) && NodeAt(screenPos) is { } node) PutTestCharacter(Stage!, node);
    }

    private static void PutTestCharacter(DDioramaStage stage, DNode node)
    {
        // The first call creates the character, later ones only move it. CharacterCtrl is read
        // again below because AddCharacter is what fills it.
        if (stage.CharacterCtrl == null)
        {
            var toy = DDioramaStage.GameData.CharacterDescriptorManager.GetByResourceId(DefaultCharacterAssetName)!;
            stage.AddCharacter(toy, behavior: null);
        }
        if (stage.CharacterCtrl is not { } character) return;
        DGridViewer.DrawOverCells(character.GameObject);
        character.Model.Get<BoxCollider>()?.Enabled = false;
        character.TeleportTo(node);
    }

    private void Hover(DNode node)
    {
        _mainButtonPanel.WriteCoord(node.X, node.Y);
        if (!Input.IsHeld(Key.Control)) return;
        if (Input.IsPressed(Key.T)) Stage!.SetStartNode(CurEditLevel, node);
        if (!Input.IsPressed(Key.E)) return;
        if (Stage!.IsCandidateNode(CurEditLevel, node)) Stage.RemoveCandidateNode(CurEditLevel, node);
        else Stage.SetCandidateNode(CurEditLevel, node);
    }

    protected override void OnLateFrame()
    {
        if (Stage == null || GridViewer == null) return;
        GridViewer.MarkCandidates(Stage);
        GridViewer.ChangeSubVisualNodeColor(Stage.StartNode, StartColor);   // last: in most homes it is a candidate too
    }

    /// <summary>Adds or removes that many columns and rows. Marks keep their coordinates; those outside the grid are dropped.</summary>
    public void ExtendGrid(int delta)
    {
        if (Stage == null) return;
        // Taken before the grid changes, since marks are restored by column and row: one at (3, 2)
        // returns to (3, 2).
        var plan = ExportCurrentStageData();
        Stage.Grid.Extend(delta);
        Stage.MarkNodes(plan);
        AlignEnvObjects();
        ShowEditLevel();
    }
}
