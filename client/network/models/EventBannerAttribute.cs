/*
 * Gives an event banner its typed progress. Once a banner is converted, Finish chooses a subclass
 * by event type, parses the message's attribute text into it and stores it in the model.
 */
using Vorna.Protocol;

namespace VORNA.Network;

/// <summary>The progress shown on an event's banner. The subclass depends on the event type.</summary>
public class EventBannerAttribute;

public class LoginPresenceEventBannerAttribute : EventBannerAttribute
{
    public int round;
}

public class AchievementLevelEventBannerAttribute : EventBannerAttribute
{
    public int level;
}

public class MissionCollectItemEventBannerAttribute : EventBannerAttribute
{
    public bool isLock;
}

public partial class EventBannerInfo
{
    /// <summary>
    /// Null for event types without a subclass, so check before use.
    /// </summary>
    public EventBannerAttribute? eventBannerAttribute;
}

public static partial class VORNA_ST_EventBannerInfoConverter
{
    /// <summary>
    /// The type comes from the model but the text from the message, so the model's eventType must
    /// be set before this runs. A new kind of attribute needs a subclass and a case here.
    /// </summary>
    static partial void Finish(VORNA_ST_EventBannerInfo message, EventBannerInfo model) =>
        model.eventBannerAttribute = model.eventType switch
        {
            VORNA_ENUM_Event.LOGIN_PRESENCE => AttributeText.Read<LoginPresenceEventBannerAttribute>(message.eventAttribute),
            VORNA_ENUM_Event.ACHIEVEMENT_LEVEL => AttributeText.Read<AchievementLevelEventBannerAttribute>(message.eventAttribute),
            VORNA_ENUM_Event.MISSION_COLLECT_ITEM => AttributeText.Read<MissionCollectItemEventBannerAttribute>(message.eventAttribute),
            _ => null,
        };
}
