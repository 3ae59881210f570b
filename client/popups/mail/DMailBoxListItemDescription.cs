using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>One mail, from a friend or from the game, with the times at which it and its bonus expire.</summary>
public sealed class DMailBoxListItemDescription : DListBoxItemDescription
{
    public DMailBoxListItemDescription(FriendMail mail, DMailBoxPopup popup)
    {
        (MailId, MailType, Reward, MailAttribute) = (mail.mailId, mail.mailType, mail.reward, mail.mailAttribute);
        (MailCategory, MailBoxPopup) = (VORNA_ENUM_MailCategory.FRIEND, popup);
        (UserKey, NickName, ThumbnailUrl) = (mail.userKey, mail.nickname, mail.thumbnailUrl);
        RemainTime = mail.remainTime;
        DueSeconds = DueAfter(popup.FriendMailReadAt, RemainTime);
        (BonusReward, BonusRewardExpireTime) = (mail.bonusReward, mail.bonusRewardExpireTime);
        BonusRewardExpireDueSeconds = BonusReward.rewardId == 0 ? 0 : DueAfter(popup.FriendMailReadAt, BonusRewardExpireTime);
    }

    public DMailBoxListItemDescription(GiftMail mail, DMailBoxPopup popup)
    {
        (MailId, MailType, Reward, MailAttribute) = (mail.mailId, mail.mailType, mail.reward, mail.mailAttribute);
        (MailCategory, MailBoxPopup) = (VORNA_ENUM_MailCategory.GIFT, popup);
        RemainTime = mail.remainTime;
        DueSeconds = DueAfter(popup.GiftMailReadAt, RemainTime);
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

    /// <summary>Seconds that were left when the answer came.</summary>
    public long RemainTime { get; }
    public long BonusRewardExpireTime { get; }

    /// <summary>The same two as absolute times, in UTC seconds.</summary>
    public long DueSeconds { get; }
    public long BonusRewardExpireDueSeconds { get; }

    public bool IsGift => MailCategory == VORNA_ENUM_MailCategory.GIFT;
    public bool BringsHeart => MailType is VORNA_ENUM_Mail.HEART_PRESENT or VORNA_ENUM_Mail.HEART_REPLY or VORNA_ENUM_Mail.HEART_SHOWOFF;

    /// <summary>A parcel or a surprise box, which turns into what it holds.</summary>
    public bool IsBox =>
        GameData.ItemDescriptorManager.Get(Reward)?.ItemCategory is VORNA_ENUM_ItemCategory.PACKAGE or VORNA_ENUM_ItemCategory.RANDOMBOX;

    /// <summary>Boxes and toys are opened with an animation, and a request is answered from its row.</summary>
    public bool CanBeTakenWithOthers => Reward.rewardType == VORNA_ENUM_Reward.ITEM
        ? !IsBox && MailType != VORNA_ENUM_Mail.HEART_REQUEST
        : Reward.rewardType != VORNA_ENUM_Reward.CHARACTER;

    /// <summary>Below zero once it has expired.</summary>
    public long GetRemianTime() => DueSeconds - DateUtil.GetUtcTimeStamp();

    // Clamped, so that no value from the server can overflow a date.
    private static long DueAfter(long readAt, long seconds) => readAt + Math.Clamp(seconds, -1, int.MaxValue);
}
