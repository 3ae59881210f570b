namespace Vorna;

/// <summary>The board is frozen, so that tools can change it.</summary>
public sealed class DInGameState_Edit : DInGameState;
