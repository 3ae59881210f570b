namespace Vorna.Engine;

/// <summary>Brings the interface into its places before it is drawn.</summary>
public static class Layout
{
    internal static void Run() => Canvas.PlaceAll();

    internal static void Changed(Transform element) { }
}
