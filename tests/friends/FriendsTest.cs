/*
 * Gives the tests about friends a server with the features listed here, and short ways to set it
 * up and look at it. LogInAs picks the player, Befriend and Score change that player's ties and
 * score, and the lobby properties read the results.
 */
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

/// <summary>Players on a server that has friends and stages, and nothing else that sends mail.</summary>
public abstract class FriendsTest : ShopperTest
{
    protected override string[] MoreFeatures =>
    [
        "Stages", "StageResults", nameof(Friends), nameof(NeighbourLife), nameof(HeartGifts), nameof(Scores), nameof(Ranking),
        nameof(Overtaking), nameof(WeeklyPrizes), nameof(Invitations),
    ];

    /// <summary>
    /// Sends a request whenever it is read, so two reads can differ once the clock or the server's
    /// state has changed.
    /// </summary>
    protected static RankingInfo RankingNow => Ask<EnterRankingLobby>(Client.ReqEnterRankingLobby()).friendRankinginfo;
    protected static EnterFriendSearchLobby SearchTab => Ask<EnterFriendSearchLobby>(Client.ReqEnterFriendSearchLobby());
    protected static EnterMailLobby MailBox => Ask<EnterMailLobby>(Client.ReqEnterMailLobby());

    /// <summary>Logs in as a player of this name, and returns their public key.</summary>
    protected static string LogInAs(string name)
    {
        LogIn(name);
        Ask<ChangeNickname>(Client.ReqChangeNickname(name));
        return RankingNow.myRank.userKey;
    }

    protected static VORNA_ENUM_ErrCode ErrorOf(IMessage request) => (VORNA_ENUM_ErrCode)Ask(request).ErrorCode;

    /// <summary>
    /// Replaces the ties of the logged-in player instead of adding to them; with no numbers, none
    /// are left.
    /// </summary>
    protected void Befriend(params IEnumerable<int> neighbours) => Arrange(turn =>
    {
        turn.Player.Ties.Clear();
        foreach (int number in neighbours) Ties.Set(turn, PersonId.OfNeighbour(number), TieState.Friends);
    });

    protected static void Score(int points) => Ask<ClearStage>(Clear(Play(), points));
}
