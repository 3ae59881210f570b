using Vorna.Engine;

namespace Vorna;

/// <summary>A text that appears somewhere, moves as its animator says, and is done.</summary>
public abstract class FloatingText : Component
{
    protected const string RiseState = "ScoreEffect_Move";

    [Wired] private Animator _anim = null!;

    protected void Move(Transform target, Action? finish, string state = RiseState)
    {
        Transform.Position = target.Position;
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_anim, state, finish, resetLocalPosition: true));
    }
}
