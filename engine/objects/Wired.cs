namespace Vorna.Engine;

/// <summary>
/// Marks a private field or a property that templates can set and that is copied with its object. Public fields need no mark. On a
/// class, it marks a record that templates can contain and that is copied member by member.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class WiredAttribute : Attribute;

/// <summary>Marks a wired string as a key of the text tables, so that the content check verifies it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Orders a component's per-frame hooks relative to those of others. The default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
