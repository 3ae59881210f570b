using System.Numerics;
using Vorna.Engine;

namespace Vorna;

[Flags]
public enum InputType { None = 0, Slide = 1, Touch = 2, All = Slide | Touch }

/// <summary>Detects the player's input on the board. It is polled only while the board is idle.</summary>
public abstract class DInputBaseDetector : Component
{
    protected Vector2 _startPoint;
    protected bool _enableInput;
    /// <summary>The area where a swipe may begin; null means anywhere.</summary>
    protected RectTransform? _area;
    protected InputType inputType = InputType.All;

    protected override void OnCreated() => _area = Find.ByTag("InputArea")?.Transform as RectTransform;

    public void SetEnableInput(bool enable) => _enableInput = enable;
    public bool GetEnableInput() => _enableInput;
    public void SetInputType(InputType type) => inputType = type;

    /// <summary>The direction of a swipe, or -1.</summary>
    public abstract int DetectInputDirection();
    public abstract void ResetInput();
}
