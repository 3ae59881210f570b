namespace Vorna.Engine;

/// <summary>A place in the drawing order that shows one attachment at a time.</summary>
/// <param name="Attachment">What it shows at rest, by name; null for nothing.</param>
public sealed record SlotData(string Name, int Bone, string? Attachment, Color Color);
