using System.Numerics;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// A toy's home: the land with its grid, the things that stand on it, and perhaps the toy. The land's foot is at its origin.
/// This file applies its steps; building, touch and animation are in the other files of this class.
/// </summary>
[FrameOrder(-75)]   // after the land's pose, before everything that follows the grid
public sealed partial class DDioramaStage : Component
{
    public const int StartStepIndex = 1, MaxStep = 12;
    public const string LandTopName = "LandTop", LandScaleAffectBoneName = "LandBottom";
    /// <summary>The toy's scale on a land of grade N1.</summary>
    public const float CharacterScale = 0.22f;
    internal const string IdleAnimation = "idle_0", InteractionAnimation = "inter_0";

    /// <summary>The land's scale for each grade.</summary>
    public static readonly IReadOnlyDictionary<string, float> GradeTag =
        new Dictionary<string, float> { ["S"] = 1, ["N1"] = 0.84f, ["N2"] = 0.6f };

    private Rect _bounds;
    private Slot _slotForGrid = null!;
    private MeshAttachment _attachmentForGrid = null!;

    public DGrid Grid { get; set; } = null!;
    /// <summary>Null for a stage that was made directly from a plan.</summary>
    public DDioramaDataDescriptor? DescriptData { get; set; }
    public DioramaStageData Data { get; set; }
    public DDioramaSpineObject LandObject { get; set; } = null!;
    public DDioramaCharacterController? CharacterCtrl { get; set; }
    public List<DDioramaEnvObject> EnvObjects { get; set; } = [];
    public Dictionary<string, List<DDioramaEnvObject>> TaggedEnvObjects { get; set; } = [];
    public string StageName { get; set; } = "";
    public int CurrentStep { get; set; }
    public DNode StartNode { get; set; } = null!;
    public Dictionary<int, DNode> StartNodes { get; set; } = [];
    public Dictionary<int, List<DNode>> CandidateNodes { get; set; } = [];
    public Dictionary<int, Dictionary<DNode, bool>> WalkableNodeDatas { get; set; } = [];
    public BoxCollider? Collider { get; set; }
    public float AppliedLandScale { get; set; } = 1;

    public static DGameData GameData => DDataManager.Instance.GameData;

    public void SetDescriptData(DDioramaDataDescriptor descriptor) => DescriptData = descriptor;

    /// <summary>Shows the home as it is at that step, and puts the toy at the step's start.</summary>
    public void SetStep(int step, bool startEnvObjectAnimation, bool activeCollider)
    {
        if (startEnvObjectAnimation) LandObject.SetAnimation(IdleAnimation, true);
        Grid.SetNodesDefaultValue();
        foreach (var (_, flags) in WalkableNodeDatas.Where(level => level.Key <= step).OrderBy(level => level.Key))
            foreach (var (node, walkable) in flags) Grid.SetWalkableFlag(node, 0, walkable);
        foreach (var thing in EnvObjects)
        {
            // An effect of a higher step must not be shown again by its event.
            (thing as DDioramaEffectEnvObject)?.OnDesctory();
            thing.GameObject.SetActive(thing.Level <= step);
            if (thing.Level > step) continue;
            thing.SetStep(step, startEnvObjectAnimation);
            thing.SetActiveBounds(activeCollider);
        }
        CurrentStep = step;
        if (activeCollider)
        {
            Collider ??= GameObject.Add<BoxCollider>();
            (Collider.Size, Collider.Offset) = (_bounds.Size, _bounds.Center);
        }
        Collider?.Enabled = activeCollider;
        StartNode = NodeOrCorner(GetStartNodeIndex(step));
        SyncAnimations(0);

        CharacterCtrl?.SetEnableBehaviorTree(false);
        CharacterCtrl?.TeleportTo(StartNode);
        CharacterCtrl?.SetEnableBehaviorTree(true);
    }

    public static float GetGradeScaleRate(string? gradeTag) => GradeTag.GetValueOrDefault(gradeTag ?? "", 1);

    /// <summary>The cells take the usual size for that grade, whatever the plan says.</summary>
    public void SetGrade(string? gradeTag)
    {
        SetLandScale(GetGradeScaleRate(gradeTag));
        if (Grid == null) return;
        var (topLeft, bottomRight) = GridCorners();
        Grid.RefreshGridRegion(topLeft, bottomRight);
        Grid.SetCellSize(DGrid.DefaultCellSize * AppliedLandScale);
    }

