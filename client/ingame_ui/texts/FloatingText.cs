using Vorna.Engine;

namespace Vorna;

/// <summary>A text that appears somewhere, moves as its animator says, and is done.</summary>
public abstract class FloatingText : Component
{
    protected const string RiseState = "ScoreEffect_Move";
    private const float Edge = 8;

    [Wired] private Animator _anim = null!;

    protected void Move(Transform target, Label words, Action? finish, string state = RiseState)
    {
        Place(Transform, target, words);
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_anim, state, finish, resetLocalPosition: true));
    }

    /// <summary>Puts a text over something, but not beyond the sides of the picture.</summary>
    internal static void Place(Transform text, Transform target, Label words)
    {
        text.Position = target.Position;
        float room = Math.Max(0, (Screen.Width - words.PreferredWidth) / 2 - Edge);
        text.LocalPosition = text.LocalPosition with { X = Math.Clamp(text.LocalPosition.X, -room, room) };
    }
}
