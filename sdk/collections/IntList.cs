namespace Vorna.Sdk;

public partial class IntList
{
    /// <summary>The numbers of an enumeration's members, which is how an array of them crosses.</summary>
    internal static IntList Of<TEnum>(TEnum[] members) where TEnum : struct, Enum
    {
        var list = new IntList();
        foreach (var member in members)
            list.Add((int)(object)member);
        return list;
    }
}
