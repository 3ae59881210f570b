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
    private static int _run;

    /// <summary>
    /// None once it has been destroyed, as at the end of the program, until there is a new one: what runs in last hooks asks with <c>?.</c>
    /// </summary>
    public static T Instance
    {
        get
        {
            if (_instance.Alive() is { } known) return known;
            lock (Gate)
            {
                var found = Find.First<T>();
                if (found == null && _instance != null && _run == Loop.Run) return null!;
                _run = Loop.Run;
                return _instance = found ?? Create();
            }
        }
    }

    private static T Create()
    {
        var holder = new GameObject(typeof(T).Name);
        holder.Persist();
        return (T)holder.Add(Activator.CreateInstance<T>());
    }

    protected override void OnDestroyed() => (_instance, _run) = (_instance ?? this as T, Loop.Run);
}
