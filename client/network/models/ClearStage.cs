using Vorna.Protocol;
using VORNA.Network.Request;

namespace VORNA.Network.Request
{
    public partial class ClearStage
    {
        /// <summary>What the stage did to the character that the player played with: one of the list, or null.</summary>
        public CharacterLevelUpResult? equippedCharacter;
    }
}

namespace VORNA.Network
{
    public static partial class VORNA_RES_ClearStageConverter
    {
        static partial void Finish(VORNA_RES_ClearStage message, ClearStage model) =>
            model.equippedCharacter = model.characterLevelUpResultList.Find(result =>
                result.characterResult.id == message.equippedCharacterId);
    }
}
