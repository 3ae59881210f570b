using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Plays a popup's opening and closing clips. The callback runs even if there is no clip, but only for the latest call.</summary>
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
        Transform.LocalScale = Vector3.One;   // the closing clip may have left it at scale 0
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
