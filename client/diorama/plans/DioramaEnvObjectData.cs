using VORNA.PathFinding;

namespace Vorna;

public enum EnvObjectType { NONE, OBJ, EFFECT }

/// <summary>A thing or an effect in the plan of a home.</summary>
public class DioramaEnvObjectData()
{
    /// <summary>A row of the table of its type.</summary>
    public int objId;
    public EnvObjectType objType;
    /// <summary>The bone of the land or of its parent that it follows; empty when it stands on its node.</summary>
    public string attachedBoneName = "";
    public DioramaEnvObjectProperty property = new();
    public NodeIndex nodeIndex;

    /// <summary>Copies the object and its position, but not its bone. Both share one property object.</summary>
    public DioramaEnvObjectData(DioramaEnvObjectData other) : this() =>
        (objId, objType, nodeIndex, property) = (other.objId, other.objType, other.nodeIndex, other.property);
}

/// <summary>A top-level object of the plan.</summary>
public sealed class DioramaEnvCellObjectData : DioramaEnvObjectData
{
    public List<DioramaAttachedBoneObjectData> childObjDatas = [];

    public DioramaEnvCellObjectData() { }
    public DioramaEnvCellObjectData(DioramaEnvObjectData other) : base(other) { }
}

/// <summary>An object that is the child of another.</summary>
public sealed class DioramaAttachedBoneObjectData : DioramaEnvObjectData
{
    public DioramaAttachedBoneObjectData() { }
    public DioramaAttachedBoneObjectData(DioramaEnvObjectData other) : base(other) { }
}

public sealed class DioramaEnvObjectProperty
{
    /// <summary>Relative to its node or bone.</summary>
    public Vector2DoubleData Offset;
    public double Scale = 1;
    /// <summary>The name by which behaviour trees find it.</summary>
    public string Tag = "";
    public bool Flip;
    /// <summary>The first step at which it is visible.</summary>
    public int Level;
    /// <summary>Added to its node's sorting order.</summary>
    public int Order;
    /// <summary>Whether its whole picture can be touched, not only its bounding boxes.</summary>
    public bool Interactable;
    /// <summary>An effect on a bone shows at the event "fx_" with this number.</summary>
    public int ExtraIndex;
}
