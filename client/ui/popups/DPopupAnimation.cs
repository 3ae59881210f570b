using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Moves a popup when it opens and closes. It completes also where a popup has no clip for that, and only for the latest call.
/// </summary>
public sealed class DPopupAnimation : Component
{
    [Wired] private EDPopoupAniName _openEnum, _closeEnum;
    private ClipPlayer _animation = null!;
    private Routine _closing;

    public bool IsClosing => !_closing.IsDone;

    protected override void OnCreated()
    {
        _animation = GameObject.Add<ClipPlayer>();
        foreach (var name in new[] { _openEnum, _closeEnum })
            if (name != EDPopoupAniName.None && Resources.Load<Clip>($"Animation/UI/{name}") is { } clip)
                _animation.Add(clip, name.ToString());
    }

    public void OpenAnimation(Action? complete)
    {
        _closing = default;
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalRotation = Quaternion.Identity;
        Transform.LocalScale = Vector3.One;   // the closing may have shrunk it to nothing
        Play(_openEnum, complete);
    }

    public void CloseAnimation(Action? complete) => _closing = Play(_closeEnum, complete);

    private Routine Play(EDPopoupAniName name, Action? complete)
    {
        StopRoutines();
        _animation.Stop();
        return StartRoutine(DoAnimation(name.ToString(), complete));
    }

    private IEnumerator<Wait> DoAnimation(string clip, Action? complete)
    {
        if (_animation[clip] != null) yield return Wait.For(_animation.Play(clip));
        complete?.Invoke();
    }
}
