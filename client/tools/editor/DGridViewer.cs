using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// Draws the grid of a home over its land and under its things. Two copies of the main camera do that, so that either can be
/// switched off. Marks last one frame: set them in <c>OnLateFrame</c>.
/// </summary>
public sealed class DGridViewer : Component
{
    private const string CellLayerName = "Ignore Raycast", ObjectLayerName = "SPINE_TEXTURE";
    private const float CellFill = 0.85f, RestingAlpha = 0.1f;
    private static readonly Color Blocked = new(1, 0, 0), UnderPointer = new(1, 0.9215686f, 0.0156863f, 0.6f), Candidate = new(1, 0, 1);

    private readonly Dictionary<DNode, GridCell> _visualCellMap = [];
    private GridCell _cellTemplate = null!;
    private DGrid _grid = null!;
    private Camera? _mainCam;
    private Camera _gridCam = null!, _envObjectCam = null!;

    static DGridViewer() => Layers.Define(CellLayerName, ObjectLayerName);

    /// <summary>The parent of all cells.</summary>
    public Transform Holder { get; private set; } = null!;

    private static uint OwnLayers => Layers.Mask(CellLayerName, ObjectLayerName);

    public static DGridViewer Create(Transform parent) => new GameObject("gridViewer", parent).Add<DGridViewer>();

    public static void DrawOverCells(GameObject thing) => DGameObjectUtil.SetLayerRecursively(thing, Layers.Index(ObjectLayerName));

    /// <param name="mainCam">Its whole object is copied, so that should carry nothing but the camera.</param>
    public void Initialize(DGrid grid, Camera mainCam)
    {
        (_grid, _mainCam) = (grid, mainCam);
        _cellTemplate = Resources.Load<GameObject>("Prefabs/Etc/cell")!.Get<GridCell>()!;
        Holder = new GameObject("holder", Transform).Transform;
        _gridCam = CopyCamera(mainCam, "gridCamera", CellLayerName);
        _envObjectCam = CopyCamera(_gridCam, "envObjectCam", ObjectLayerName);
        UpdateCells();
        OnEnabled();
    }

    private Camera CopyCamera(Camera below, string name, string layer)
    {
        var copy = below.Instantiate(Transform);
        (copy.GameObject.Name, copy.GameObject.Tag) = (name, "");
        (copy.Mask, copy.Depth, copy.Background) = (Layers.Mask(layer), below.Depth + 1, Color.Clear);
        return copy;
    }

    // While the viewer is hidden its cameras are too, and the main camera draws the things.
    protected override void OnEnabled() => _mainCam?.Mask &= ~OwnLayers;
    protected override void OnDisabled() => _mainCam?.Mask |= OwnLayers;

    public void ChangeSubVisualNodeColor(DNode node, Color color) => _visualCellMap.GetValueOrDefault(node)?.Sub.Color = color;

    /// <summary>Marks where the toy may walk at the current step.</summary>
    public void MarkCandidates(DDioramaStage stage) =>
        stage.GetCandidateNodes()?.ForEach(node => ChangeSubVisualNodeColor(node, Candidate));

    protected override void OnFrame()
    {
        if (_mainCam == null) return;
        UpdateCells();
        if (Pointer.IsOnInterface(Input.Pointer)) return;
        if (Input.IsPressed(Key.G)) _gridCam.Enabled = !_gridCam.Enabled;
        if (Input.IsPressed(Key.H)) _envObjectCam.Enabled = !_envObjectCam.Enabled;
        ChangeSubVisualNodeColor(_grid.GetClosestNodeByWorldPosition(_mainCam.ScreenToWorld(Input.Pointer).AsVector2()), UnderPointer);
    }

    protected override void OnLateFrame()
    {
        if (_mainCam == null) return;
        _gridCam.Transform.Position = _envObjectCam.Transform.Position = _mainCam.Transform.Position;
        _gridCam.Size = _envObjectCam.Size = _mainCam.Size;
    }

    private void UpdateCells()
    {
        if (!_visualCellMap.ContainsKey(_grid.GetNodes()[0])) BuildCells();   // a resized grid has only new nodes
        foreach (var (node, cell) in _visualCellMap)
        {
            cell.Transform.LocalPosition = new Vector3(_grid.GetWorldPosition(node), -1);
            cell.Transform.LocalScale = new Vector3(_grid.CellSize * CellFill, 1);
            cell.Main.Color = node.IsWalkable ? Color.White : Blocked;
            cell.Sub.Color = cell.Main.Color.WithAlpha(RestingAlpha);
        }
    }

    private void BuildCells()
    {
        foreach (var cell in _visualCellMap.Values) cell.GameObject.DestroyNow();
        _visualCellMap.Clear();
        foreach (var node in _grid.GetNodes())
        {
            var cell = _visualCellMap[node] = _cellTemplate.Instantiate(Holder);
            cell.GameObject.Name = $"{node.X}/{node.Y}";
        }
        DGameObjectUtil.SetLayerRecursively(GameObject, Layers.Index(CellLayerName));
    }

    // Agreed names that nothing uses at present.
    public void ChangeMainVisualNodeColor(DNode node, Color color) => _visualCellMap.GetValueOrDefault(node)?.Main.Color = color;
}
