namespace Vorna.Engine;

/// <summary>One part of a character's drawing: its slot in the rig, its atlas region, and its position in the drawing.</summary>
public readonly record struct RigPart(string Slot, string Region, float X, float Y, float Width, float Height, string Skin = "default");
