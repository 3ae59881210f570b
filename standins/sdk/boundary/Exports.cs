using System.Reflection;

namespace Vorna.StandIn;

/// <summary>Replaces the system's loader: loads a library by name and finds its exports.</summary>
public static partial class Exports
{
    public static bool Load(string library) => Libraries.ContainsKey(library);

    /// <summary>The address of a C function, or null if that library doesn't export the name.</summary>
    public static nint? Find(string library, string export) =>
        Libraries[library].GetMethod(export, BindingFlags.Public | BindingFlags.Static)?.MethodHandle.GetFunctionPointer();

    internal static bool AnswersLater(string operation) => LaterOperations.Contains(operation);
}
