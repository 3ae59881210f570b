/*
 * Pairs a character's id with its state in a stage, which may be null.
 */
using VORNA.Network;

namespace Vorna;

public sealed class DCharacterExpInGame
{
    public int characterId;
    public StageCharacterState? characterState;
}
