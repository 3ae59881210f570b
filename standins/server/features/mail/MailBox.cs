/*
 * Answers the game's requests about a player's mail. Each handler reads the box afresh through
 * Mail.Of, and those that open or reject mail delete it first and then return the list that is
 * left. Rewards go through Take, which removes the letter and credits its contents, except for
 * toys, which TakeToy handles, and heart requests, which other features answer. Claiming many at
 * once leaves in the box what doesn't fit or needs opening by itself.
 */
using System.Text.Json;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record InsteadOfToy(int RewardId, int Amount);

sealed partial class Rules
{
    public InsteadOfToy InsteadOfToy => Rows<InsteadOfToy>()[0];
}

/// <summary>The mail box requests: listing mail, and claiming one or many.</summary>
sealed class MailBox : Feature
{
    /// <summary>
    /// The serializer skips public fields by default; this makes it write those of the drawn
    /// character too.
    /// </summary>
    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterMailLobby>((turn, _) =>
            new VORNA_RES_EnterMailLobby { friendMailList = FriendMails(turn), giftMailList = GiftMails(turn) });
        requests.On<VORNA_REQ_FriendMailList>((turn, _) => new VORNA_RES_FriendMailList { mailList = FriendMails(turn) });
        requests.On<VORNA_REQ_GiftMailList>((turn, _) => new VORNA_RES_GiftMailList { mailList = GiftMails(turn) });
        requests.On<VORNA_REQ_ReadFriendMail>(ReadFriendMail);
        requests.On<VORNA_REQ_ReadGiftMail>(ReadGiftMail);
        // Initialisers run in the order written, so the claim must stand before the list, or the
        // answer would still show the claimed mail.
        requests.On<VORNA_REQ_ReadFriendMails>((turn, read) =>
            new VORNA_RES_ReadFriendMails
            {
                rewardList = TakeAll(turn, read.mailIdList, gifts: false),
                friendMailList = FriendMails(turn),
            });
        requests.On<VORNA_REQ_ReadGiftMails>((turn, read) =>
            new VORNA_RES_ReadGiftMails { rewardList = TakeAll(turn, read.mailIdList, gifts: true), giftMailList = GiftMails(turn) });
        requests.On<VORNA_REQ_RejectFriendMail>(RejectFriendMail);
    }

    private static List<VORNA_ST_FriendMail> FriendMails(Turn turn) =>
        [.. Mail.Of(turn).Where(letter => !letter.IsGift).Select(letter => letter.AsFriendMail(turn))];

    private static List<VORNA_ST_GiftMail> GiftMails(Turn turn) =>
        [.. Mail.Of(turn).Where(letter => letter.IsGift).Select(letter => letter.AsGiftMail(turn))];

    /// <summary>
    /// Looks only in the player's own box, and the sort must match too: a gift's id in a request
    /// for friend mail is refused as not found.
    /// </summary>
    private static Letter Find(Turn turn, long mailId, bool isGift) =>
        Mail.Of(turn).Find(letter => letter.Id == mailId && letter.IsGift == isGift)
            ?? throw new Refusal(VORNA_ENUM_ErrCode.ERR_MESSAGE_NOT_FOUND_BY_INDEX);

    private static IMessage ReadFriendMail(Turn turn, VORNA_REQ_ReadFriendMail request)
    {
        var letter = Find(turn, request.mailId, isGift: false);
        // A heart request holds nothing to credit. Opening it means granting it, so the features
        // are told who asked, and rewardList isn't set.
        var answer = new VORNA_RES_ReadFriendMail { isAutoReplied = letter.Kind == VORNA_ENUM_Mail.HEART_REQUEST };
        if (answer.isAutoReplied)
        {
            Mail.Remove(turn, letter);
            foreach (var feature in turn.Features)
                feature.OnHeartRequestGranted(turn, letter.Sender!);
        }
        else
            answer.rewardList = Take(turn, letter);
        answer.friendMailList = FriendMails(turn);
        return answer;
    }

    private static IMessage RejectFriendMail(Turn turn, VORNA_REQ_RejectFriendMail request)
    {
        Mail.Remove(turn, Find(turn, request.mailId, isGift: false));
        return new VORNA_RES_RejectFriendMail { friendMailList = FriendMails(turn) };
    }

    private static IMessage ReadGiftMail(Turn turn, VORNA_REQ_ReadGiftMail request)
    {
        var letter = Find(turn, request.mailId, isGift: true);
        return new VORNA_RES_ReadGiftMail
        {
            rewardList = IsToy(turn, letter) ? [TakeToy(turn, letter)] : Take(turn, letter),
            giftMailList = GiftMails(turn),
        };
    }

    /// <summary>
    /// Contents is called once here and its result credited, because for a box each call makes a
    /// new draw.
    /// </summary>
    private static List<VORNA_ST_Reward> Take(Turn turn, Letter letter)
    {
        var contents = Contents(turn, letter);
        Mail.Remove(turn, letter);
        return contents.ConvertAll(reward => Rewards.GiveWhole(turn, reward));
    }

    /// <summary>
    /// Claims what there is room for; the error names the first reward that doesn't fit. Skips mail that is gone and mail that must be
    /// opened individually.
    /// </summary>
    private static List<VORNA_ST_Reward> TakeAll(Turn turn, List<long> mailIds, bool gifts)
    {
        // A set, so an id sent twice is claimed once. The claims follow the order of the box,
        // newest first, not that of the request.
        var asked = mailIds.ToHashSet();
        var taken = new List<VORNA_ST_Reward>();
        foreach (var letter in Mail.Of(turn).Where(letter => letter.IsGift == gifts && asked.Contains(letter.Id)))
        {
            // This must come before Contents, which would draw from a box just to check for room.
            if (letter.Kind == VORNA_ENUM_Mail.HEART_REQUEST || IsToy(turn, letter) || Boxes.IsBox(turn.Rules, letter.RewardId))
                continue;
            // A letter is taken whole or not at all: if its bonus doesn't fit, its main reward
            // stays too. Later letters are still tried, and only the first error is kept.
            if (Contents(turn, letter).Select(reward => Rewards.NoRoomError(turn, reward)).FirstOrDefault(full => full != null) is { } full)
                turn.Error ??= (full.Code, full.Message);
            else
                taken.AddRange(Take(turn, letter));
        }
        return Rewards.Summed(turn.Rules, taken);
    }

    /// <summary>
    /// A box is replaced by what is drawn from it. A heart or reply opened within its bonus time
    /// gets the bonus as one more entry, so it yields two rewards.
    /// </summary>
    private static List<VORNA_ST_Reward> Contents(Turn turn, Letter letter)
    {
        var (rules, post) = (turn.Rules, turn.Rules.Post);
        var contents = Boxes.IsBox(rules, letter.RewardId)
            ? Boxes.Draw(turn, rules.Rewards[letter.RewardId].idValue, letter.Amount)
            : [Rewards.Of(rules, letter.RewardId, letter.Amount)];
        if (letter.BonusSeconds(turn) > 0)
            contents.Add(Rewards.Of(rules, post.BonusRewardId, post.BonusAmount));
        return contents;
    }

    private static bool IsToy(Turn turn, Letter letter) =>
        turn.Rules.Rewards[letter.RewardId].rewardType == (int)VORNA_ENUM_Reward.CHARACTER;

    /// <summary>
    /// Gives one toy, whatever the letter's amount. A toy that the player lacks, or whose skill can
    /// still rise, is drawn; one at the highest skill level is exchanged for tickets.
    /// </summary>
    private static VORNA_ST_Reward TakeToy(Turn turn, Letter letter)
    {
        var rules = turn.Rules;
        var reward = Rewards.Of(rules, letter.RewardId, 1);
        Mail.Remove(turn, letter);
        // A missing toy always enters this block, so below it toy is set and its skill level is at
        // the maximum.
        if (turn.Player.Toys.Find(toy => toy.Id == reward.idValue) is not { } toy || toy.SkillLevel < rules.SkillLevels.Length)
        {
            reward.rewardAttribute = JsonSerializer.Serialize(new { character = Toys.Draw(turn, reward.idValue) }, WithFields);
            return reward;
        }
        // The code tells the game which limit was met. If the highest level were 50, a toy at 30
        // would report the skill limit, and one at 50 the character limit.
        var error = toy.Level < rules.CharacterLevels.Keys.Max()
            ? VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_SKILL_LEVEL
            : VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_LEVEL;
        return Toys.GiveTicketsInstead(turn, toy.Id, error);
    }
}
