using R3;
using Vorna.Engine;

namespace Vorna;

// Tasks that play animations: the "Set" tasks finish at once, the "Do" tasks wait for the end.

public sealed class DASetSpineAnimation : DioramaTask
{
    [Wired] private SharedGameObject _target = new();
    public string AnimationName = "";
    public bool Loop, ClearTrack;
    public int TrackIndex;

    protected override bool Begin()
    {
        if (DBehaviorUtil.ConvertToSpineObject(_target) is not { } model || AnimationName == "")
            return false;
        if (ClearTrack) model.ClearTrack(TrackIndex);
        return model.SetAnimation(AnimationName, Loop, TrackIndex) != null;
    }
}

public sealed class DADoSpineAnimation : WaitingDioramaTask
{
    [Wired] private SharedGameObject _target = new();
    public string AnimationName = "";
    public int TrackIndex, Count = 1;
    /// <summary>Facing right, it plays the variant whose name ends in "R", if there is one.</summary>
    public bool SyncDirection;
    public bool ClearTrack, ReturnToIdle = true;

    private DSpineObject? _model;
    private TrackEntry? _last;

    private bool StillPlays => _last != null && _model!.SpineAnimationState!.Current(TrackIndex)?.Animation == _last.Animation;

    protected override bool Begin()
    {
        _model = DBehaviorUtil.ConvertToSpineObject(_target);
        if (_model == null || !_model.HasAnimation(AnimationName)) return false;
        bool isMirrored = SyncDirection && _model.Skeleton!.FlipX && _model.HasAnimation(AnimationName + "R");
        string name = isMirrored ? AnimationName + "R" : AnimationName;
        if (ClearTrack) _model.ClearTrack(TrackIndex);
        _last = _model.SetAnimation(name, false, TrackIndex);
        for (int i = 1; i < Count; i++) _last = _model.AddAnimation(name, false, TrackIndex);
        _last?.Completed += OnCompleted;
        return _last != null;
    }

    protected override bool IsDone() => base.IsDone() || !StillPlays;

    /// <summary>Also runs on an abort, so that a balloon does not fly on without its toy.</summary>
    protected override void OnEnd()
    {
        if (ReturnToIdle && StillPlays) _model!.SetAnimation(DDioramaStage.IdleAnimation, true, TrackIndex);
        _last?.Completed -= OnCompleted;
        _last = null;
    }

    private void OnCompleted(TrackEntry entry) => Complete();
}

/// <summary>Plays an animation on the land and all objects, in sync.</summary>
public sealed class DASetDioramaAnimation : DioramaTask
{
    public string AnimationName = "";
    public bool Loop, AffectAll = true;
    public int TrackIndex;

    protected override bool Begin()
    {
        Owner.Stage.SetAnimation(AnimationName, Loop, TrackIndex, AffectAll);
        Owner.Stage.SyncAnimations(0);
        return true;
    }
}

/// <summary>Plays an animation on the land and all objects, and waits for one cycle of the land's.</summary>
public sealed class DADoDioramaAnimation : WaitingDioramaTask
{
    public string AnimationName = "";
    public bool Loop, AffectAll = true;
    public int TrackIndex;

    private TrackEntry? _landEntry;

    protected override bool Begin()
    {
        _landEntry = Owner.Stage.SetAnimation(AnimationName, Loop, TrackIndex, AffectAll);
        Owner.Stage.SyncAnimations(0);
        _landEntry?.Completed += _ => Complete();
        return _landEntry != null;
    }

    protected override void OnEnd()
    {
        if (_landEntry != null) Owner.Stage.SetAnimation(DDioramaStage.IdleAnimation, true, TrackIndex, true);
    }
}

public sealed class DAWaitSpineAnimationEvent : WaitingDioramaTask
{
    [Wired] private SharedGameObject _sharedTargetObject = new();
    [Wired] private string _eventName = "";

    private IDisposable? _listening;

    protected override bool Begin()
    {
        _listening = DBehaviorUtil.ConvertToSpineObject(_sharedTargetObject)?.AnimationTrigger?.OnEvent
            .Where(fired => fired.Event.Name == _eventName).Subscribe(_ => Complete());
        return _listening != null;
    }

    protected override void OnEnd() => _listening?.Dispose();
}
