/*
 * Carries the current character on a pooled car from the start spot to the end spot in
 * ToyMachineChangeTime seconds. PutOnDustySlot begins a turn by placing a car and setting the
 * turn's clock back to zero. OnFrame then moves the cars, rolls the rail's texture and compares
 * that same clock with the change time to bring in and take away the notice of the next character.
 * Init has to run first, because OnFrame does nothing until the garage exists. The belt doesn't
 * change the turn itself, it shows the time passing.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Shows the toy machine's remaining time: the current character rides along the belt and reaches the end when the next one, announced
/// in advance, takes over.
/// </summary>
public sealed class DInGameConveyorBelt : Component, IInGameUIComponent, IInGameTimer
{
    private const string NoticeComes = "in_next_appear", NoticeLeaves = "in_next_disappear";

    /// <summary>The rail's speed while the waiting toys ride off, and its current speed.</summary>
    public float StartBlinkCycleFactor = 0.1f, BlinkCycleFactor = 0.05f;
    /// <summary>Seconds before a change at which the notice appears and disappears.</summary>
    public float NextNotiTime = 4, NextNotiDisappearTime = 1;
    [Wired]
    private RectTransform _waitSpotContainer = null!, _notiFrameHolder = null!, _defaultNotiFrame = null!,
        _feverNotiFrame = null!, _startSpot = null!, _endSpot = null!;
    [Wired] private Image _notiFace = null!;
    [Wired] private DRailUVAnimUI _rail = null!;
    [Wired] private Texture _normalBeltTexture = null!, _feverBeltTexture = null!;
    [Wired] private GameObject[] _spotShadows = [];

    /// <summary>
    /// A car past the return point stays in both lists until the next UpdateSlotPosition sends it
    /// back to the garage.
    /// </summary>
    private readonly List<DCharacterSlotRide> _conveyerRideList = [], _returnList = [];
    private DInGameController _inGameController = null!;
    private DObjectPool<DCharacterSlotRide> _garage = null!;
    private Animator _notiFrameAnim = null!;
    private IDisposable? _feverSubscription;
    private Vector3 _distance, _velocity;
    private float _garageReturnPos, _rollingOffset, _newDustyElapsedTime;
    /// <summary>
    /// Set when the notice starts to leave, so that CheckNotice rests until the next character gets
    /// on.
    /// </summary>
    private bool _notiLock;

    public RectTransform WaitSpotContainer => _waitSpotContainer;
    public float OriginalCycleFactor { get; private set; }
    /// <summary>Seconds for each unit of the belt's length.</summary>
    public float BlinkCycleConsiderLifeTime { get; private set; }
    /// <summary>Stops the rail and the cars.</summary>
    public bool IsPause { get; set; }
    /// <summary>Stops only the rail.</summary>
    public bool IsPauseBelt { get; set; }

    private static float ToyMachineChangeTime => InGameData.ToyMachineChangeTime;

    public void Init(DInGameController controller)
    {
        _inGameController = controller;
        controller.AddTimer(this);
        // The stream doesn't replay, so a skin emitted before this subscription isn't seen here.
        _feverSubscription = controller.InGameUI!.FeverUI.OnFeverObserverble.Subscribe(ShowFever);
        _notiFrameAnim = _notiFrameHolder.GameObject.Get<Animator>()!;
        // Fills _distance, which the return point below is computed from.
        UpdateVelocity();
        _garage = new(AssetManager.CharacterSlotRide!, Transform);
        IsPauseBelt = true;
        // Cars ride half a length past the end spot before they go back. With the start at X 0 and
        // the end at X 4, that is X 6.
        _garageReturnPos = _startSpot.Position.X + 1.5f * _distance.X;
        OriginalCycleFactor = BlinkCycleFactor;
    }

    private void ShowFever(bool isFever)
    {
        _defaultNotiFrame.GameObject.SetActive(!isFever);
        _feverNotiFrame.GameObject.SetActive(isFever);
        _rail.ChangeRailTexture(isFever ? _feverBeltTexture : _normalBeltTexture);
    }

    /// <summary>
    /// For spots 4 units apart and a change time of 10 seconds, the speed is 0.4 units a second and
    /// BlinkCycleConsiderLifeTime is 2.5. The velocity keeps just the X part, so cars hold their
    /// height even if the spots differ in Y.
    /// </summary>
    private void UpdateVelocity()
    {
        _distance = _endSpot.Position - _startSpot.Position;
        float speed = _distance.Length() / ToyMachineChangeTime;
        BlinkCycleConsiderLifeTime = 1 / speed;
        _velocity = new Vector3(_distance.X / ToyMachineChangeTime, 0, 0);
    }

    public void Pause() => IsPause = true;
    public void Resume() => IsPause = false;

    /// <summary>Puts the character whose turn it is on the belt.</summary>
    public void PutOnDustySlot(DCharacterSlot slot)
    {
        var car = _garage.Rent();
        car.Transform.SetParent(Transform, keepWorld: false);
        car.Transform.LocalScale = Vector3.One;
        // Must come before Ride, which plays the appearance effect at the rider's position. A
        // reused car may also still stand where its last trip ended.
        car.Transform.Position = _startSpot.Position;
        car.Ride(slot);
        slot.GameObject.SetActive(true);
        _conveyerRideList.Add(car);
        _newDustyElapsedTime = 0;
        _notiLock = false;
    }

    public void ShowSpotsShadows(bool active)
    {
        foreach (var shadow in _spotShadows) shadow.SetActive(active);
    }

    protected override void OnFrame()
    {
        if (_garage == null) return;
        if (!IsPause)
        {
            if (_conveyerRideList.Count > 0) UpdateSlotPosition();
            if (!IsPauseBelt) RollBelt();
        }
        if (!_notiLock) CheckNotice();
    }

    private void UpdateSlotPosition()
    {
        // Cars are taken out here and not in the loop below, because changing a list while foreach
        // walks it throws.
        foreach (var car in _returnList)
        {
            // Comes before Return, so that a rider still sitting on this car is hidden before the
            // car can be rented again.
            car.Dispose();
            _garage.Return(car);
            _conveyerRideList.Remove(car);
        }
        _returnList.Clear();
        // Counts only while a car is on the belt and the belt isn't paused, so a pause also delays
        // the notice.
        _newDustyElapsedTime += Clock.Delta;
        foreach (var car in _conveyerRideList)
        {
            car.Transform.Position += _velocity * Clock.Delta;
            if (car.Transform.Position.X >= _garageReturnPos) _returnList.Add(car);
        }
    }

    private void RollBelt()
    {
        // Measured again on each roll, so a moved spot or a new change time also reaches the cars'
        // velocity.
        UpdateVelocity();
        _rollingOffset += Clock.Delta * BlinkCycleConsiderLifeTime * BlinkCycleFactor;
        // Keeps the offset between 0 and 1. At 2.5 seconds per unit and a factor of 0.05 it grows
        // by 0.125 a second and starts over after about 8 seconds.
        if (_rollingOffset > 1) _rollingOffset = 0;
        _rail.UpdateRailOffset(-_rollingOffset);
    }

    private void CheckNotice()
    {
        bool appears = _notiFrameAnim.IsIn(NoticeComes), disappears = _notiFrameAnim.IsIn(NoticeLeaves);
        // With a change time of 10 seconds and the default lead times, the notice comes at 6
        // seconds and leaves at 9. The state checks keep a clip that is already playing from being
        // restarted on the next frame.
        if (!appears && !disappears && _newDustyElapsedTime >= ToyMachineChangeTime - NextNotiTime) ShowNextNoti();
        else if (!disappears && _newDustyElapsedTime >= ToyMachineChangeTime - NextNotiDisappearTime)
        {
            StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_notiFrameAnim, NoticeLeaves, resetLocalPosition: true));
            _notiLock = true;
        }
    }

    private void ShowNextNoti()
    {
        _notiFrameAnim.Play(NoticeComes);
        // Without a descriptor the previous face stays, but the sound and the effect still play.
        if (_inGameController.GameManager.GetNextDustySlot().CharacterDescriptor is { } next)
            DSpriteUtil.SetFaceThumbnail(_notiFace, next, Enum_Direction.Right);
        DSoundPlayer.PlaySound("SFX_Ingame_NextNotice");
        _inGameController.BoardManager.CurrentDusty.Alive()?.EmitEffectWithBlockColor(DEffectSymbolsInGameCommon.DustyReplace);
    }

    protected override void OnDestroyed() => _feverSubscription?.Dispose();
}
