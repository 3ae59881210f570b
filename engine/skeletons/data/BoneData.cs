namespace Vorna.Engine;

/// <summary>A bone's setup pose: position, rotation (degrees, counterclockwise) and scale relative to its parent.</summary>
/// <param name="Parent">Index of the parent, -1 for none.</param>
/// <param name="Level">Cancels its parents' rotation, so that a held item stays upright.</param>
public sealed record BoneData(string Name, int Parent, float X, float Y, float Rotation = 0, float ScaleX = 1,
    float ScaleY = 1, bool Level = false);
