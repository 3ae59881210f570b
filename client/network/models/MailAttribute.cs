/*
 * Turns the attribute text of a mail into an object whose class fits the mail type. The two Finish
 * methods run on a converted mail, one for friend mails and one for gift mails, and each picks the
 * class to parse. The subclasses only hold data; a reader finds out which one it has from mailType
 * or the object's class.
 */
using Vorna.Protocol;

namespace VORNA.Network;

/// <summary>Details of why a mail was sent. The subclass depends on the mail type.</summary>
public class MailAttribute;

public class EventRewardMailAttribute : MailAttribute
{
    public string? eventTitle;
    public VORNA_ENUM_Event eventType;
}

public class RankingRewardMailAttribute : MailAttribute
{
    public string? rankingTitle;
}

public class MissionRewardMailAttribute : MailAttribute
{
    public VORNA_ENUM_MissionCategory missionCategory;
    public bool isSetClear;
}

public class DioramaRewardMailAttribute : MailAttribute
{
    public int characterId;
}

public class GachaRewardMailAttribute : MailAttribute
{
    public string? gachaTitle;
}

public class RandomBoxRewardMailAttribute : MailAttribute
{
    public int itemId;
}

public class FriendInvitationRewardMailAttribute : MailAttribute
{
    public int inviteCount;
}

public class HeartShowOffMailAttribute : MailAttribute
{
    public string? message;
}

public class PurchaseBonusRewardMailAttribute : MailAttribute
{
    public VORNA_ENUM_Shop shopType;
    public int productId;
}

public class UserLevelUpRewardAttribute : MailAttribute
{
    public int level;
}

public partial class FriendMail
{
    /// <summary>
    /// Null unless the mail is a HEART_SHOWOFF.
    /// </summary>
    public MailAttribute? mailAttribute;
}

public partial class GiftMail
{
    /// <summary>
    /// Null for mail types that the gift converter has no case for, so a reader must handle a mail
    /// without details.
    /// </summary>
    public MailAttribute? mailAttribute;
}

public static partial class VORNA_ST_FriendMailConverter
{
    /// <summary>
    /// Friend mails have one type with details, so a condition does here what the switch does for
    /// gift mails. The text of other friend mails isn't parsed.
    /// </summary>
    static partial void Finish(VORNA_ST_FriendMail message, FriendMail model) =>
        model.mailAttribute = model.mailType == VORNA_ENUM_Mail.HEART_SHOWOFF
            ? AttributeText.Read<HeartShowOffMailAttribute>(message.mailAttribute)
            : null;
}

public static partial class VORNA_ST_GiftMailConverter
{
    /// <summary>
    /// The model's mailType must be set before this runs, as it selects the class for the message's
    /// text. A new mail type with details needs a subclass and a case here; without the case, its
    /// mails end up with null.
    /// </summary>
    static partial void Finish(VORNA_ST_GiftMail message, GiftMail model) => model.mailAttribute = model.mailType switch
    {
        VORNA_ENUM_Mail.EVENT_REWARD => AttributeText.Read<EventRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.RANKING_REWARD => AttributeText.Read<RankingRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.MISSION_REWARD => AttributeText.Read<MissionRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.DIORAMA_REWARD => AttributeText.Read<DioramaRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.GACHA_REWARD => AttributeText.Read<GachaRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.USER_LEVEL_UP_REWARD => AttributeText.Read<UserLevelUpRewardAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.RANDOMBOX_REWARD => AttributeText.Read<RandomBoxRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.FRIEND_INVITE_REWARD => AttributeText.Read<FriendInvitationRewardMailAttribute>(message.mailAttribute),
        VORNA_ENUM_Mail.PURCHASE_BONUS_REWARD => AttributeText.Read<PurchaseBonusRewardMailAttribute>(message.mailAttribute),
        _ => null,
    };
}
