using Vorna.Engine;

namespace Vorna;

/// <summary>A character of the stage as it stands around the board.</summary>
public sealed class DCharacterSlot : Component;
