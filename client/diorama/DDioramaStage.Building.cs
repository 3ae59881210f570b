/*
 * Turns a home's table row and JSON plan into a stage. CreateDioramaFromDescriptor finds the row
 * and the parsed plan, and Create makes the land and applies the plan in a fixed order: grade,
 * grid, nodes, objects, land attachments, object lists, and last the step.
 * CreateDioramaWithCharacter adds the toy after that. A failure before the stage exists goes
 * through BuildFailed and gives null; an object that can't be made is logged and left out.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

// Builds a home from its plan. Missing or wrong data logs one error and gives null, or a home without that object.
public sealed partial class DDioramaStage
{
    private const string LandSkeleton = "Default_medium_SkeletonData", LandFilterName = "LandFilter";
    /// <summary>
    /// Inclusive for each side: 30 by 30 passes HasSensibleGrid, 30 by 31 fails.
    /// </summary>
    public const int LargestGridSide = 30;

    /// <summary>Caches parsed plans, since a list of rewards builds the same home at each of its steps.</summary>
    private static readonly ConditionalWeakTable<TextAsset, StrongBox<DioramaStageData>> Plans = [];

    /// <summary>Builds the home that the toy's row names, with the toy in it. The two ids are not used.</summary>
    public static DDioramaStage? CreateDiorama(int characterId, int dioramaId, int step,
        DCharacterDescriptor characterDescriptor, DDioramaDescriptorManager dioramaDescriptorManager) =>
        CreateDioramaWithCharacter(characterId, dioramaId, step, characterDescriptor, dioramaDescriptorManager);

    /// <inheritdoc cref="CreateDiorama"/>
    public static DDioramaStage? CreateDioramaWithCharacter(int characterId, int dioramaId, int step,
        DCharacterDescriptor characterDescriptor, DDioramaDescriptorManager dioramaDescriptorManager)
    {
        if (CreateDioramaFromDescriptor(characterDescriptor.DioramaId, step, dioramaDescriptorManager) is not { } stage)
            return null;
        // CreateDioramaFromDescriptor sets DescriptData before it returns a stage, so it can't be
        // null here.
        var home = stage.DescriptData!;
        var behavior = ResourceSystem.GetBehaviorAssetResource(home.ResourceID, home.Behavior);
        if (behavior == null) Log.Error($"{stage.StageName} has no behaviour for its toy");
        // The toy is added even without a behaviour. SetStep has already run, so StartNode and
        // CurrentStep are set when its controller is initialized.
        stage.AddCharacter(characterDescriptor, behavior);
        return stage;
    }

    /// <summary>The home without its toy.</summary>
    public static DDioramaStage? CreateDioramaOnly(int dioramaId, int step, DDioramaDescriptorManager dioramaDescriptorManager) =>
        CreateDioramaFromDescriptor(dioramaId, step, dioramaDescriptorManager);

    public static DDioramaStage? CreateDioramaFromDescriptor(int dioramaId, int step, DDioramaDescriptorManager dioramaDescriptorManager)
    {
        if (dioramaDescriptorManager.DioramaDataDescriptorManager.Find(dioramaId) is not { } home)
            return BuildFailed($"Home {dioramaId}", "the tables lack it");
        if (ResourceSystem.GetDioramaStageInfo(home.ResourceID) is not { } text)
            return BuildFailed(home.DioramaName, "it has no stage text");
        DioramaStageData plan;
        // Homes built from the same text asset share one parsed plan, so its lists must not be
        // changed after parsing. The entry goes when the asset is collected. If parsing throws,
        // nothing is cached and the next call parses again.
        try { plan = Plans.GetValue(text, unread => new(JSON.FromJson<DioramaStageData>(unread.Text))).Value; }
        catch (JsonException error) { return BuildFailed(home.DioramaName, error.Message); }
        var stage = Create(home.DioramaName, plan, true, step);
        // This comes after Create, so DescriptData is still null while the objects are initialized
        // and the first step is applied.
        stage?.SetDescriptData(home);
        return stage;
    }

    /// <summary>
    /// Both sides must lie in 1 to LargestGridSide and both cell sizes must be above zero, which
    /// also rejects NaN.
    /// </summary>
    public static bool HasSensibleGrid(DioramaStageData data) => data.landData is
    {
        gridSize: { X: > 0 and <= LargestGridSide, Y: > 0 and <= LargestGridSide },
        cellSize: { x: > 0, y: > 0 }
    };

    public static DDioramaStage? Create(string dioramaName, DioramaStageData data, bool playStartAnim, int currentLevel)
    {
        // Checked before any object is created, so a bad plan leaves nothing to destroy.
        if (!HasSensibleGrid(data))
            return BuildFailed(dioramaName, "its grid has no sensible size");
        var land = new GameObject(LandSkeleton);
        land.Add<SkeletonRenderer>().Data = DSpineUtil.GetSkeletonDataAssetReNewal(EDAssetBundle.DioramaLandData, LandSkeleton, "");
        // CreateLand has already logged the error and destroyed the land when it gives null.
        if (CreateLand(dioramaName, land) is not { } stage) return null;
        // Initialize must come first, since it makes the grid and the objects. CollectEnvObjects
        // then fills EnvObjects and the bounds, and SetStep needs the grid, that list and those
        // bounds.
        stage.Initialize(data, playStartAnim);
        stage.ReplaceAttachmentByData(data);
        stage.CollectEnvObjects(true);
        stage.SetStep(currentLevel, playStartAnim, true);
        return stage;
    }

    /// <summary>A stage with only that land and no grid yet. A land that can't carry a grid is destroyed.</summary>
    public static DDioramaStage? CreateLand(string stageName, GameObject landObject)
    {
        var land = landObject.Add<DDioramaSpineObject>();
        // GridCorners copies the mesh into a buffer of exactly four points, so a mesh with more
        // would throw there. SetLandScale uses the bone without a null check. Both demands are
        // therefore met here, once for the stage's whole life.
        if (land.Skeleton?.FindSlot(LandTopName) is not { Attachment: MeshAttachment { Points.Length: 4 } mesh } top
            || land.FindBone(LandScaleAffectBoneName) == null)
        {
            // The caller's object is gone after this, so the caller must not use it when the
            // result is null.
            landObject.DestroyNow();
            return BuildFailed(stageName, $"the land needs a mesh {LandTopName} of four points and a bone {LandScaleAffectBoneName}");
        }
        var stage = new GameObject(stageName).Add<DDioramaStage>();
        (stage.StageName, stage.LandObject, stage._slotForGrid, stage._attachmentForGrid) = (stageName, land, top, mesh);
        landObject.Transform.SetParent(stage.Transform, keepWorld: false);
        landObject.Transform.LocalPosition = default;
        return stage;
    }

    /// <summary>
    /// Its result is always null; the stage type lets callers log and leave in one return
    /// statement.
    /// </summary>
    private static DDioramaStage? BuildFailed(string name, string reason)
    {
        Log.Error($"{name} can't be built: {reason}");
        return null;
    }

    /// <summary>Adds a toy. All toys have one size, on any land.</summary>
    public void AddCharacter(DCharacterDescriptor character, TextAsset? behavior)
    {
        if (DSpineUtil.GetCharacterSkeletonDataAsset(character.ResourceId) is not { } skeleton)
        {
            Log.Error($"{StageName} stays empty: there is no skeleton of {character.ResourceId}");
            return;
        }
        var controller = new GameObject("characterCtrl", Transform).Add<DDioramaCharacterController>();
        // The controller gets its model here, before SetCharacterCtrl scales the toy and calls
        // Analyze.
        controller.Initialize(DSpineUtil.CreateSpineObjectBySkeletonAsset(null, skeleton, character.ResourceId), this, behavior);
        SetCharacterCtrl(controller, CharacterScale);
    }

    /// <summary>
    /// The order matters. SetGrade scales the land's bone first, so that the grid is measured on
    /// the scaled land: grade "N2" shrinks it to 0.6. On a new stage Grid is still null then, so
    /// SetGrade leaves the cells alone and the plan's cell size counts. Objects come last because
    /// they are put on nodes.
    /// </summary>
    public void Initialize(DioramaStageData data, bool playStartAnim)
    {
        Data = data;
        SetGrade(data.landData.gradeTag);
        Grid = GenerateGrid(data.landData.gridSize, DDioramaStageData.ConvertVector2DoubleDataToVector2(data.landData.cellSize));
        MarkNodes(data);
        PutEnvObject(data, playStartAnim);
    }

    /// <summary>Reads each step's walkable nodes, start node and walk targets from the plan.</summary>
    public void MarkNodes(DioramaStageData data)
    {
        (WalkableNodeDatas, StartNodes, CandidateNodes) = ([], [], []);
        // Flags are kept per step, and SetStep replays those up to its step in rising order. A
        // node closed at step 1 and opened at step 3 is closed at step 2 and open from 3 on.
        foreach (var entry in data.landData.nodeDatasByLevel)
            if (entry.level >= 0 && Grid.FindNode(entry.nodeIndex) is { } node) SetWalkable(entry.level, node, entry.walkable);
        // If a step is listed twice, the last entry with a known node wins.
        foreach (var entry in data.landData.startNodeIndexes)
            if (Grid.FindNode(entry.nodeIndex) is { } node) StartNodes[entry.level] = node;
        // Indexes outside the grid are dropped, so a listed step may get an empty list, whereas an
        // unlisted step gives null in GetCandidateNodes.
        foreach (var entry in data.specificStepDatas)
            CandidateNodes[entry.level] = [.. entry.candidateNodes.Select(Grid.FindNode).OfType<DNode>()];
    }

    /// <summary>
    /// The corners come from the land's top mesh as its bone places it now, so the land must have
    /// its scale before this call.
    /// </summary>
    public DGrid GenerateGrid(SizeIndex gridSize, System.Numerics.Vector2 cellSize)
    {
        var (topLeft, bottomRight) = GridCorners();
        return DPathFinder.GenerateGrid(topLeft, bottomRight, gridSize, cellSize, LandObject.Transform);
    }

    private void PutEnvObject(DioramaStageData data, bool playStartAnim)
    {
        foreach (var record in data.landBoneAttachedObjDatas.OfType<DioramaEnvCellObjectData>())
        {
            // A missing bone skips the record's children too.
            if (LandObject.FindBone(record.attachedBoneName) is not { } bone)
                Log.Error($"{StageName} lacks object {record.objId}: the land has no bone '{record.attachedBoneName}'");
            else if (ConvertEnvObjDataToEnvObject(record, playStartAnim, false) is { } thing)
            {
                // Objects on a bone move with the land's animation, so they are created without a
                // grid follower; the cell objects below get one.
                thing.AttachToBone(LandObject.SkeletonRenderer!, bone, false, false, false);
                PutChildren(record, thing);
            }
        }
        foreach (var record in data.cellObjDatas.OfType<DioramaEnvCellObjectData>())
            if (ConvertEnvObjDataToEnvObject(record, playStartAnim, true) is { } thing) PutChildren(record, thing);
    }

    /// <summary>
    /// Goes one level deep, as it doesn't call itself for the children.
    /// </summary>
    private void PutChildren(DioramaEnvCellObjectData parentRecord, DDioramaEnvObject parent)
    {
        foreach (var record in parentRecord.childObjDatas.OfType<DioramaEnvObjectData>())
        {
            // A child follows the grid only if its record names no bone. Its start animation isn't
            // played, whatever the parent's does.
            if (ConvertEnvObjDataToEnvObject(record, false, record.attachedBoneName == "") is not { } child)
                continue;
            child.Parent = parent;
            // If the parent is an effect or lacks the bone, the child stays at the node where it
            // was put, still with its Parent set.
            if (parent is DDioramaSpineEnvObject carrier && carrier.Model.FindBone(record.attachedBoneName) is { } bone)
                child.AttachToBone(carrier.SkeletonAnimation, bone, false, false, false);
        }
    }

    /// <summary>Creates the record's object and puts it on its node; null if it doesn't exist.</summary>
    public DDioramaEnvObject? ConvertEnvObjDataToEnvObject(DioramaEnvObjectData record, bool playStartAnim, bool attachGridFollower)
    {
        var tables = GameData.DioramaDescriptorManager;
        // NONE is looked up as an ordinary object. Any other type has no table here, so it ends in
        // the error below.
        var row = record.objType switch
        {
            EnvObjectType.EFFECT => tables.DioramaEffectObjectDescriptorManager.Find(record.objId),
            EnvObjectType.OBJ or EnvObjectType.NONE => tables.DioramaSpineObjectDescriptorManager.Find(record.objId),
            _ => null,
        };
        if (row == null || (record.objType == EnvObjectType.EFFECT ? MakeEffect(row) : MakeThing(row)) is not { } made)
        {
            Log.Error($"{StageName} lacks object {record.objId}: it has no row or no {record.objType} asset");
            return null;
        }
        made.Initialize(this, row, playStartAnim);
        made.Property = record.property;
        made.ApplyProperty();
        // An index outside the grid puts the object on the grid's first node instead of dropping
        // it.
        made.AttachTo(NodeOrCorner(record.nodeIndex), attachGridFollower);
        return made;
    }

    private static DDioramaEnvObject? MakeEffect(DDioramaObjectDescriptor row)
    {
        // Works on a copy, so the name and the added component don't touch the loaded effect. A
        // missing effect passes through as null.
        var effect = ResourceSystem.GetDioramaEffect(row.ResourceID, row.Series)?.GameObject.Instantiate();
        effect?.Name = row.ResourceID;
        return effect?.Add<DDioramaEffectEnvObject>();
    }

    private static DDioramaEnvObject? MakeThing(DDioramaObjectDescriptor row)
    {
        var skeleton = DSpineUtil.GetSkeletonDataAssetReNewal(EDAssetBundle.DioramaEnvobjAsset, row.ResourceID, row.DioramaResourceID);
        // Leaves before a game object is made, so a missing skeleton leaves no empty object
        // behind.
        if (skeleton == null) return null;
        return DSpineUtil.CreateSpineObjectBySkeletonAsset(null, skeleton, row.ResourceID).GameObject.Add<DDioramaSpineEnvObject>();
    }

    public void ReplaceAttachmentByData(DioramaStageData data)
    {
        foreach (var entry in data.replaceSlotColors)
        {
            // The land filter's slot is set to white whatever colour the plan gives; other slots
            // take the plan's colour.
            var color = entry.slotName == LandFilterName ? Color.White : DDioramaStageData.ConvertColorDataToColor(entry.color);
            ReplaceSlotColor(entry.slotName, color);
        }
        foreach (var entry in data.replaceAttachmets)
            ReplaceAttachment(entry.orgAttachmentSlotName, entry.targetSlotName, entry.atlasAssetName, entry.regionName);
    }

    public void ReplaceSlotColor(string slotName, Color color) => LandObject.ChangeSlotColor(slotName, color);

    public void ReplaceAttachment(string orgAttachmentSlotName, string targetSlotName, string atlasAssetName, string regionName)
    {
        var atlas = ResourceSystem.GetSpineAtlasResource(EDAssetBundle.DioramaLandFilter, atlasAssetName);
        // A missing atlas is passed on as a null region, without an error logged here.
        LandObject.ReplaceAttachment(orgAttachmentSlotName, targetSlotName, atlas?.Get(regionName));
    }
}
