using VORNA.Network;

namespace Vorna;

/// <summary>What one character gained in a stage.</summary>
/// <param name="resultInfo">Its experience; null for a character that the player doesn't own.</param>
/// <param name="blockInfo">Blocks and magic stones of its colour.</param>
public sealed record DCharacterExpInfo(DInGameCharacterInfo charInfo, CharacterLevelUpResult? resultInfo, DCharacterExpBlockInfo blockInfo);
