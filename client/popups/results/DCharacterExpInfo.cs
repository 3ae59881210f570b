using VORNA.Network;

namespace Vorna;

/// <summary>What a stage has brought one of its characters.</summary>
/// <param name="charInfo">The character.</param>
/// <param name="resultInfo">Its experience; null for a character that the player doesn't have.</param>
/// <param name="blockInfo">Blocks and magic stones of its colour.</param>
public sealed record DCharacterExpInfo(DInGameCharacterInfo charInfo, CharacterLevelUpResult? resultInfo, DCharacterExpBlockInfo blockInfo);
