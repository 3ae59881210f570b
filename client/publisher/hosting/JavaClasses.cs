using Quartzfen;
using QuibCorp.Yumo.Promotion;

namespace Vorna;

/// <summary>An object or class on a phone's Java side, whose methods are called by name.</summary>
public interface IJavaObject
{
    /// <exception cref="MissingMethodException">It has no such method with such arguments.</exception>
    object? Call(string method, params object?[] args);
}

/// <summary>The desktop's replacements for the Java classes that the bridges call.</summary>
public static class JavaClasses
{
    /// <summary>Reads a static field. The only one is the running activity, which is null on a desktop.</summary>
    public static object? GetStatic(string className, string field) =>
        (className, field) is (NativeService_Android.MAIN_CLASS, "currentActivity")
            ? null
            : throw new MissingFieldException(className, field);

    public static IJavaObject Create(string className) => className switch
    {
        NativeService_Android.FACADE_CLASS => new DesktopFacade(),
        Promotion_Android.AndroidClassName => new DesktopPromotion(),
        _ => throw new TypeLoadException($"There is no class {className}."),
    };
}
