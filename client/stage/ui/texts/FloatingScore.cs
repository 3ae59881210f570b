using Vorna.Engine;

namespace Vorna;

/// <summary>Points that rise from where they were earned.</summary>
public abstract class FloatingScore : FloatingText
{
    [Wired] private Label _text = null!;

    protected virtual string Sign => "";

    public void Initialize(Transform target, int score, Action? finish)
    {
        _text.Text = Sign + DStringUtil.CommaNumberText(score);
        Move(target, _text, finish);
    }
}

/// <summary>The points of a merge.</summary>
public sealed class DScoreUI : FloatingScore;

/// <summary>The extra points of a combo.</summary>
public sealed class DComboScoreUI : FloatingScore;

/// <summary>The bonus when a toy machine leaves.</summary>
public sealed class DDustyBufferingScoreUI : FloatingScore
{
    protected override string Sign => "+";
}
