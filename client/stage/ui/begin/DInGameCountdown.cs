using Vorna.Engine;

namespace Vorna;

/// <summary>The countdown before play starts or resumes.</summary>
public sealed class DInGameCountdown : Component
{
    public Animator Anim = null!;
    public Transform? StartText;

    protected override void OnCreated() => Anim.Play("Idle");

    public IEnumerator<Wait> PlayCountdown() => DAnimatorUtil.PlayAndWaitForAnim(Anim, "Countdown", resetLocalPosition: true);

    /// <summary>Called by the clip: with the number that is shown, and 0 for the start.</summary>
    [ByName]
    public void PlayCountdownSound(int number) =>
        DSoundPlayer.PlaySound(number < 1 ? "SFX_UI_Ingame_Start" : "SFX_UI_Ingame_CountDown");

    // Agreed names that nothing uses at present.
    /// <summary>Restarts the countdown.</summary>
    public void Play()
    {
        StopRoutines();
        StartRoutine(PlayCountdown());
    }
}
