using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A text that appears at a position, plays its animation, and then calls back.</summary>
public abstract class FloatingText : Component
{
    protected const string RiseState = "ScoreEffect_Move";
    private const float Edge = 8, Growth = 1.25f;   // a text is larger for a moment while it appears
    /// <summary>Points of the top row stay off the board's edge. Those of a toy machine are further above its middle.</summary>
    private const float Highest = 121, AboveMachine = 68;

    /// <summary>Holds the words, and stands beside the text's own place where that is too close to the board's edge.</summary>
    [Wired] protected Transform _shown = null!;
    [Wired] private Animator _anim = null!;

    protected void Move(Transform target, Label words, Action? finish, string state = RiseState)
    {
        Place(Transform, target, _shown, words);
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_anim, state, finish, resetLocalPosition: true));
    }

    /// <summary>Lifts the earlier texts of its kind that still stand in the same place.</summary>
    protected void LiftEarlier(Label words)
    {
        float height = words.PreferredHeight;
        foreach (var other in Transform.Parent!.GameObject.GetAllBelow<FloatingText>())
            if (other != this && other.GetType() == GetType()
                && Vector3.Distance(other.Transform.LocalPosition, Transform.LocalPosition) < height)
                other._shown.LocalPosition += Vector3.UnitY * height;
    }

    /// <summary>Puts a text on a target, and its words where all of them are on the board.</summary>
    internal static void Place(Transform text, Transform target, Transform shown, Label words)
    {
        text.Position = target.Position;
        float room = Math.Max(0, (Screen.DesignWidth - words.PreferredWidth * Growth) / 2 - Edge);
        float highest = Highest - Math.Min(words.Transform.LocalPosition.Y, AboveMachine);
        var (x, y) = (text.LocalPosition.X, text.LocalPosition.Y);
        shown.LocalPosition = new(Math.Clamp(x, -room, room) - x, Math.Min(y, highest) - y, 0);
    }
}
