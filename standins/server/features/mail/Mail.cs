using System.Text.Json;
using Vorna.Protocol;

namespace Vorna.Server;

sealed record Post(int GiftDays, int FriendDays, int HeartRewardId, int BonusMinutes, int BonusRewardId, int BonusAmount);

sealed partial class Rules
{
    public Post Post => Rows<Post>()[0];
}

/// <summary>Sends and stores mail. The recipient is the player of the given turn; use <see cref="Turn.Other"/> for somebody else.</summary>
sealed class Mail : Feature
{
    public override string[] Migrations =>
    [
        """
        CREATE TABLE mail (
            mailId INTEGER PRIMARY KEY AUTOINCREMENT, userNo INTEGER NOT NULL, kind INTEGER NOT NULL, rewardId INTEGER NOT NULL,
            amount INTEGER NOT NULL, attribute TEXT NOT NULL, sentAt INTEGER NOT NULL, senderKey TEXT, senderName TEXT, senderPicture TEXT);
        CREATE INDEX mailOfPlayer ON mail (userNo);
        """,
    ];

    /// <summary>Sends one reward as a gift, and returns its record for answers and notifies.</summary>
    /// <param name="attribute">What the kind's text needs, such as <c>new { characterId = 3 }</c>; docs/mail.md lists them.</param>
    public static VORNA_ST_Reward SendGift(Turn turn, VORNA_ENUM_Mail kind, int rewardId, int amount, object? attribute = null)
    {
        var reward = Rewards.Of(turn.Rules, rewardId, amount);
        Add(turn, kind, rewardId, amount, attribute, turn.Now, null);
        return reward;
    }

    /// <summary>A heart, a reply, a boast, or the request for a heart. The caller checks limits and waiting times.</summary>
    /// <param name="sentAt">For mail that a neighbour sent while the player was away; defaults to now.</param>
    /// <param name="message">The text key of a boast.</param>
    public static void SendFromFriend(Turn turn, VORNA_ENUM_Mail kind, MailSender sender, DateTimeOffset? sentAt = null,
        string? message = null) =>
        Add(turn, kind, turn.Rules.Post.HeartRewardId, 1, message == null ? null : new { message }, sentAt ?? turn.Now, sender);

    /// <summary>All mail in the player's box, newest first.</summary>
    public static List<Letter> Of(Turn turn) => turn.Store.Rows(
        """
        SELECT mailId, kind, rewardId, amount, attribute, sentAt, senderKey, senderName, senderPicture
        FROM mail WHERE userNo = $1 ORDER BY mailId DESC
        """,
        row => new Letter(row.GetInt64(0), (VORNA_ENUM_Mail)row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), row.GetString(4),
            DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(5)),
            row.IsDBNull(6) ? null : new MailSender(row.GetString(6), row.GetString(7), row.GetString(8))),
        turn.Player.UserNo);

    public static void Remove(Turn turn, Letter letter) => turn.Store.Run("DELETE FROM mail WHERE mailId = $1", letter.Id);

    /// <summary>After the other features, whose CatchUp may send mail that has expired already.</summary>
    public override int Order => 100;

    // When the clock is right again, the mail is no older than when the player last saw it.
    public override void OnClockSet(Turn turn, DateTimeOffset before) =>
        turn.Store.Run("UPDATE mail SET sentAt = min(sentAt + max($1 - $2, 0), $1) WHERE userNo = $3",
            turn.Now.ToUnixTimeSeconds(), before.ToUnixTimeSeconds(), turn.Player.UserNo);

    // Expired gifts are credited automatically, so nothing is lost by staying away.
    public override void CatchUp(Turn turn)
    {
        foreach (var letter in Of(turn).Where(letter => letter.KeptUntil(turn.Rules) <= turn.Now))
        {
            Remove(turn, letter);
            if (letter.IsGift)
                Rewards.Give(turn, letter.RewardId, letter.Amount);
        }
    }

    public override void Describe(Turn turn, PlayerState state) =>
        (state.Mail.friendMailCount, state.Mail.giftMailCount) = turn.Store.Rows(
            "SELECT COUNT(senderKey), COUNT(*) - COUNT(senderKey) FROM mail WHERE userNo = $1",
            row => (row.GetInt32(0), row.GetInt32(1)), turn.Player.UserNo)[0];

    private static void Add(Turn turn, VORNA_ENUM_Mail kind, int rewardId, int amount, object? attribute, DateTimeOffset sentAt,
        MailSender? sender) =>
        turn.Store.Run("INSERT INTO mail VALUES (NULL, $1, $2, $3, $4, $5, $6, $7, $8, $9)",
            turn.Player.UserNo, (int)kind, rewardId, amount, attribute == null ? "" : JsonSerializer.Serialize(attribute),
            sentAt.ToUnixTimeSeconds(), sender?.UserKey, sender?.Nickname, sender?.Picture);
}
