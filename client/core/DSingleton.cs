using Vorna.Engine;

namespace Vorna;

/// <summary>
/// A manager of which there is one: found in the loaded scenes or made on first use, and then kept across scenes.
/// One that a scene brings along dies with that scene.
/// </summary>
public abstract class DSingleton<T> : Component where T : Component
{
    private static readonly Lock Gate = new();
    private static T? _instance;
    private static int _closedIn;

    /// <summary>None once it has been destroyed at the end of the program: what runs in last hooks asks with <c>?.</c></summary>
    public static T Instance
    {
        get
        {
            if (_closedIn == Loop.Run && _closedIn != 0) return null!;
            if (_instance.Alive() is { } known) return known;
            lock (Gate) return _instance = _instance.Alive() ?? Find.First<T>() ?? Create();
        }
    }

    private static T Create()
    {
        var holder = new GameObject(typeof(T).Name);
        holder.Persist();
        return (T)holder.Add(Activator.CreateInstance<T>());
    }

    protected override void OnEnabled() => _closedIn = 0;
    protected override void OnDestroyed() => _closedIn = Loop.Run;
}
