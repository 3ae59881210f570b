using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// The plan of a home, as stored in its stage file; the field names are the JSON keys. An entry with a level applies from that step on.
/// </summary>
public struct DioramaStageData()
{
    public DioramaLandData landData = new();
    public List<ReplaceSlotColorData> replaceSlotColors = [];
    public List<ReplaceAttachmentData> replaceAttachmets = [];
    public List<DioramaEnvCellObjectData> cellObjDatas = [];
    public List<DioramaEnvCellObjectData> landBoneAttachedObjDatas = [];
    public List<DioramaSpecificStepData> specificStepDatas = [];
    /// <summary>Only the editor reads it.</summary>
    public NodeIndex startNodeIndex;
}

public struct DioramaLandData()
{
    /// <summary>Only the editor reads it: all homes stand on the one land.</summary>
    public string landName = "";
    public SizeIndex gridSize;
    public Vector2DoubleData cellSize;
    public string gradeTag = "";
    public List<NodeData> nodeDatasByLevel = [];
    /// <summary>The toy's start nodes; each applies to its own step only.</summary>
    public List<NodeIndexByLevelData> startNodeIndexes = [];
}

public struct NodeData
{
    public int level;
    public NodeIndex nodeIndex;
    public bool walkable;
}

public struct NodeIndexByLevelData
{
    public int level;
    public NodeIndex nodeIndex;
}

/// <summary>The toy's walk targets for one step.</summary>
public struct DioramaSpecificStepData()
{
    public int level;
    public List<NodeIndex> candidateNodes = [];
}

public struct ReplaceSlotColorData()
{
    public string slotName = "";
    public ColorData color;
}

/// <summary>Replaces a land slot's picture with an atlas region, using the shape of another slot's attachment.</summary>
public struct ReplaceAttachmentData()
{
    public string orgAttachmentSlotName = "", targetSlotName = "", atlasAssetName = "", regionName = "";
}

public struct Vector2DoubleData
{
    public double x, y;
}

public struct ColorData
{
    public byte r, g, b, a;
}
