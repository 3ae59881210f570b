/*
 * Fills one row of the continue offer with a player's rank, score, name, photo and toy.
 */
using System.Globalization;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A player who could still be overtaken.</summary>
public sealed class DInGameContinuePopupRankingUnit : Component
{
    private const int LongestName = 12;

    [Wired] private Label _rankingText = null!, _score = null!;
    [Wired] private ServedPicture _photo = null!;
    [Wired] private Image _thumbnail = null!;
    [Wired] private DUITextController _nickname = null!;

    /// <summary>
    /// A null info doesn't hide the row: the three texts are blanked, so none is left from an
    /// earlier player, and ShowToy gets character 0.
    /// </summary>
    public void Initialize(RankInfo? info)
    {
        _rankingText.Text = info?.rank.ToString(CultureInfo.InvariantCulture) ?? "";
        _score.Text = info == null ? "" : DStringUtil.CommaNumberText(info.score);
        _nickname.Text = info == null ? "" : DStringUtil.FilterUserName(info.nickname, LongestName);
        _photo.Show(info?.thumbnailUrl);
        DRankingUIUtil.ShowToy(_thumbnail, info?.characterId ?? 0, Enum_Direction.Right);
    }
}
