using Vorna.Engine;

namespace Vorna;

/// <summary>The toy was touched in this frame, while on the ground.</summary>
public sealed class DCIsCharacterTouched : DioramaTask
{
    public bool ClearAction = true;

    protected override bool Begin()
    {
        if (!Owner.IsGround || Owner.LatestTouch != DioramaTouchType.CHARACTER) return false;
        if (ClearAction) Owner.ClearAction();
        return true;
    }
}

/// <summary>An object was touched in this frame, wherever the toy is.</summary>
public sealed class DCIsEnvObjectTouched : DioramaTask
{
    public bool ClearAction = true;

    protected override bool Begin()
    {
        if (Owner.LatestTouch != DioramaTouchType.OBJ) return false;
        if (ClearAction) Owner.ClearAction();
        return true;
    }
}

/// <summary>The toy's latest animation event has this name. Success consumes the event.</summary>
public sealed class DCIsExistCharacterEvent : DioramaTask
{
    public string EventName = "";

    protected override bool Begin()
    {
        if (EventName == "" || Owner.LatestAnimationEvent != EventName) return false;
        Owner.ConsumeLatestAnimEvent();
        return true;
    }
}

public sealed class DCIsWalkable : DioramaTask
{
    [Wired] private SharedDNode _targetNode = new();

    protected override bool Begin() => _targetNode.Value is { IsWalkable: true };
}
