using Vorna.Engine;

namespace Vorna;

/// <summary>A manager of which the game has one. It is found in the scene or made on first use, and then outlives every scene.</summary>
public abstract class DSingleton<T> : Component where T : Component, new()
{
    static readonly Lock gate = new();
    static T? instance;
    static bool isClosingApp;

    /// <summary>Null once the game is closing, so that nobody's last hook brings a manager back.</summary>
    public static T Instance
    {
        get
        {
            if (isClosingApp)
                return null!;
            lock (gate)
            {
                instance = instance.Alive() ?? Find.First<T>();
                if (instance == null)
                {
                    var holder = new GameObject(typeof(T).Name);
                    holder.Persist();
                    instance = holder.Add<T>();
                }
                return instance;
            }
        }
    }

    protected override void OnEnabled() => isClosingApp = false;

    protected override void OnDestroyed() => isClosingApp = true;
}
