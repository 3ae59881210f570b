using System.Reflection;

namespace M;

/// <summary>Finds classes for the developers' windows.</summary>
public static class MUtilReflect
{
    private static readonly string[] SystemAssemblies = ["System", "Microsoft", "mscorlib", "netstandard", "WindowsBase"];

    /// <summary>The public types of that name, by assembly; null without a name. Test libraries are never searched.</summary>
    /// <param name="className">The short name, or a part of it.</param>
    /// <param name="count">The number of types found.</param>
    /// <param name="ignoreCase">Compares names ignoring case.</param>
    /// <param name="contains">A part of the name is enough.</param>
    /// <param name="ignoreEngine">Leaves out the engine's own types.</param>
    /// <param name="ignoreSystem">Leaves out those of the platform.</param>
    /// <param name="onlyClass">Leaves out structs, interfaces and enumerations.</param>
    public static Dictionary<Assembly, List<Type>>? GetTypesByName(string className, out int count,
        bool ignoreCase, bool contains, bool ignoreEngine, bool ignoreSystem, bool onlyClass)
    {
        count = 0;
        if (string.IsNullOrEmpty(className)) return null;
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        var found = AppDomain.CurrentDomain.GetAssemblies().Where(IsSearched)
            .SelectMany(assembly => assembly.GetExportedTypes()).Where(IsMeant)
            .GroupBy(type => type.Assembly).ToDictionary(types => types.Key, types => types.ToList());
        count = found.Values.Sum(types => types.Count);
        return found;

        bool IsSearched(Assembly assembly)
        {
            string name = assembly.GetName().Name ?? "";
            return !assembly.IsDynamic && !name.StartsWith("xunit", StringComparison.OrdinalIgnoreCase)
                && !(ignoreEngine && assembly == typeof(Vorna.Engine.Loop).Assembly)
                && !(ignoreSystem
                    && SystemAssemblies.Any(system => name == system || name.StartsWith(system + ".", StringComparison.Ordinal)));
        }

        bool IsMeant(Type type) =>
            (type.IsClass || !onlyClass)
                && (contains ? type.Name.Contains(className, comparison) : type.Name.Equals(className, comparison));
    }
}
