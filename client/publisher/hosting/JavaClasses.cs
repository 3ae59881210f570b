using Quartzfen;
using QuibCorp.Yumo.Promotion;

namespace Vorna;

/// <summary>An object or class on a phone's Java side, whose methods are called by name.</summary>
public interface IJavaObject
{
    /// <exception cref="MissingMethodException">It has no such method with such arguments.</exception>
    object? Call(string method, params object?[] args);
}

/// <summary>What answers on a desktop in place of the Java classes that the bridges name.</summary>
public static class JavaClasses
{
    /// <summary>A desktop has none.</summary>
    public static object? CurrentActivity => null;

    public static IJavaObject Create(string className) => className switch
    {
        NativeService_Android.FACADE_CLASS => new DesktopFacade(),
        Promotion_Android.AndroidClassName => new DesktopPromotion(),
        _ => throw new TypeLoadException($"There is no class {className}."),
    };
}
