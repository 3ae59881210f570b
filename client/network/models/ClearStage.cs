/*
 * Picks the equipped character's level-up result out of a stage-clear response once it is
 * converted.
 */
using Vorna.Protocol;
using VORNA.Network.Request;

namespace VORNA.Network.Request
{
    public partial class ClearStage
    {
        /// <summary>The list's entry for the equipped character, or null.</summary>
        public CharacterLevelUpResult? equippedCharacter;
    }
}

namespace VORNA.Network
{
    public static partial class VORNA_RES_ClearStageConverter
    {
        /// <summary>
        /// The id sits one level down, in characterResult; without a match Find gives null, so
        /// readers must check.
        /// </summary>
        static partial void Finish(VORNA_RES_ClearStage message, ClearStage model) =>
            model.equippedCharacter = model.characterLevelUpResultList.Find(result =>
                result.characterResult.id == message.equippedCharacterId);
    }
}
