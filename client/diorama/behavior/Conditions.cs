using Vorna.Engine;

namespace Vorna;

/// <summary>In this frame, and on the ground.</summary>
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

/// <summary>In this frame, wherever the toy is.</summary>
public sealed class DCIsEnvObjectTouched : DioramaTask
{
    public bool ClearAction = true;
    /// <summary>Only the thing with this tag counts; empty for all.</summary>
    public string Tag = "";

    protected override bool Begin()
    {
        if (Owner.LatestTouch != DioramaTouchType.OBJ || (Tag != "" && Owner.LatestTouchedObject?.Tag != Tag)) return false;
        if (ClearAction) Owner.ClearAction();
        return true;
    }
}

/// <summary>The toy's animation has called this name last; that uses the call up.</summary>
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
