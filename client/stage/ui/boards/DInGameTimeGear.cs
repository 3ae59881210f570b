using Vorna.Engine;

namespace Vorna;

/// <summary>The clock's gear. Events in its clips beep, add bought time and start the countdown.</summary>
public sealed class DInGameTimeGear : Component, IInGameUIComponent, IInGameTimer
{
    private DInGameController _inGameController = null!;
    private Animator? _anim;
    private Action? _finish;

    protected override void OnCreated() => _anim = Get<Animator>();

    public void Init(DInGameController controller)
    {
        _inGameController = controller;
        controller.AddTimer(this);
    }

    public void Pause() => SetSpeed(0);
    public void Resume() => SetSpeed(1);

    private void SetSpeed(float speed)
    {
        if (_anim != null) _anim.Speed = speed;
    }

    public void PlayAnim(string stateName) => _anim?.Play(stateName);
    public void Rebind() => _anim?.Rebind();

    /// <summary>Runs once, after the bought time has been added and the countdown has ended.</summary>
    public void SetFinishAction(Action? finish) => _finish = finish;

    [ByName(IsAwaited = true)] public void AddTime() => _inGameController.InGameUI!.AddTime();
    [ByName(IsAwaited = true)] public void PlayDirection() => StartRoutine(DoPlayDirection());
    [ByName] public void PlayBeepSound() => DSoundPlayer.PlaySound("SFX_Ingame_TimeBeep");

    private IEnumerator<Wait> DoPlayDirection()
    {
        yield return Wait.Frame;
        yield return Wait.For(_inGameController.InGameUI!.Countdown.PlayCountdown());
        var finish = _finish;
        _finish = null;
        finish?.Invoke();
    }
}
