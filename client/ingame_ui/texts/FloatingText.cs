using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A text that appears somewhere, moves as its animator says, and is done.</summary>
public abstract class FloatingText : Component
{
    protected const string RiseState = "ScoreEffect_Move";
    private const float Edge = 8;

    [Wired] private Animator _anim = null!;

    private Label? _words;
    /// <summary>Where its words begin, in its parent; the texts that share a parent all rise alike from there.</summary>
    private Vector2 _middle, _size;

    protected void Move(Transform target, Label words, Action? finish, string state = RiseState)
    {
        Place(Transform, target, words);
        (_words, words.Enabled) = (words, true);
        _size = new Vector2(words.PreferredWidth, words.PreferredHeight);
        _middle = new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y + words.Transform.LocalPosition.Y);
        MakeRoom(words);
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_anim, state, finish, resetLocalPosition: true));
    }

    /// <summary>Of two texts that would cover each other, the one in smaller letters goes, or else the older one.</summary>
    private void MakeRoom(Label words)
    {
        var covered = Transform.Parent!.GameObject.GetAllBelow<FloatingText>().FindAll(Covers);
        if (covered.Exists(other => other._words!.Size > words.Size)) words.Enabled = false;
        else covered.ForEach(other => other._words!.Enabled = false);
    }

    private bool Covers(FloatingText other) =>
        other != this && other._words is { Enabled: true }
        && (_size + other._size) / 2 - Vector2.Abs(_middle - other._middle) is { X: > 0, Y: > 0 };

    /// <summary>Puts a text over something, but not beyond the sides of the picture.</summary>
    internal static void Place(Transform text, Transform target, Label words)
    {
        text.Position = target.Position;
        float room = Math.Max(0, (Screen.Width - words.PreferredWidth) / 2 - Edge);
        text.LocalPosition = text.LocalPosition with { X = Math.Clamp(text.LocalPosition.X, -room, room) };
    }
}
