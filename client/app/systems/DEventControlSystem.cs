using Vorna.Engine;

namespace Vorna;

/// <summary>Gathers the events that apply to the next stage, for the requests that tell the server of them.</summary>
public sealed class DEventControlSystem : Component, IVornaComponent
{
    private readonly List<string> _eventIdList = [];

    public void Init() { }

    public void AddEventId(string eventId) => _eventIdList.Add(eventId);
    public void AddEventIds(List<string> eventIds) => _eventIdList.AddRange(eventIds);

    /// <summary>Hands out what has been gathered, each once.</summary>
    public List<string> GetEventIds()
    {
        List<string> ids = [.. _eventIdList];
        _eventIdList.Clear();
        return ids;
    }

    public void ResetEventIds() => _eventIdList.Clear();
}
