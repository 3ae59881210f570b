namespace Vorna.Engine;

/// <summary>
/// Marks a private field or a property that templates may set and copies take over. Public fields need no mark.
/// On a class: its objects are records inside templates, copied with their wired members.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class WiredAttribute : Attribute;

/// <summary>Marks a wired text that is a key of the game's text tables; the content's check looks for its text.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Where a component stands among the per-frame hooks of all; most have no number (0).</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
