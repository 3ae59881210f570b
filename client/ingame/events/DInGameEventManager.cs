using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>The events that are on during this stage.</summary>
public sealed class DInGameEventManager : Component, IInGameComponent
{
    public List<DInGameEvent> Events { get; private set; } = [];

    public void Init(DInGameController controller)
    {
        var waiting = DDataManager.Instance.InGameData.InGameEvents;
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
    public bool HasEvent<T>() where T : DInGameEvent => GetEvent<T>() != null;

    /// <summary>
    /// Tells the event that a condition was met once; true when that pays out, and then <see cref="Invoke{T}"/> shows it.
    /// </summary>
    public bool Push<T>(VORNA_ENUM_Mission mission) where T : DInGameEvent => GetEvent<T>()?.Push(mission) == true;
    public void Invoke<T>(DBlockActor block) where T : DInGameEvent => GetEvent<T>()?.Invoke(block);
}
