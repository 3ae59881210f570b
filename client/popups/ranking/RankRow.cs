using Vorna.Engine;

namespace Vorna;

/// <summary>A row of any ranking: medal or number, portrait, name, score and toy.</summary>
public abstract class RankRow : DListBoxItem
{
    protected const string NoValue = "-";

    [Wired] protected DUITextController _name = null!;
    [Wired] protected Label _score = null!, _rank = null!;
    [Wired] protected ServedPicture _picture = null!;
    [Wired] protected Image _characterImage = null!, _rankMark = null!;

    protected void Show(int rank, long score, string nickname, string? thumbnailUrl, int characterId)
    {
        InitializeRanking(rank, score);
        _name.Text = DRankingUIUtil.ShownName(nickname);
        _score.Text = DStringUtil.CommaNumberText(score);
        _picture.Show(thumbnailUrl);
        DRankingUIUtil.ShowToy(_characterImage, characterId, Enum_Direction.Right);
    }

    /// <summary>A medal for the first three ranks, a number for the others, and a dash without a score.</summary>
    public void InitializeRanking(int rank, long score)
    {
        var medal = score > 0 ? DRankingUIUtil.RankMarks.ElementAtOrDefault(rank - 1) : null;
        _rankMark.Sprite = medal;
        _rankMark.GameObject.SetActive(medal != null);
        _rank.GameObject.SetActive(medal == null);
        _rank.Text = score > 0 ? $"{rank}" : NoValue;
    }
}
