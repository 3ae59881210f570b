using Vorna.Protocol;

namespace Vorna;

/// <summary>The JSON in the message of a server error that says that an event has ended.</summary>
public sealed class DFinishedEvent
{
    public VORNA_ENUM_Event eventType;
}
