using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A text that appears somewhere, moves as its animator says, and is done.</summary>
public abstract class FloatingText : Component
{
    protected const string RiseState = "ScoreEffect_Move";
    private const float Edge = 8;

    [Wired] private Animator _anim = null!;

    /// <summary>Where its words begin, in its parent; the texts that share a parent all rise alike from there.</summary>
    private Vector2 _middle, _size;

    protected void Move(Transform target, Label words, Action? finish, string state = RiseState)
    {
        Place(Transform, target, words);
        _size = new Vector2(words.PreferredWidth, words.PreferredHeight);
        _middle = new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y + words.Transform.LocalPosition.Y);
        MakeRoom(Transform.Parent!.GameObject.GetAllBelow<FloatingText>().FindAll(other => other != this));
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_anim, state, finish, resetLocalPosition: true));
    }

    /// <summary>Moves up until it covers none of the texts that still show.</summary>
    protected virtual void MakeRoom(List<FloatingText> others)
    {
        foreach (var other in others.OrderBy(other => other._middle.Y))
        {
            var overlap = (_size + other._size) / 2 - Vector2.Abs(_middle - other._middle);
            if (overlap.X <= 0 || overlap.Y <= 0) continue;
            float lift = other._middle.Y + (_size.Y + other._size.Y) / 2 - _middle.Y;
            _middle.Y += lift;
            Transform.LocalPosition += new Vector3(0, lift, 0);
        }
    }

    /// <summary>Puts a text over something, but not beyond the sides of the picture.</summary>
    internal static void Place(Transform text, Transform target, Label words)
    {
        text.Position = target.Position;
        float room = Math.Max(0, (Screen.Width - words.PreferredWidth) / 2 - Edge);
        text.LocalPosition = text.LocalPosition with { X = Math.Clamp(text.LocalPosition.X, -room, room) };
    }
}
