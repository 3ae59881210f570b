namespace Vorna.Engine;

/// <summary>The named layers of the drawing order, from back to front.</summary>
public static class SortingLayers
{
    private static string[] _names = ["Default"];

    public static void Define(params string[] names) => _names = names;

    public static int Index(string name)
    {
        int index = Array.IndexOf(_names, name);
        if (index < 0) throw new ArgumentException($"There is no sorting layer '{name}'.");
        return index;
    }
}

/// <summary>Object layers by name, 0 to 31; a camera shows those in its mask.</summary>
public static class Layers
{
    private static readonly List<string> Names = ["Default", "UI"];

    public static void Define(params string[] names)
    {
        foreach (string name in names) if (!Names.Contains(name)) Names.Add(name);
        if (Names.Count > 32) throw new ArgumentException("More than 32 layers.");
    }

    public static int Index(string name)
    {
        int index = Names.IndexOf(name);
        if (index < 0) throw new ArgumentException($"There is no layer '{name}'.");
        return index;
    }

    public static uint Mask(params string[] names) => names.Aggregate(0u, (mask, name) => mask | 1u << Index(name));
}
