namespace Vorna.Sdk;

public partial class IntList
{
    /// <summary>An array of enum values crosses the boundary as a list of their numbers.</summary>
    internal static IntList Of<TEnum>(TEnum[] members) where TEnum : struct, Enum
    {
        var list = new IntList();
        foreach (var member in members)
            list.Add((int)(object)member);
        return list;
    }
}
