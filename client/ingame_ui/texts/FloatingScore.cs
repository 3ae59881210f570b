using Vorna.Engine;

namespace Vorna;

/// <summary>Points that rise from where they were made.</summary>
public abstract class FloatingScore : FloatingText
{
    [Wired] private protected Label _text = null!;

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
public sealed class DComboScoreUI : FloatingScore
{
    /// <summary>Above them stands the combo's count, so the newest points take the place of the last.</summary>
    protected override void MakeRoom(List<FloatingText> others)
    {
        foreach (var earlier in others.OfType<DComboScoreUI>()) earlier._text.Text = "";
    }
}

/// <summary>What the toy machine has gathered when it leaves.</summary>
public sealed class DDustyBufferingScoreUI : FloatingScore
{
    protected override string Sign => "+";
}
