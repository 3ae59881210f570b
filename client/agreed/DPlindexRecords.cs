namespace VORNA.Quib;

// The analytics service's records for a profile and for events.

public sealed class DPlindexUserProfile
{
    public long userNo;
}

public abstract class DAbstractCustomEvent
{
    public string eventName = "";
}

public sealed class DPlindexPlayCustomEvent : DAbstractCustomEvent;

public sealed class DPlindexPresentSentEvent : DAbstractCustomEvent;
