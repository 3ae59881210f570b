using Vorna.Engine;

namespace Vorna;

/// <summary>Knows which events are on.</summary>
public sealed class DEventControlSystem : Component, IVornaComponent
{
    public void Init() { }

    /// <summary>Hands out the events gathered for the next stage, each once.</summary>
    public List<string> GetEventIds() => [];
    public void ResetEventIds() { }
}
