/*
 * Writes a score into one of two labels, chosen by the weight of the match, and hands that label
 * to Move in the base class. The other label is emptied, so only one shows the score.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The points for a toy machine match; larger for a big match.</summary>
public sealed class DDustyScoreUI : FloatingText
{
    [Wired] private Label _normalMatchScore = null!, _bigMatchScore = null!;

    public void Initialize(Transform target, int score, int matchWeight, Action? finish, int? bufferingScore = null)
    {
        // A weight equal to BigMatchStartAmount still uses the normal label.
        bool isBig = matchWeight > DDataManager.Instance.GameData.GlobalDescriptorManager.BigMatchStartAmount;
        string text = DStringUtil.CommaNumberText(score);
        (_normalMatchScore.Text, _bigMatchScore.Text) = isBig ? ("", text) : (text, "");
        // Move measures the label to place it and to find texts it would cover, so the text must
        // be set before.
        Move(target, isBig ? _bigMatchScore : _normalMatchScore, finish);
    }
}
