namespace Vorna;

/// <summary>The board stands still and may be changed from outside.</summary>
public sealed class DInGameState_Edit : DInGameState;
