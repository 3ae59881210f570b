using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>The events that are active during this stage.</summary>
public sealed class DInGameEventManager : Component, IInGameComponent
{
    public List<DInGameEvent> Events { get; private set; } = [];

    public void Init(DInGameController controller)
    {
        var waiting = InGameData.InGameEvents;
        Events = [.. waiting];
        waiting.Clear();
        foreach (var one in Events) one.Init(controller);
    }

    public void Link(DInGameController controller) { }

    public void Dispose()
    {
        foreach (var one in Events) one.Dispose();
        Events = [];
    }

    /// <summary>The event of exactly that class, or null.</summary>
    public T? GetEvent<T>() where T : DInGameEvent => (T?)Events.Find(one => one.GetType() == typeof(T));

    /// <summary>
    /// Counts one fulfilled condition for the event. If that earns items, it returns true and <see cref="Invoke{T}"/> shows them.
    /// </summary>
    public bool Push<T>(VORNA_ENUM_Mission mission) where T : DInGameEvent => GetEvent<T>()?.Push(mission) == true;
    public void Invoke<T>(DBlockActor block) where T : DInGameEvent => GetEvent<T>()?.Invoke(block);

    // Agreed names that nothing uses at present.
    public bool HasEvent<T>() where T : DInGameEvent => GetEvent<T>() != null;
}
