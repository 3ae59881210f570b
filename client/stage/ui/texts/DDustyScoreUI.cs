using Vorna.Engine;

namespace Vorna;

/// <summary>The points for a toy machine match; larger for a big match.</summary>
public sealed class DDustyScoreUI : FloatingText
{
    [Wired] private Label _normalMatchScore = null!, _bigMatchScore = null!;

    public void Initialize(Transform target, int score, int matchWeight, Action? finish, int? bufferingScore = null)
    {
        bool isBig = matchWeight > GameData.GlobalDescriptorManager.BigMatchStartAmount;
        string text = DStringUtil.CommaNumberText(score);
        (_normalMatchScore.Text, _bigMatchScore.Text) = isBig ? ("", text) : (text, "");
        int eaten = Math.Clamp(matchWeight, 1, 7);
        _normalMatchScore.Size = 41 + 5 * eaten;   // more than what the machine takes along
        _normalMatchScore.Color = Color.Parse(eaten < 3 ? "#ffe79a" : eaten < 5 ? "#ffd166" : "#ffa04d");
        var words = isBig ? _bigMatchScore : _normalMatchScore;
        Move(target, words, finish);
        LiftEarlier(words);   // a quick player's next bite
    }
}
