/*
 * Turns taps and drags on a slider into a side, left or right, and passes a change on to the
 * stage. A drag comes in through SnapToSlider, a tap through OnPointerClick and the stored side
 * through InitSideMode; all end in Turn, which keeps the field, slider, label and stage in step.
 * The choice is stored only when Save is called.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The switch for the side of the skill button; it can be dragged or tapped.</summary>
public sealed class DInGameOptionPopupSideMode : Component
{
    [Wired] private Label _modeText = null!, _directionText = null!;
    [Wired] private Slider _slider = null!;
    [Wired] private PointerListener _eventTrigger = null!;

    private DInGameController? _inGameController;
    private Enum_Direction _direction = Enum_Direction.Left;
    private bool _isDrag, _isPointerDown;

    protected override void OnCreated()
    {
        _eventTrigger.Add(PointerKind.Drag, OnDrag);
        _eventTrigger.Add(PointerKind.Down, OnPointerDown);
        _eventTrigger.Add(PointerKind.Up, OnPointerUp);
        _eventTrigger.Add(PointerKind.Exit, OnPointerExit);
        _eventTrigger.Add(PointerKind.Click, OnPointerClick);
    }

    public void Init() => InitSideMode();

    /// <summary>Shows the stored side.</summary>
    public void InitSideMode()
    {
        _modeText.Text = GetString("Ingame_Option_Words_skillbutton");
        Turn(DOptionData.SkillButtonSide);
    }

    /// <summary>From now on the button moves with the switch.</summary>
    public void SetInGameController(DInGameController controller) => _inGameController = controller;

    public void OnDrag(PointerEvent e) => _isDrag = true;
    /// <summary>
    /// Each press starts out as a tap; a drag event before the click makes OnPointerClick leave the
    /// side alone.
    /// </summary>
    public void OnPointerDown(PointerEvent e) => (_isPointerDown, _isDrag) = (true, false);
    public void OnPointerExit(PointerEvent e) => SnapToSlider();

    public void OnPointerUp(PointerEvent e)
    {
        SnapToSlider();
        _isPointerDown = false;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!_isDrag) Turn(_direction == Enum_Direction.Left ? Enum_Direction.Right : Enum_Direction.Left);
        _isDrag = false;
    }

    private void SnapToSlider()
    {
        // The pressed flag keeps a pointer that merely passes over from turning the switch. A
        // value of 0.5 still counts as left, 0.51 as right.
        if (_isPointerDown) Turn(_slider.Value <= 0.5f ? Enum_Direction.Left : Enum_Direction.Right);
    }

    private void Turn(Enum_Direction direction)
    {
        // Must be compared before the field is overwritten, and the field must be set before
        // SetSideModeUI, which reads it.
        bool isOther = direction != _direction;
        _direction = direction;
        SetSideModeUI(direction);
        if (isOther) _inGameController.Alive()?.InGameUI!.ToggleSideMode(direction);
    }

    /// <summary>Shows the current side.</summary>
    /// <param name="direction">Not used.</param>
    public void SetSideModeUI(Enum_Direction direction)
    {
        bool isLeft = _direction == Enum_Direction.Left;
        _slider.SetSilently(isLeft ? 0 : 1);
        _directionText.Text = GetString(isLeft ? "Ingame_Option_Words_left" : "Ingame_Option_Words_right");
    }

    public void Save() => DOptionData.SkillButtonSide = _direction;

    /// <summary>
    /// Later turns reach no stage until SetInGameController is called again.
    /// </summary>
    protected override void OnDisabled() => _inGameController = null;

    private static string GetString(string key) => StringDescriptor.GetString(key);
}
