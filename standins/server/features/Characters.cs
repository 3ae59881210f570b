/*
 * Registers the handler that changes a player's equipped toy and confirms the new one in its
 * answer.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>What players do with their toys between stages.</summary>
sealed class Characters : Feature
{
    public override void Serve(Requests requests) => requests.On<VORNA_REQ_EquipCharacter>(EquipCharacter);

    private static IMessage EquipCharacter(Turn turn, VORNA_REQ_EquipCharacter request)
    {
        // Checked before the assignment, so a refused request leaves the toy equipped that was.
        if (!turn.Player.Toys.Exists(toy => toy.Id == request.characterId))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_CHARACTER_NOT_FOUND);
        turn.Player.EquippedToy = request.characterId;
        return new VORNA_RES_EquipCharacter { characterId = request.characterId };
    }
}
