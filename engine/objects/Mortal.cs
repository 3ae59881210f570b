namespace Vorna.Engine;

/// <summary>What can be destroyed while others still hold a reference to it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Mortal
{
    /// <summary>The object, or null once it has been destroyed: <c>target.Alive()?.Play()</c>.</summary>
    public static T? Alive<T>(this T? target) where T : class, IMortal => target is { IsDestroyed: false } ? target : null;
}
