/*
 * Builds stage data from the live stage and the plan it was loaded from. Placed objects without a
 * parent are split by whether they hang on a bone, and each carries its followers as child
 * records. ExtendGrid also uses the result, to set the marks again on a changed grid.
 */
using VORNA.PathFinding;

namespace Vorna;

// Turns the stage under edit into stage data. What the designer hasn't changed is written as it was loaded.
public sealed partial class DDioramaStageEditor
{
    /// <summary>Requires a loaded stage.</summary>
    public DioramaStageData ExportCurrentStageData()
    {
        var stage = Stage!;
        var roots = PlacedEnvObjects.FindAll(thing => thing.Parent == null);
        // A step without candidates gets no record. The start node falls back to the loaded one
        // when the current step has none of its own.
        return new()
        {
            landData = ExportLand(stage),
            replaceSlotColors = [.. _replaceSlotColors.Values],
            replaceAttachmets = [.. _replaceAttachments.Values],
            cellObjDatas = [.. roots.Where(thing => thing.TargetBone == null).Select(ExportWithFollowers)],
            landBoneAttachedObjDatas = [.. roots.Where(thing => thing.TargetBone != null).Select(ExportWithFollowers)],
            specificStepDatas =
            [
                .. from level in stage.CandidateNodes
                   where level.Value.Count > 0
                   select new DioramaSpecificStepData { level = level.Key, candidateNodes = [.. level.Value.Select(IndexOf).Distinct()] },
            ],
            startNodeIndex = stage.StartNodes.ContainsKey(stage.CurrentStep) ? IndexOf(stage.StartNode) : _stageData.startNodeIndex,
        };
    }

    private DioramaLandData ExportLand(DDioramaStage stage)
    {
        var land = _stageData.landData;
        // Vector2 holds floats, so writing back an unchanged size could alter the loaded doubles,
        // 0.1 becoming 0.10000000149.
        if (stage.Grid.CellSize != DDioramaStageData.ConvertVector2DoubleDataToVector2(land.cellSize))
            land.cellSize = DDioramaStageData.ConvertVector2ToVector2DoubleData(stage.Grid.CellSize);
        land.gridSize = new(stage.Grid.GridSizeX, stage.Grid.GridSizeY);
        // Flags are kept per level: a node flagged at levels 1 and 3 gives two records.
        land.nodeDatasByLevel =
        [
            .. from level in stage.WalkableNodeDatas
               from flag in level.Value
               select new NodeData { level = level.Key, nodeIndex = IndexOf(flag.Key), walkable = flag.Value },
        ];
        land.startNodeIndexes =
            [.. stage.StartNodes.Select(start => new NodeIndexByLevelData { level = start.Key, nodeIndex = IndexOf(start.Value) })];
        return land;
    }

    private DioramaEnvCellObjectData ExportWithFollowers(DDioramaEnvObject thing)
    {
        var record = Export<DioramaEnvCellObjectData>(thing);
        record.childObjDatas = FollowersOf(thing).ConvertAll(Export<DioramaAttachedBoneObjectData>);
        return record;
    }

    /// <summary>
    /// Fills the fields that both record types share. The kind comes from the object's runtime
    /// class, and an object without a bone gets an empty bone name.
    /// </summary>
    private static T Export<T>(DDioramaEnvObject thing) where T : DioramaEnvObjectData, new() => new()
    {
        objId = thing.Data.Id,
        objType = thing is DDioramaEffectEnvObject ? EnvObjectType.EFFECT : EnvObjectType.OBJ,
        nodeIndex = IndexOf(thing.TargetNode),
        property = thing.Property ?? new(),
        attachedBoneName = thing.TargetBone?.Name ?? "",
    };

    /// <summary>
    /// A missing node gives the default index instead of failing.
    /// </summary>
    private static NodeIndex IndexOf(DNode? node) => node == null ? default : new(node.X, node.Y);
}
