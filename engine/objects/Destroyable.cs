namespace Vorna.Engine;

/// <summary>What can be destroyed while others still hold a reference to it.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}

public static class Destroyable
{
    /// <summary>The object, or null once it has been destroyed: <c>target.Alive()?.Play()</c>.</summary>
    public static T? Alive<T>(this T? target) where T : class, IDestroyable => target is { IsDestroyed: false } ? target : null;
}
