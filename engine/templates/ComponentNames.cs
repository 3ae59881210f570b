using System.Reflection;

namespace Vorna.Engine;

/// <summary>All component classes by their short names: the only classes that a template can name.</summary>
public static class ComponentNames
{
    private static readonly Lazy<Dictionary<string, List<Type>>> Known = new(Collect);

    /// <summary>Classes that share a short name and would be ambiguous in templates.</summary>
    public static IEnumerable<IReadOnlyList<Type>> Clashes => Known.Value.Values.Where(types => types.Count > 1);

    public static Type? Find(string name) => Known.Value.TryGetValue(name, out var types) ? types[0] : null;

    private static Dictionary<string, List<Type>> Collect()
    {
        var names = new Dictionary<string, List<Type>>();
        foreach (var type in AllTypes().Where(CanBeNamed))
        {
            if (!names.TryGetValue(type.Name, out var types)) names[type.Name] = types = [];
            types.Add(type);
        }
        return names;
    }

    internal static IEnumerable<Type> AllTypes() => Assemblies().SelectMany(TypesOf);

    private static bool CanBeNamed(Type type) =>
        type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsNestedPrivate && !type.ContainsGenericParameters
        && type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null;

    /// <summary>All of the game's loaded assemblies and those they reference, which may not be loaded yet.</summary>
    private static IEnumerable<Assembly> Assemblies()
    {
        string engine = typeof(Component).Assembly.GetName().Name!, rootName = engine[..engine.IndexOf('.')];
        var found = new Dictionary<string, Assembly>();
        var open = new Queue<Assembly>(AppDomain.CurrentDomain.GetAssemblies()
            .Where(a => a.GetName().Name!.StartsWith(rootName, StringComparison.Ordinal)));
        while (open.TryDequeue(out var assembly))
        {
            if (!found.TryAdd(assembly.GetName().Name!, assembly)) continue;
            foreach (var reference in assembly.GetReferencedAssemblies())
                if (reference.Name!.StartsWith(rootName, StringComparison.Ordinal) && !found.ContainsKey(reference.Name))
                    open.Enqueue(Assembly.Load(reference));
        }
        return found.Values;
    }

    /// <summary>Skips types whose base class is in a missing library; they can't be components.</summary>
    private static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try { return assembly.GetTypes(); }
        catch (ReflectionTypeLoadException error) { return error.Types.OfType<Type>(); }
    }
}
