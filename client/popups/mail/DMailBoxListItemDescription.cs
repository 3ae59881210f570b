using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>One mail, from a friend or from the game, with the moments at which it and its bonus end.</summary>
public sealed class DMailBoxListItemDescription : DListBoxItemDescription
{
    /// <param name="readAt">When the answer with the mail came, in UTC seconds: its times count from then.</param>
    public DMailBoxListItemDescription(FriendMail mail, DMailBoxPopup popup, long readAt)
    {
        (MailId, MailType, Reward, MailAttribute) = (mail.mailId, mail.mailType, mail.reward, mail.mailAttribute);
        (MailCategory, MailBoxPopup) = (VORNA_ENUM_MailCategory.FRIEND, popup);
        (UserKey, NickName, ThumbnailUrl) = (mail.userKey, mail.nickname, mail.thumbnailUrl);
        DueSeconds = DueAfter(readAt, mail.remainTime);
        BonusReward = mail.bonusReward;
        BonusRewardExpireDueSeconds = mail.bonusReward.rewardId == 0 ? 0 : DueAfter(readAt, mail.bonusRewardExpireTime);
    }

    /// <inheritdoc cref="DMailBoxListItemDescription(FriendMail, DMailBoxPopup, long)"/>
    public DMailBoxListItemDescription(GiftMail mail, DMailBoxPopup popup, long readAt)
    {
        (MailId, MailType, Reward, MailAttribute) = (mail.mailId, mail.mailType, mail.reward, mail.mailAttribute);
        (MailCategory, MailBoxPopup) = (VORNA_ENUM_MailCategory.GIFT, popup);
        DueSeconds = DueAfter(readAt, mail.remainTime);
    }

    public long MailId { get; }
    public VORNA_ENUM_MailCategory MailCategory { get; }
    public VORNA_ENUM_Mail MailType { get; }
    public Reward Reward { get; }
    public Reward BonusReward { get; } = new() { rewardType = VORNA_ENUM_Reward.NONE };
    public string UserKey { get; } = "";
    public string NickName { get; } = "";
    public string ThumbnailUrl { get; } = "";
    public DMailBoxPopup MailBoxPopup { get; }
    public MailAttribute? MailAttribute { get; }
    public long DueSeconds { get; }
    public long BonusRewardExpireDueSeconds { get; }

    public bool IsGift => MailCategory == VORNA_ENUM_MailCategory.GIFT;

    /// <summary>A parcel or a surprise box, which turns into what it holds.</summary>
    public bool IsBox =>
        GameData.ItemDescriptorManager.Get(Reward)?.ItemCategory is VORNA_ENUM_ItemCategory.PACKAGE or VORNA_ENUM_ItemCategory.RANDOMBOX;

    /// <summary>Boxes and toys have a show of their own, and a request wants an answer.</summary>
    public bool CanBeTakenWithOthers => Reward.rewardType == VORNA_ENUM_Reward.ITEM
        ? !IsBox && MailType != VORNA_ENUM_Mail.HEART_REQUEST
        : Reward.rewardType != VORNA_ENUM_Reward.CHARACTER;

    /// <summary>Below zero once it has expired.</summary>
    public long GetRemianTime() => DueSeconds - DateUtil.GetUtcTimeStamp();

    // Whatever the server says must stay within the calendar.
    private static long DueAfter(long readAt, long seconds) => readAt + Math.Clamp(seconds, -1, int.MaxValue);
}
