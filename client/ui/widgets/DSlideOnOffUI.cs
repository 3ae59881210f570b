using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>A switch with two sides, each with its text. A tap changes the side, a drag ends on the nearer one.</summary>
public sealed class DSlideOnOffUI : Component
{
    [Wired] private Slider _slider = null!;
    [Wired] private DTextLabelController _modeText = null!, _directionText = null!;
    private readonly ReactiveProperty<Enum_Direction> _direction = new(Enum_Direction.Left);
    private string _leftText = "", _rightText = "";
    private Action<Enum_Direction>? _onDirected;
    private bool _isDrag, _isPointerDown;

    public Enum_Direction IsDirection => _direction.Value;
    public DTextLabelController ModeText => _modeText;

    protected override void OnCreated()
    {
        _slider.JumpsToPress = false;   // the press would change the side, and the click change it back
        var pointer = _slider.GameObject.GetOrAdd<PointerListener>();
        pointer.Add(PointerKind.Drag, OnDrag);
        pointer.Add(PointerKind.Click, OnPointerClick);
        pointer.Add(PointerKind.Down, OnPointerDown);
        pointer.Add(PointerKind.Up, OnPointerUp);
        pointer.Add(PointerKind.Exit, OnPointerExit);
        pointer.Add(PointerKind.EndDrag, OnEndDrag);
        _direction.Subscribe(direction => _onDirected?.Invoke(direction));
    }

    protected override void OnDestroyed() => _direction.Dispose();

    /// <summary>Calls back immediately if this changes the side.</summary>
    public void Init(Action<Enum_Direction>? onDirected, Enum_Direction direction, string leftText, string rightText)
    {
        (_onDirected, _leftText, _rightText) = (onDirected, leftText, rightText);
        SetSlideModeUI(direction);
    }

    public void SetSlideModeUI(Enum_Direction direction)
    {
        if (direction is Enum_Direction.Left or Enum_Direction.Right)
        {
            bool isRight = direction == Enum_Direction.Right;
            _slider.Value = isRight ? 1 : 0;
            _directionText.text = isRight ? _rightText : _leftText;
        }
        _direction.Value = direction;
    }

    public void OnDrag(PointerEvent e) => _isDrag = true;
    public void OnPointerDown(PointerEvent e) => _isPointerDown = true;

    public void OnPointerUp(PointerEvent e)
    {
        if (_isPointerDown) Settle();
        _isPointerDown = false;
    }

    public void OnPointerExit(PointerEvent e)
    {
        if (!_isPointerDown) return;
        OnPointerUp(e);
        _isDrag = false;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (_isDrag) _isDrag = false;   // OnPointerUp has already set the side
        else SetSlideModeUI(_direction.Value == Enum_Direction.Left ? Enum_Direction.Right : Enum_Direction.Left);
    }

    // A drag keeps moving the handle after the finger has left the switch.
    private void OnEndDrag(PointerEvent e)
    {
        Settle();
        _isDrag = false;
    }

    private void Settle() => SetSlideModeUI(_slider.Value <= 0.5f ? Enum_Direction.Left : Enum_Direction.Right);

    // Agreed names that nothing uses at present.
    public void SetIsLeft(Enum_Direction direction) => SetSlideModeUI(direction);
}
