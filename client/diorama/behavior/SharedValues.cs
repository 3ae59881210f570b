/*
 * Typed variables through which tasks of a behavior tree share objects, nodes, stages and things,
 * with conversions from the plain values.
 */
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

public sealed class SharedGameObject : SharedVariable<GameObject>
{
    /// <summary>
    /// Creates a new variable, even for null, so writing to it does not change any variable that
    /// held the value before.
    /// </summary>
    public static implicit operator SharedGameObject(GameObject? value) => new() { Value = value };
}

public sealed class SharedDNode : SharedVariable<DNode>
{
    public static implicit operator SharedDNode(DNode? value) => new() { Value = value };
}

public sealed class SharedDDioramaStage : SharedVariable<DDioramaStage>
{
    public static implicit operator SharedDDioramaStage(DDioramaStage? value) => new() { Value = value };
}

public sealed class SharedDDioramaEnvObject : SharedVariable<DDioramaEnvObject>
{
    public static implicit operator SharedDDioramaEnvObject(DDioramaEnvObject? value) => new() { Value = value };
}
