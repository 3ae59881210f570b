namespace Vorna;

/// <summary>The channels of the log: one for each developer, and some subjects.</summary>
public enum Enum_Engineer { Quenn, Vartu, Pellimar, Orsalind, NetworkPacket, Push, Measure, Sound, Count }
