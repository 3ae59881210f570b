using System.Globalization;
using System.Reflection;

namespace Vorna.Engine;

/// <summary>Lets clips and messages call this method by its name. It may take one argument.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ByNameAttribute : Attribute
{
    /// <summary>The game waits for this call, so the content check requires a clip of the object to make it.</summary>
    public bool IsAwaited { get; set; }
}

/// <summary>Calls the marked methods of an object's components by name.</summary>
public static class Operations
{
    private static readonly Dictionary<(Type, string), MethodInfo?> Known = [];

    /// <summary>
    /// Calls the method on every component that has it, with the first argument of its parameter's type. A text also serves for a number.
    /// Logs a warning and returns false if no component has the method.
    /// </summary>
    public static bool Call(GameObject target, string name, params object?[] arguments)
    {
        bool found = false;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component.IsDestroyed || Method(component.GetType(), name) is not { } method)
                continue;
            found = true;
            try { method.Invoke(component, Arguments(method, arguments)); }
            catch (TargetInvocationException error) { Log.Exception(error.InnerException!); }
            catch (Exception error) { Log.Exception(error); }
        }
        if (!found) Log.Warning($"No component of {target.Path} has an operation '{name}'.");
        return found;
    }

    /// <summary>Calls a method of the named object on the main thread. Can be used from any thread.</summary>
    public static void Send(string objectName, string name, string text) => MainThread.Post(() =>
    {
        if (Find.ByName(objectName) is { } target) Call(target, name, text);
        else Log.Warning($"Message '{name}' for '{objectName}', which isn't there.");
    });

    public static MethodInfo? Method(Type type, string name)
    {
        if (Known.TryGetValue((type, name), out var known)) return known;
        MethodInfo? found = null;
        for (Type? t = type; t != null && found == null; t = t.BaseType)
            found = t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .FirstOrDefault(m => m.Name == name && m.IsDefined(typeof(ByNameAttribute)));
        return Known[(type, name)] = found;
    }

    private static object?[] Arguments(MethodInfo method, object?[] offered)
    {
        if (method.GetParameters() is not [var parameter, ..]) return [];
        var type = parameter.ParameterType;
        if (Array.Find(offered, type.IsInstanceOfType) is { } fitting) return [fitting];
        if (!type.IsValueType) return [null];
        string? text = offered.OfType<string>().FirstOrDefault();
        float number = string.IsNullOrEmpty(text) ? 0 : float.Parse(text, CultureInfo.InvariantCulture);
        return [type == typeof(int) ? (object)(int)number : number];
    }
}
