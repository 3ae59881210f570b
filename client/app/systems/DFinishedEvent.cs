using Vorna.Protocol;

namespace Vorna;

/// <summary>The text of an error by which the server says that an event is over.</summary>
public sealed class DFinishedEvent
{
    public VORNA_ENUM_Event eventType;
}
