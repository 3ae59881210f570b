using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// The plan of a home, as its stage text holds it. The names are the keys there. What has a level holds from that step on.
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
    /// <summary>Where the toy begins; each holds for its own step only.</summary>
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

/// <summary>Where the toy may stroll to; it holds for its own step only.</summary>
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

/// <summary>Dresses a slot of the land in a region of an atlas, in the shape of what another slot shows.</summary>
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
