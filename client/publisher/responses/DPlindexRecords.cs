namespace VORNA.Quib;

// The shapes in which the analytics service takes a profile and events.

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