    public void SetLandScale(float scale)
    {
        var bone = LandObject.FindBone(LandScaleAffectBoneName)!;
        bone.ScaleX = bone.ScaleY = AppliedLandScale = scale;
        LandObject.SkeletonRenderer!.Refresh();
    }

    /// <summary>Destroys the previous toy, if any.</summary>
    public void SetCharacterCtrl(DDioramaCharacterController controller, float scale)
    {
        if (CharacterCtrl != controller) CharacterCtrl.Alive()?.GameObject.DestroyNow();
        CharacterCtrl = controller;
        controller.Transform.SetParent(Transform, keepWorld: false);
        controller.Transform.LocalPosition = Vector3.Zero;
        controller.CharacterTransform.LocalScale = new Vector3(scale, scale, 1);
        controller.PauseUpdate = PauseUpdate;
        controller.Analyze();
    }

    /// <summary>Lists the objects below the stage again, with their tags and bounds.</summary>
    public void CollectEnvObjects(bool includeInactive)
    {
        EnvObjects = GetAllBelow<DDioramaEnvObject>(includeInactive);
        TaggedEnvObjects = EnvObjects.Where(thing => thing.Tag != "").GroupBy(thing => thing.Tag)
            .ToDictionary(things => things.Key, things => things.ToList());
        GrowBounds(LandObject);
        foreach (var thing in EnvObjects.OfType<DDioramaSpineEnvObject>())
        {
            GrowBounds(thing.Model);
            thing.AnalyzeActiveSlot();
        }
    }

    private void GrowBounds(DSpineObject model)
    {
        var (own, scale) = (model.SkeletonRenderer!.LocalBounds, model.Transform.LocalScale.AsVector2());
        _bounds = _bounds.Including(Rect.Around(model.Transform.LocalPosition.AsVector2() + own.Center * scale, own.Size * scale));
    }

    public DDioramaEnvObject? FindObjectByTag(string tag) => TaggedEnvObjects.GetValueOrDefault(tag)?.FirstOrDefault();

    public void AttachObjectTo(DNode node, DDioramaEnvObject envObject, bool attachGridFollower) =>
        envObject.AttachTo(node, attachGridFollower);

    public void SetWalkable(int level, DNode node, bool flag)
    {
        WalkableNodeDatas.TryAdd(level, []);
        WalkableNodeDatas[level][node] = node.IsWalkable = flag;
    }

    public void SetStartNode(int step, DNode node) => StartNodes[step] = StartNode = node;
    public NodeIndex GetStartNodeIndex(int level) => StartNodes.TryGetValue(level, out var node) ? new(node.X, node.Y) : default;

    /// <summary>The toy's walk targets at the current step; null if the plan has none.</summary>
    public List<DNode>? GetCandidateNodes() => CandidateNodes.GetValueOrDefault(CurrentStep);
    public bool IsCandidateNode(int step, DNode node) => CandidateNodes.GetValueOrDefault(step)?.Contains(node) ?? false;
    public void RemoveCandidateNode(int step, DNode node) => CandidateNodes.GetValueOrDefault(step)?.Remove(node);

    public void SetCandidateNode(int step, DNode node)
    {
        CandidateNodes.TryAdd(step, []);
        CandidateNodes[step].Add(node);
    }

    /// <summary>The node nearest to a bone of the land.</summary>
    public DNode? GetNodeByBone(Bone? bone) => bone == null ? null : Grid.GetClosestNodeByWorldPosition(bone.World.Translation);

    private DNode NodeOrCorner(NodeIndex index) => Grid.FindNode(index) ?? Grid.GetNodes()[0];

    /// <summary>Writes the points of the land's top mesh, as that slot's bone places them, into the buffer.</summary>
    public void GetDioramaLandVertices(Slot slot, Span<Vector2> buffer)
    {
        var points = _attachmentForGrid.Points;
        if (buffer.Length < points.Length)
            throw new ArgumentException($"Vector2 buffer too small. {_attachmentForGrid.Name} requires an array of size "
                + $"{points.Length * 2}. Use the attachment's .WorldVerticesLength to get the correct size.", nameof(buffer));
        for (int i = 0; i < points.Length; i++) buffer[i] = Vector2.Transform(points[i], slot.Bone.World);
    }

    private (Vector2 TopLeft, Vector2 BottomRight) GridCorners()
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        GetDioramaLandVertices(_slotForGrid, corners);
        return (corners[2], corners[0]);
    }

    // Agreed names that nothing uses at present.
    public DNode? GetNodeByBone(string boneName) => GetNodeByBone(LandObject.FindBone(boneName));
}
