/*
 * Fills one row with a player's rank, score, name and pictures, or blanks it when Initialize gets
 * null. The texts are written in both cases, so a row can be filled again without keeping the
 * words of the player before.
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
    [Wired] private Image _photo = null!, _thumbnail = null!;
    [Wired] private DUITextController _nickname = null!;

    public void Initialize(RankInfo? info)
    {
        _rankingText.Text = info?.rank.ToString(CultureInfo.InvariantCulture) ?? "";
        _score.Text = info == null ? "" : DStringUtil.CommaNumberText(info.score);
        _nickname.Text = info == null ? "" : DStringUtil.FilterUserName(info.nickname, LongestName);
        // Cleared before the download is asked for, so that an earlier player's photo does not
        // stay in the row until the new one arrives, or when there is no player.
        _photo.Sprite = null;
        if (info == null)
        {
            _thumbnail.Sprite = null;
            return;
        }
        _photo.GameObject.SetActive(true);
        DSpriteUtil.DownloadThumnail(_photo, info.thumbnailUrl, info.userKey, 0, 0, 100);
        DSpriteUtil.SetBodyThumbnail(_thumbnail, DDataManager.Instance.GameData.CharacterDescriptorManager.Get(info.characterId),
            Enum_Direction.Right);
    }
}
