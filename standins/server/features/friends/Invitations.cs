/*
 * Runs the invitations of people who don't play, with a reward for each one and a further one at
 * certain counts. Enter and Page show the candidates from the PaperFolk rows, and Invite takes
 * back the providerKey that Page gave out, which is simply the name. Two records limit it: Invited
 * holds the names used in the current period of weeks, and InvitationsToday restarts each day. The
 * player's choice about messenger messages is kept here too.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record Invitation(int PerDay, int Weeks, int RewardId, int Amount);
/// <summary>
/// The rows must be in rising order of Count, as Enter shows the last one as the goal.
/// </summary>
sealed record InvitationStep(int Count, int RewardId, int Amount);
sealed record PaperFolk(string Name);

sealed partial class Rules
{
    public Invitation Invitation => Rows<Invitation>()[0];
    public InvitationStep[] InvitationSteps => Rows<InvitationStep>();
    public PaperFolk[] PaperFolk => Rows<PaperFolk>();
}

sealed partial class Player
{
    /// <summary>The names of those who were invited in the current invitation period.</summary>
    public HashSet<string> Invited { get; set; } = [];
    public int InvitationsToday { get; set; }

    /// <summary>The player wants no messages from the game on the messenger.</summary>
    public bool IsBlockedQuibMessage { get; set; }
}

/// <summary>Inviting people who don't play. Simulated paper characters stand in for a messenger's contacts.</summary>
sealed class Invitations : Feature
{
    private const int PageSize = 20;

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterFriendInvitationLobby>(Enter);
        requests.On<VORNA_REQ_GetNotPlayedFriendList>((turn, request) =>
            new VORNA_RES_GetNotPlayedFriendList { notPlayedFriendList = Page(turn, request.page), totalPage = PageCount(turn) });
        requests.On<VORNA_REQ_InviteQuibFriend>(Invite);
        requests.On<VORNA_REQ_EnterOptionLobby>((turn, _) =>
            new VORNA_RES_EnterOptionLobby { isBlockedQuibMessage = turn.Player.IsBlockedQuibMessage });
        requests.On<VORNA_REQ_ToggleBlockedQuibMessage>((turn, _) =>
        {
            turn.Player.IsBlockedQuibMessage = !turn.Player.IsBlockedQuibMessage;
            return new VORNA_RES_ToggleBlockedQuibMessage { isBlockedQuibMessage = turn.Player.IsBlockedQuibMessage };
        });
    }

    public override void OnNewDay(Turn turn, DateTime? lastDay) => turn.Player.InvitationsToday = 0;

    public override void OnNewWeek(Turn turn, DateTime? lastWeek)
    {
        // Weeks are grouped by whole division, so the period turns at the same week for every
        // player. With 4 weeks, weeks 104 to 107 are all round 26, and 108 begins round 27.
        int Round(DateTime monday) => Calendar.WeekNumber(monday) / turn.Rules.Invitation.Weeks;

        // Comparing rounds also works for a player who was away for many weeks. Without an earlier
        // week there is nothing to clear.
        if (lastWeek != null && Round(lastWeek.Value) != Round(turn.Player.Week))
            turn.Player.Invited.Clear();
    }

    private static IMessage Enter(Turn turn, VORNA_REQ_EnterFriendInvitationLobby request)
    {
        var rules = turn.Rules;
        return new VORNA_RES_EnterFriendInvitationLobby
        {
            invitationAchievement = new()
            {
                accomplishedCount = turn.Player.Invited.Count,
                conditionCount = rules.InvitationSteps[^1].Count,
            },
            defaultReward = Rewards.Of(rules, rules.Invitation.RewardId, rules.Invitation.Amount),
            specialRewardList = [.. rules.InvitationSteps.Select(step =>
                new VORNA_ST_FriendInvitationReward { inviteCount = step.Count, reward = Rewards.Of(rules, step.RewardId, step.Amount) })],
            notPlayedFriendList = Page(turn, 0),
            totalPage = PageCount(turn),
        };
    }

    /// <summary>
    /// Rounds up, so 41 names fill 3 pages.
    /// </summary>
    private static int PageCount(Turn turn) => (turn.Rules.PaperFolk.Length + PageSize - 1) / PageSize;

    // Those who can still be invited come first, and the very first is recommended while today allows another invitation.
    private static List<VORNA_ST_NotPlayedFriend> Page(Turn turn, int page)
    {
        var player = turn.Player;
        bool mayInvite = player.InvitationsToday < turn.Rules.Invitation.PerDay;
        // False sorts before true and OrderBy is stable, so both groups keep the order of the
        // rows. The place counts across all the pages, so a recommendation can appear only on page
        // 0.
        var all = turn.Rules.PaperFolk.Select(folk => folk.Name).OrderBy(player.Invited.Contains).Select((name, place) =>
            new VORNA_ST_NotPlayedFriend
            {
                isRecommended = place == 0 && mayInvite && !player.Invited.Contains(name),
                canInvite = !player.Invited.Contains(name),
                userKey = "",
                providerKey = name,
                profileName = name,
                thumbnailUrl = Notices.PictureAddress(turn, Person.PortraitOf(name)),
            });
        return [.. all.Chunk(PageSize).ElementAtOrDefault(page) ?? []];
    }

    private static IMessage Invite(Turn turn, VORNA_REQ_InviteQuibFriend request)
    {
        var (player, rules) = (turn.Player, turn.Rules);
        // Records compare by value, so a new PaperFolk with the same name is found.
        if (!rules.PaperFolk.Contains(new PaperFolk(request.providerKey)))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_FRIEND);
        if (!player.Invited.Add(request.providerKey))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_QUIBFRIEND_ALREADY_INVITED_FRIEND);
        // Raised before the comparison: with 3 a day, the third invitation gives 3 and passes, the
        // fourth gives 4 and is refused.
        if (++player.InvitationsToday > rules.Invitation.PerDay)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_QUIBFRIEND_EXCEED_DAILY_INVITE_LIMIT);

        int count = player.Invited.Count;
        var answer = new VORNA_RES_InviteQuibFriend { defaultReward = Send(rules.Invitation.RewardId, rules.Invitation.Amount) };
        // The count grows by one with each invitation, so a test for equality meets each step once
        // in a period.
        if (Array.Find(rules.InvitationSteps, step => step.Count == count) is { } reached)
            answer.specialReward = new() { inviteCount = count, reward = Send(reached.RewardId, reached.Amount) };
        return answer;

        // Mails the reward and also returns it, so that the answer can show what was sent.
        VORNA_ST_Reward Send(int rewardId, int amount) =>
            Mail.SendGift(turn, VORNA_ENUM_Mail.FRIEND_INVITE_REWARD, rewardId, amount, new { inviteCount = count });
    }
}
