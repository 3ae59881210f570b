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

    [Wired] private Animator _anim = null!;

    private Label? _words;
    /// <summary>The label's start position and size in its parent. Texts with the same parent all rise in the same way.</summary>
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

    /// <summary>Of two overlapping texts, the one with the smaller font is hidden, or else the older one.</summary>
    private void MakeRoom(Label words)
    {
        var covered = Transform.Parent!.GameObject.GetAllBelow<FloatingText>().FindAll(Covers);
        if (covered.Exists(other => other._words!.Size > words.Size)) words.Enabled = false;
        else covered.ForEach(other => other._words!.Enabled = false);
    }

    private bool Covers(FloatingText other) =>
        other != this && other._words is { Enabled: true }
        && (_size + other._size) / 2 - Vector2.Abs(_middle - other._middle) is { X: > 0, Y: > 0 };

    /// <summary>Places a text over a target, keeping it on the board.</summary>
    internal static void Place(Transform text, Transform target, Label words)
    {
        text.Position = target.Position;
        float room = Math.Max(0, (Screen.DesignWidth - words.PreferredWidth * Growth) / 2 - Edge);
        float highest = Highest - Math.Min(words.Transform.LocalPosition.Y, AboveMachine);
        var place = text.LocalPosition;
        text.LocalPosition = place with { X = Math.Clamp(place.X, -room, room), Y = Math.Min(place.Y, highest) };
    }
}
