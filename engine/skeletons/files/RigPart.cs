namespace Vorna.Engine;

/// <summary>
/// One drawn part of a character: which slot of the rig it is, the atlas region with its picture, and where that lies in the drawing.
/// </summary>
public readonly record struct RigPart(string Slot, string Region, float X, float Y, float Width, float Height, string Skin = "default");
