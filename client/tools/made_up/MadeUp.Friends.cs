/*
 * Makes up the people around the player: friends, rankings, the notice of overtaking and the
 * invitation lobby. One table feeds all but the invitations: Friend turns an entry into a friend,
 * Rank turns that friend into a row, and the rankings and the notice are built of such rows. An
 * entry's place in the table is therefore also its rank. The people to invite are made separately
 * by PaperFolk.
 */
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>
    /// Counts from 1 and must match the player's place in People. Overtaking also takes the rank
    /// below it, so it can't be the last.
    /// </summary>
    private const int OwnRank = 5;

    /// <summary>
    /// The order sets the scores and ranks; the number is the toy that the person shows.
    /// </summary>
    private static readonly (string Name, int Toy)[] People =
    [
        ("TinFarmer", 8), ("VinylSailor", 6), ("FeltBaker", 5), ("TinPostie", 4), ("Mina", 1), ("WoodMiller", 10), ("FeltPiper", 11),
        ("วีรภัทรศรีสุวรรณ", 7), ("TinBaker", 1),
    ];

    /// <summary>Like <see cref="AnswerOffline"/>, for a request that has no offline cache.</summary>
    public static void AnswerTo<TRequest>(IServerMessage answer) where TRequest : XDR.IMessage
    {
        // The general offline answers are set up first, then the one for this request.
        AnswerOffline();
        NetworkClient.OfflineDataManager.Answer<TRequest>(answer);
    }

    /// <summary>One of nine people. The fifth is the player, and the eighth is another real player.</summary>
    public static Friend Friend(int number)
    {
        // Numbers outside 1 to 9 throw. A higher number means a lower level and score: 1 gives
        // 486,890 and 9 gives 59,610.
        var (name, toy) = (People[number - 1].Name, Toy(People[number - 1].Toy, 12));
        return new()
        {
            userKey = name,
            nickname = name,
            thumbnail = Portrait(number is OwnRank or 8 ? $"toy-{toy.id}" : name),
            isOnline = number % 2 == 1,
            userLevel = 23 - number,
            bestScore = 540_300 - number * 53_410,
            characterId = toy.id,
            characterLevel = toy.curLevel,
            characterSkillId = toy.skill.id,
            characterBlockScore = toy.blockScore,
        };
    }

    /// <summary>
    /// The last one gets score 0, to show a row without a result, and only the fourth can't be sent
    /// a heart.
    /// </summary>
    public static RankInfo Rank(int rank)
    {
        var friend = Friend(rank);
        return new()
        {
            index = rank,
            rank = rank,
            userKey = friend.userKey,
            nickname = friend.nickname,
            thumbnailUrl = friend.thumbnail,
            characterId = friend.characterId,
            score = rank == People.Length ? 0 : friend.bestScore,
            canSendToHeart = rank != 4,
        };
    }

    public static RankingInfo Ranking()
    {
        // The top three and the player's row are the same objects as in the full list, so a change
        // to one shows in both.
        var rows = Enumerable.Range(1, People.Length).Select(Rank).ToList();
        return new() { totalCount = rows.Count, myRank = rows[OwnRank - 1], topRankList = rows[..3], rankList = rows };
    }

    public static RewardRankingInfo LastWeeksRanking()
    {
        // The gift shrinks with the rank, from 13 for the first to 6 for the eighth; the ninth has
        // no score and gets none.
        var rows = Ranking().rankList.ConvertAll(row => new RewardRankInfo
        {
            rank = row.rank,
            userKey = row.userKey,
            nickname = row.nickname,
            thumbnailUrl = row.thumbnailUrl,
            characterId = row.characterId,
            score = row.score,
            rewardList = row.score > 0 ? [Item(2, 14 - row.rank)] : [],
        });
        return new() { myRank = rows[OwnRank - 1], rankList = rows };
    }

    /// <summary>
    /// Puts the player just above the next in the ranking. The count changes only the number
    /// reported, not the rows.
    /// </summary>
    public static FriendRankOverTakeNotify Overtaking(int count = 2) => new()
    {
        overTakeCount = count,
        myRank = Rank(OwnRank),
        targetRank = Rank(OwnRank + 1),
        showOffTitleList = [.. Enumerable.Range(1, 4).Select(number => $"All_ShowOff_Message_{number}")],
        showOffRewardList = [Item(3)],
    };

    public static NotPlayedFriend PaperFolk(string name, bool canInvite = true, bool isRecommended = false) =>
        new()
        {
            providerKey = name,
            profileName = name,
            thumbnailUrl = Portrait(name),
            canInvite = canInvite,
            isRecommended = isRecommended,
        };

    /// <summary>
    /// Four invitations are past the first step and short of the second, so both states can be
    /// seen.
    /// </summary>
    public static DResponse Invitations() => Invitations(invited: 4, steps: (3, 6, 12));

    /// <summary>The steps are the numbers of invitations that bring a reward.</summary>
    public static DResponse Invitations(int invited, (int First, int Second, int Last) steps) => Answer(new EnterFriendInvitationLobby
    {
        invitationAchievement = new() { accomplishedCount = invited, conditionCount = steps.Last },
        defaultReward = Item(3),
        specialRewardList =
        [
            new() { inviteCount = steps.First, reward = Item(1, 500) },
            new() { inviteCount = steps.Second, reward = Item(31, 2) },
            new() { inviteCount = steps.Last, reward = Item(2, 10) },
        ],
        notPlayedFriendList =
        [
            PaperFolk("PaperBaker", isRecommended: true), PaperFolk("PaperSailor", canInvite: false),
            PaperFolk("PaperLantern"), PaperFolk("PaperFarmer"),
        ],
    });

    private static string Portrait(string name) => Downloaded("portrait-" + name);
}
