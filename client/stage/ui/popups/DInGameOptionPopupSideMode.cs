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
        _eventTrigger.Add(PointerKind.Drag, _ => _isDrag = true);
        _eventTrigger.Add(PointerKind.Down, _ => (_isPointerDown, _isDrag) = (true, false));
        _eventTrigger.Add(PointerKind.Up, _ =>
        {
            SnapToSlider();
            _isPointerDown = false;
        });
        _eventTrigger.Add(PointerKind.Exit, _ => SnapToSlider());
        _eventTrigger.Add(PointerKind.Click, _ =>
        {
            if (!_isDrag) Turn(_direction == Enum_Direction.Left ? Enum_Direction.Right : Enum_Direction.Left);
            _isDrag = false;
        });
    }

    public void Init()
    {
        _modeText.Text = GetString("Ingame_Option_Words_skillbutton");
        Turn(DOptionData.SkillButtonSide);
    }

    /// <summary>From now on the button moves with the switch.</summary>
    public void SetInGameController(DInGameController controller) => _inGameController = controller;

    private void SnapToSlider()
    {
        if (_isPointerDown) Turn(_slider.Value <= 0.5f ? Enum_Direction.Left : Enum_Direction.Right);
    }

    private void Turn(Enum_Direction direction)
    {
        bool isLeft = direction == Enum_Direction.Left;
        _slider.SetSilently(isLeft ? 0 : 1);
        _directionText.Text = GetString(isLeft ? "Ingame_Option_Words_left" : "Ingame_Option_Words_right");
        if (direction == _direction) return;
        _direction = direction;
        _inGameController.Alive()?.InGameUI!.ToggleSideMode(direction);
    }

    public void Save() => DOptionData.SkillButtonSide = _direction;

    protected override void OnDisabled() => _inGameController = null;

    private static string GetString(string key) => StringDescriptor.GetString(key);
}
