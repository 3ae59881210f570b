/*
 * Turns experience into levels, with a reward, a message and a call to the features for each level
 * gained. Grow changes the player in the turn and looks up each limit through Of. Exp holds only
 * the progress within the current level, not a lifetime total.
 */
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Player experience and levels. The last level has no experience limit.</summary>
static class Levels
{
    /// <summary>
    /// Row 0 is level 1, so the rows must be in level order; levels out of range get the nearest
    /// row.
    /// </summary>
    public static UserLevel Of(Rules rules, int level) => rules.UserLevels[Math.Clamp(level, 1, rules.UserLevels.Length) - 1];

    public static void Grow(Turn turn, int exp)
    {
        var player = turn.Player;
        player.Exp = (int)Math.Min((long)player.Exp + exp, int.MaxValue);
        // With limits of 10 and 20, 35 experience at level 1 leads to level 3 with 5 left.
        while (player.Exp >= Of(turn.Rules, player.Level).Exp)
        {
            if (player.Level >= turn.Rules.UserLevels.Length)
            {
                // The condition would stay true at the last level, so the surplus is dropped and
                // the loop left.
                player.Exp = Of(turn.Rules, player.Level).Exp;
                return;
            }
            // The limit belongs to the level being left, so it is subtracted before the level
            // rises.
            player.Exp -= Of(turn.Rules, player.Level).Exp;
            player.Level++;
            player.Hearts = Math.Max(player.Hearts, turn.Rules.Heart.Charged);   // the game shows this as a present
            // Looked up before the reward is given, because a reward of experience calls Grow
            // again and can raise the level further.
            var reached = Of(turn.Rules, player.Level);
            var result = new VORNA_ST_LevelUpResult { newLevel = player.Level, scoreBonus = reached.ScoreBonus };
            if (reached.RewardId > 0)
                result.rewardList.Add(Rewards.Give(turn, reached.RewardId, reached.RewardAmount));
            turn.ExtraMessages.Add(new VORNA_PUSH_UserLevelUpNotify { levelUpResult = result });
            foreach (var feature in turn.Features)
                feature.OnLevelReached(turn, reached.Level);
        }
    }
}
