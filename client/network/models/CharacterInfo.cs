/*
 * Resolves the equipped character's id to its entry in the list once a push is converted.
 */
using Vorna.Protocol;
using VORNA.Network.Push;

namespace VORNA.Network.Push
{
    public partial class CharacterInfo
    {
        /// <summary>The equipped character; null if it isn't in the list.</summary>
        public Character? equippedCharacter;
    }
}

namespace VORNA.Network
{
    public static partial class VORNA_PUSH_CharacterInfoConverter
    {
        /// <summary>
        /// Find returns the list's own object, not a copy, so a change to one shows in the other.
        /// </summary>
        static partial void Finish(VORNA_PUSH_CharacterInfo message, CharacterInfo model) =>
            model.equippedCharacter = model.characterList.Find(character => character.id == message.equippedCharacterId);
    }
}
