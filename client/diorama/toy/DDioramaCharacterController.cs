using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.PathFinding;

namespace Vorna;

/// <summary>
/// The toy in its home, driven by the tasks of its behaviour tree. The controller stays at the stage's origin and moves the model.
/// Walking, jumping and appearance are in the other files of this class.
/// </summary>
public sealed partial class DDioramaCharacterController : DCharacterController
{
    /// <summary>The bone of a plaything that carries the toy, and the one that holds it before a slide.</summary>
    public const string AttachableBone = "target_ch_0", AttachableHolder = "target_hold_0";

    private readonly CompositeDisposable _compositeDisposable = [];
    private BoneFollower? _boneFollower;
    private bool _pauseUpdate;

    public DDioramaStage Stage { get; private set; } = null!;
    public DGrid Grid => Stage.Grid;
    /// <summary>Where it stands, or the last node that it has reached.</summary>
    public DNode? CurrentNode { get; private set; }
    public DGridFollower GridFollower { get; private set; } = null!;
    public BehaviorTree? BehaviorTree { get; private set; }
    public Transform CharacterTransform => Model.Transform;
    public bool IsGround { get; private set; }
    /// <summary>The plaything.</summary>
    public DSpineObject? AttachableObj { get; set; }

    /// <summary>Reset in every frame.</summary>
    public DioramaTouchType LatestTouch { get; private set; }
    /// <summary>Stays until it is consumed or the next one comes.</summary>
    public string LatestAnimationEvent { get; private set; } = "";

    /// <summary>Pauses the pose, the tree and any movement; all of them resume afterwards.</summary>
    public bool PauseUpdate
    {
        get => _pauseUpdate;
        set
        {
            Model.SkeletonRenderer!.Paused = _pauseUpdate = value;
            BehaviorTree?.Enabled = !value;
            if (value) _flight.Pause();
            else _flight.Resume();
        }
    }

    private Vector2 Position
    {
        get => CharacterTransform.LocalPosition.AsVector2();
        set => CharacterTransform.LocalPosition = new Vector3(value, 0);
    }

    /// <summary>The next frame that isn't paused.</summary>
    private Wait NextFrame => Wait.Until(_isRunning ??= () => !_pauseUpdate);
    private Func<bool>? _isRunning;

    public void Initialize(DSpineObject model, DDioramaStage stage, TextAsset? behavior)
    {
        (Stage, Model) = (stage, model);
        model.Transform.SetParent(Transform, keepWorld: false);
        GridFollower = model.GameObject.GetOrAdd<DGridFollower>();
        Play(DDioramaStage.IdleAnimation);
        model.AttachCollider();
        TeleportTo(stage.StartNode);
        if (behavior != null) LoadBehavior(behavior);
        AttachShadow(stage.DescriptData?.ShadowType ?? eShadowScaleType.NORMAL);
        RegistSubscriber();
    }

    private void LoadBehavior(TextAsset behavior)
    {
        BehaviorTree = GameObject.GetOrAdd<BehaviorTree>();
        BehaviorTree.RestartWhenComplete = true;
        string home = Stage.DescriptData?.ResourceID ?? "";
        string? IncludedText(string name) => ResourceSystem.GetBehaviorAssetResource(home, name)?.Text;
        try { BehaviorTree.Load(behavior.Name, behavior.Text, IncludedText); }
        catch (FormatException error) { Log.Error($"The toy in {Stage.StageName} stands still: {error.Message}"); }
        SetEnableBehaviorTree(true);
    }

    /// <summary>Enabling restarts the tree at the stage's current step. Disabling leaves the toy standing on the ground.</summary>
    public void SetEnableBehaviorTree(bool enable)
    {
        if (BehaviorTree == null) return;
        if (enable)
        {
            BehaviorTree.Start();
            BehaviorTree.SetVariable("DioramaStep", Stage.CurrentStep);
        }
        else if (BehaviorTree.IsRunning)
        {
            BehaviorTree.Stop();
            StopRoutines();
            _addtionalOrder = 0;
            TeleportTo(CurrentNode);
            Play(DDioramaStage.IdleAnimation);
        }
    }

    /// <summary>Finds the plaything.</summary>
    public void Analyze() => AttachableObj = Stage.EnvObjects.OfType<DDioramaSpineEnvObject>()
        .LastOrDefault(thing => thing.Model.FindBone(AttachableBone) != null)?.Model;

    public void SetLatestTouch(DioramaTouchType touch) => LatestTouch = touch;

    public void ConsumeLatestAnimEvent() => LatestAnimationEvent = "";

    private void RegistSubscriber()
    {
        _compositeDisposable.Clear();
        Model.AnimationTrigger?.OnEvent.Subscribe(fired => LatestAnimationEvent = fired.Event.Name).AddTo(_compositeDisposable);
        DEffectSystem.Instance.OnClearPoolAsObservable().Subscribe(_ => _attachedEffectDict.Clear()).AddTo(_compositeDisposable);
    }

    protected override void OnEnabled()
    {
        if (Model == null) return;
        SetEnableBehaviorTree(true);
        RegistSubscriber();
    }

    protected override void OnDisabled()
    {
        SetEnableBehaviorTree(false);
        _compositeDisposable.Clear();
        DetachEffectAll();
    }

    protected override void OnLateFrame()
    {
        SetLatestTouch(DioramaTouchType.NONE);
        if (Model != null) UpdateOrders();
    }

    /// <summary>Does nothing if the toy lacks the animation.</summary>
    private TrackEntry? Play(string animName, bool loop = true) => Model.HasAnimation(animName) ? Model.SetAnimation(animName, loop) : null;
}
