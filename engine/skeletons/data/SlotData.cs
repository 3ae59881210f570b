namespace Vorna.Engine;

/// <summary>A place in the drawing order that shows one attachment at a time.</summary>
/// <param name="Attachment">The name of its attachment in the setup pose, or null.</param>
public sealed record SlotData(string Name, int Bone, string? Attachment, Color Color);
