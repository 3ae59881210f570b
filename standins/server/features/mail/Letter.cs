using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>The sender of a friend's mail, as the receiver sees them. The key must not be one that can log in.</summary>
/// <param name="Picture">The name of a served picture. Its address isn't stored, since the server's port may change.</param>
sealed record MailSender(string UserKey, string Nickname, string Picture);

/// <summary>One mail in a player's box. Only a friend's has a sender; the others are gifts.</summary>
/// <param name="Attribute">The JSON that the game needs for its text; empty if the kind needs none.</param>
sealed record Letter(long Id, VORNA_ENUM_Mail Kind, int RewardId, int Amount, string Attribute, DateTimeOffset SentAt, MailSender? Sender)
{
    public bool IsGift => Sender == null;

    public DateTimeOffset KeptUntil(Rules rules) => SentAt.AddDays(IsGift ? rules.Post.GiftDays : rules.Post.FriendDays);

    /// <summary>The seconds left in which it earns a bonus; zero if it has no bonus.</summary>
    public long BonusSeconds(Turn turn) => Kind is VORNA_ENUM_Mail.HEART_PRESENT or VORNA_ENUM_Mail.HEART_REPLY
        ? SecondsUntil(turn, SentAt.AddMinutes(turn.Rules.Post.BonusMinutes))
        : 0;

    public VORNA_ST_GiftMail AsGiftMail(Turn turn) => new()
    {
        mailId = Id,
        mailType = (int)Kind,
        reward = Rewards.Of(turn.Rules, RewardId, Amount),
        remainTime = SecondsUntil(turn, KeptUntil(turn.Rules)),
        mailAttribute = Attribute,
    };

    public VORNA_ST_FriendMail AsFriendMail(Turn turn) => new()
    {
        mailId = Id,
        mailType = (int)Kind,
        reward = Rewards.Of(turn.Rules, RewardId, Amount),
        bonusReward = BonusSeconds(turn) > 0 ? Rewards.Of(turn.Rules, turn.Rules.Post.BonusRewardId, turn.Rules.Post.BonusAmount) : new(),
        bonusRewardExpireTime = BonusSeconds(turn),
        userKey = Sender!.UserKey,
        nickname = Sender.Nickname,
        thumbnailUrl = Notices.PictureAddress(turn, Sender.Picture),
        remainTime = SecondsUntil(turn, KeptUntil(turn.Rules)),
        mailAttribute = Attribute,
    };

    private static long SecondsUntil(Turn turn, DateTimeOffset end) => Math.Max(0, (long)(end - turn.Now).TotalSeconds);
}
