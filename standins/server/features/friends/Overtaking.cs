/*
 * Turns changes in the player's place among friends into messages. Scores calls OnNewBest once a
 * new weekly best is stored; friends passed by it are announced, with an offer to boast that
 * ShowOff later redeems. OnLobbyEntry looks the other way and reports friends who have moved ahead
 * since. Both compare against the ranking and refresh FriendsBehind from it, and the week and day
 * hooks reset what they keep.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record Boast(int PerDay, int RewardId, int Amount);
sealed record BoastMessage(string Key);

/// <summary>The friend to whom the player may boast of a stage.</summary>
sealed record BoastOffer(long StageSeq, long FriendId);

sealed partial class Rules
{
    public Boast Boast => Rows<Boast>()[0];
    public BoastMessage[] BoastMessages => Rows<BoastMessage>();
}

sealed partial class Player
{
    /// <summary>
    /// One offer is open at a time: a later one replaces it, and redeeming it sets it to null.
    /// </summary>
    public BoastOffer? BoastOffer { get; set; }
    public int BoastsToday { get; set; }

    /// <summary>The friends who were behind the player at the last check this week.</summary>
    public List<long> FriendsBehind { get; set; } = [];
    public bool WasOvertakenToday { get; set; }
}

/// <summary>Passing friends in the ranking, boasting of it, and being passed.</summary>
sealed class Overtaking : Feature
{
    public override void Serve(Requests requests) => requests.On<VORNA_REQ_ShowOffFriendRanking>(ShowOff);

    public override void OnNewWeek(Turn turn, DateTime? lastWeek) => turn.Player.FriendsBehind.Clear();

    public override void OnNewDay(Turn turn, DateTime? lastDay) => (turn.Player.BoastsToday, turn.Player.WasOvertakenToday) = (0, false);

    public override void OnLobbyEntry(Turn turn)
    {
        var player = turn.Player;
        // Leaving here also keeps FriendsBehind as it is, so after the day's one notice only a new
        // best refreshes it.
        if (player.WeeklyBest == 0 || player.WasOvertakenToday) return;
        var scores = Scores.Among(turn, player.Week);
        int place = Scores.PlaceOf(turn, scores);
        // Must run before the list is replaced. With 7 and 9 noted as behind and a ranking of 7,
        // 5, player, the one passer is 7. Ranking order is kept, so the last passer is the nearest
        // ahead.
        var passers = scores[..place].FindAll(score => player.FriendsBehind.Contains(score.Id));
        player.FriendsBehind = Behind(turn, scores);
        if (passers.Count == 0) return;
        player.WasOvertakenToday = true;
        turn.KeepForLobby(new VORNA_PUSH_FriendRankChangedNotify
        {
            friendNickname = Person.Find(turn, passers[^1].Id)?.Name ?? "",
            aheadCount = passers.Count,
            changedRank = place + 1,
        });
    }

    /// <summary>
    /// Sends the notify that lists the friends this score has passed. It offers a boast until the day's limit is reached.
    /// </summary>
    public static void OnNewBest(Turn turn, Run run, List<Score> before, List<Score> after)
    {
        var (player, rules) = (turn.Player, turn.Rules);
        var (oldPlace, place) = (Scores.PlaceOf(turn, before), Scores.PlaceOf(turn, after));
        player.FriendsBehind = Behind(turn, after);
        // Past this line the player has moved up, so a row at place + 1 exists. From index 4 to 2,
        // two friends were passed and the target is at index 3.
        if (place >= oldPlace) return;

        var notify = new VORNA_PUSH_FriendRankOverTakeNotify
        {
            overTakeCount = oldPlace - place,
            myRank = Ranking.Row(turn, after[place], place),
            targetRank = Ranking.Row(turn, after[place + 1], place + 1),
        };
        if (player.BoastsToday < rules.Boast.PerDay)
        {
            player.BoastOffer = new BoastOffer(run.StageSeq, after[place + 1].Id);
            notify.showOffTitleList = [.. rules.BoastMessages.Select(message => message.Key)];
            notify.showOffRewardList = [Rewards.Of(rules, rules.Boast.RewardId, rules.Boast.Amount)];
        }
        turn.ExtraMessages.Add(notify);
    }

    private static List<long> Behind(Turn turn, List<Score> scores) =>
        [.. scores.Skip(Scores.PlaceOf(turn, scores) + 1).Select(score => score.Id)];

    // Only the text's key is forwarded: the friend reads it in their own language, and no free text can be sent.
    private static IMessage ShowOff(Turn turn, VORNA_REQ_ShowOffFriendRanking request)
    {
        var (player, rules) = (turn.Player, turn.Rules);
        long id = PersonId.Parse(request.friendUserKey);
        // Records compare by value, so stage and friend must both match. A null offer differs too,
        // which refuses a repeated request.
        if (player.BoastOffer != new BoastOffer(request.stageSeq, id))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_ALREADY_REWARDED);
        if (!rules.BoastMessages.Contains(new BoastMessage(request.messageTitleKey)))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_REQUEST_PARAM_VALIDATE_FAIL);
        // Cleared only after both checks, so an unknown text leaves the offer open.
        player.BoastOffer = null;
        player.BoastsToday++;
        // A neighbour has no other side, and the friendship may have ended since the offer. No
        // mail goes out then, but the player is still rewarded.
        if (Ties.StateOf(player, id) == TieState.Friends && Ties.OtherSide(turn, id) is { } friend)
            Mail.SendFromFriend(friend, VORNA_ENUM_Mail.HEART_SHOWOFF, Person.Of(turn, player).AsSender, message: request.messageTitleKey);
        return new VORNA_RES_ShowOffFriendRanking
        {
            rewardList = [Mail.SendGift(turn, VORNA_ENUM_Mail.RANKING_SHOWOFF_REWARD, rules.Boast.RewardId, rules.Boast.Amount)],
        };
    }
}
