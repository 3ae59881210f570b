using System.Numerics;

namespace Vorna.Engine;

public enum PressState : byte { Normal, Pressed, Disabled }

/// <summary>
/// The base class of controls. It shows the pressed and disabled states by swapping sprites, by playing the states "Normal", "Pressed"
/// and "Disabled" of an animator on the same object, or both.
/// </summary>
public abstract class Pressable : Component, IPointerDown, IPointerUp
{
    private bool _interactable = true, _isDown;
    private Sprite? _normalSprite;
    private float _pressDepth;

    [Wired]
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            Show(instant: false);
        }
    }

    /// <summary>The image that changes its sprite; the one on this object unless set.</summary>
    [Wired] public Image? Face { get; set; }
    [Wired] public Sprite? PressedSprite { get; set; }
    [Wired] public Sprite? DisabledSprite { get; set; }

    /// <summary>How far the children move down while the pressed or disabled sprite is shown, in UI units.</summary>
    [Wired] public float Depth { get; set; } = 6;

    public PressState State { get; private set; }

    protected internal override void OnEnabled() => Show(instant: true);

    protected internal override void OnDisabled()
    {
        _isDown = false;
        Show(instant: true);
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        _isDown = true;
        Show(instant: false);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        _isDown = false;
        Show(instant: false);
    }

    private void Show(bool instant)
    {
        var state = !Interactable ? PressState.Disabled : _isDown ? PressState.Pressed : PressState.Normal;
        if (state == State && !instant) return;
        State = state;
        if (GameObject is { IsTemplate: false }) DoStateTransition(state, instant);
    }

    /// <summary>Overrides should call this first.</summary>
    protected virtual void DoStateTransition(PressState state, bool instant)
    {
        if (!instant || state == PressState.Disabled) Animate(state);
        if ((Face.Alive() ?? Get<Image>()) is not { } face || (PressedSprite ?? DisabledSprite) == null)
            return;
        var changed = state == PressState.Pressed ? PressedSprite : state == PressState.Disabled ? DisabledSprite : null;
        if (face.Sprite != PressedSprite && face.Sprite != DisabledSprite) _normalSprite = face.Sprite;
        face.Sprite = changed ?? _normalSprite;
        SetPressDepth(changed != null ? Depth : 0);
    }

    /// <summary>An animator on the object plays the state of the same name, if it has one.</summary>
    private void Animate(PressState state)
    {
        if (Get<Animator>() is not { Controller: { } controller } animator || controller.Find(state.ToString()) == null)
            return;
        // a quick release doesn't interrupt a Pressed state that continues to another state by itself
        bool endsByItself = animator.IsIn(nameof(PressState.Pressed)) && controller.Find(animator.State)?.Next != "";
        if (state != PressState.Normal || !endsByItself) animator.Play(state.ToString());
    }

    private void SetPressDepth(float depth)
    {
        if (depth == _pressDepth) return;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform[i] is RectTransform child) child.AnchoredPosition += new Vector2(0, _pressDepth - depth);
        _pressDepth = depth;
    }
}
