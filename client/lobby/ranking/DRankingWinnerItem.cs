/*
 * Fills one podium step with a player's name, score and toy, or with the signs for an empty step.
 * DRankingWinner chooses the item and calls Initialize at each refresh, so both sets of objects
 * are switched before the early return.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The player on a step of the podium. The winner's toy alternates between idling and cheering.</summary>
public sealed class DRankingWinnerItem : Component
{
    private const string Idle = "idle_0", Glad = "emo_0";

    [Wired] private SkeletonGraphic _characterPreview = null!;
    [Wired] private Image _nonRankImage = null!;
    [Wired] private Label _nonRankText = null!, _score = null!;
    [Wired] private DUITextController _nickName = null!;

    public void Initialize(RankInfo? rankInfo)
    {
        // A score of 0 counts as nobody, the same rule that DRankingWinner applies.
        var winner = rankInfo is { score: not 0 } ? rankInfo : null;
        var toy = GameData.CharacterDescriptorManager.Find(winner?.characterId ?? 0);
        _nickName.GameObject.SetActive(winner != null);
        _score.GameObject.SetActive(winner != null);
        _nonRankText.GameObject.SetActive(winner == null);
        _nonRankImage.GameObject.SetActive(winner == null);
        _characterPreview.GameObject.SetActive(toy != null);
        if (winner == null) return;

        _nickName.Text = DRankingUIUtil.ShownName(winner.nickname);
        _score.Text = DStringUtil.CommaNumberText(winner.score);
        // For an unknown character the name and score remain, without a toy.
        if (toy == null) return;
        DUIUtil.SetCharacterSpine(_characterPreview, winner.characterId, Idle);
        // Goes by rank, not by step, so friends who share rank 1 both cheer.
        if (winner.rank == 1 && _characterPreview.Player is { } player)
            player.Completed += entry => player.Set(0, entry.Animation.Name == Idle ? Glad : Idle, false);
    }
}
