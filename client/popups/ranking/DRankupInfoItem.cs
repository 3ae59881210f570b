/*
 * Fills in one side of the rank-up scene from a RankInfo; DRankupPopup has one for the player and
 * one for the friend.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The player or the overtaken friend: a row, and a toy on the stairs.</summary>
public sealed class DRankupInfoItem : Component
{
    [Wired] private DUITextController _nickName = null!;
    [Wired] private Label _rank = null!, _step = null!, _score = null!;
    [Wired] private ServedPicture _userPicture = null!;
    [Wired] private Image _characterPicture = null!;

    public void SetRankupInfo(RankInfo rankInfo)
    {
        _nickName.Text = DRankingUIUtil.ShownName(rankInfo.nickname);
        // The same number goes on the rank label and on the step.
        _rank.Text = _step.Text = $"{rankInfo.rank}";
        _score.Text = DStringUtil.CommaNumberText(rankInfo.score);
        _userPicture.Show(rankInfo.thumbnailUrl);
        // The toy faces left here, unlike in the ranking rows.
        DRankingUIUtil.ShowToy(_characterPicture, rankInfo.characterId, Enum_Direction.Left);
    }
}
