/*
 * Adds the details of a joined collect-item event to the event push, parsed from the message's
 * attribute text after conversion.
 */
using Vorna.Protocol;
using VORNA.Network.Push;

namespace VORNA.Network.Push
{
    public class EventAttribute;

    public class MissionCollectItemEventAttribute : EventAttribute
    {
        public string? eventId;
        public string? assetBundle;
    }

    public partial class EventInfo
    {
        /// <summary>The collect-item event that the player has joined, if any.</summary>
        public EventAttribute? eventAttribute;

        /// <summary>
        /// One of the two is enough; a company mission alone counts as running, though
        /// eventAttribute may then be null.
        /// </summary>
        public bool IsRunningEvent() => isStartCompanyMission || isJoinedMissionCollectItem;
    }
}

namespace VORNA.Network
{
    public static partial class VORNA_PUSH_EventInfoConverter
    {
        /// <summary>
        /// The flag decides, not the text: for a player who hasn't joined, the text isn't parsed.
        /// </summary>
        static partial void Finish(VORNA_PUSH_EventInfo message, EventInfo model) =>
            model.eventAttribute = message.isJoinedMissionCollectItem
                ? AttributeText.Read<MissionCollectItemEventAttribute>(message.eventAttribute)
                : null;
    }
}
