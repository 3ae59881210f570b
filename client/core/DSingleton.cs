using Vorna.Engine;

namespace Vorna;

/// <summary>
/// A singleton component. It is found in the loaded scenes, or else created on first use and kept across scenes. An instance that is
/// part of a scene is destroyed with it.
/// </summary>
public abstract class DSingleton<T> : Component where T : Component
{
    private static readonly Lock Gate = new();
    private static T? _instance;
    private static int _run;

    /// <summary>
    /// Null after the instance has been destroyed, as during shutdown, until another one exists. Code in destroy hooks should use
    /// <c>?.</c>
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
