namespace Vorna.Engine;

/// <summary>A bone as it stands at rest: place, turn (degrees, counterclockwise) and size relative to its parent.</summary>
/// <param name="Parent">Index of the parent, -1 for none.</param>
/// <param name="Level">Turns back by as much as its parents turn, so that what a hand holds stays upright.</param>
public sealed record BoneData(string Name, int Parent, float X, float Y, float Rotation = 0, float ScaleX = 1,
    float ScaleY = 1, bool Level = false);
