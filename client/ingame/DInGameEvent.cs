namespace Vorna;

/// <summary>An event that is on during a stage.</summary>
public abstract class DInGameEvent;

public class DInGameEvent_CollectItem : DInGameEvent;
