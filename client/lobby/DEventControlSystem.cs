using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps the events that have been applied to the stage until a request takes them along.</summary>
public sealed class DEventControlSystem : Component, IVornaComponent
{
    private readonly List<string> _eventIds = [];

    public void Init() { }

    public void AddEventIds(IEnumerable<string> ids) => _eventIds.AddRange(ids);
    public void ResetEventIds() => _eventIds.Clear();

    /// <summary>Hands them out, each once.</summary>
    public List<string> GetEventIds()
    {
        List<string> ids = [.. _eventIds];
        _eventIds.Clear();
        return ids;
    }
}
