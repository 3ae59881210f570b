/*
 * Wraps the lobby, heart, money and character requests for the game's screens. Each method builds
 * its message with NetworkClient and gives it to Ask, which returns the PendingRequest. Stepping
 * up a diorama passes a WILD_CARD lock, while spending tickets and unlocking a level pass
 * NETWORK_RESPONSE. Only the diorama step changes what its callback receives; the others hand the
 * caller's callback straight on.
 */
using VORNA.Network;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

// The lobby, hearts, characters and their dioramas.
public sealed partial class DNetworkHandler
{
    /// <summary>The callback gets the updated character, not the one that was passed in.</summary>
    public PendingRequest RequestStepUpDiorama(Action<DResponse, Character?> onResStepUpDiorama,
        Action<DResponse>? onError, Character character)
    {
        // Taken before sending, so the callback keeps only the id. User is asked again when the
        // answer arrives, and may return null if it has no such character.
        int id = character.id;
        return Ask(NetworkClient.ReqStepUpDiorama(id, character.diorama.id), answer =>
            onResStepUpDiorama(answer, User.GetCharacter(id)), onError, LOCK_TYPE.WILD_CARD);
    }

    public PendingRequest RequestEnterLobby(Action<DResponse> onEnterLobby) =>
        Ask(NetworkClient.ReqEnterLobby(), onEnterLobby);

    public PendingRequest RequestRefreshHeartInfo(Action<DResponse> onRefreshHeartInfo) =>
        Ask(NetworkClient.ReqRefreshHeartInfo(), onRefreshHeartInfo);

    public PendingRequest RequestMoneyInfo(Action<DResponse> onMoneyInfo) =>
        Ask(NetworkClient.ReqMoneyInfo(), onMoneyInfo);

    /// <summary>
    /// For callers without an error callback. The overload below sends the same request, but takes
    /// the callbacks first and the id last.
    /// </summary>
    public PendingRequest RequestEquipCharacter(int id, Action<DResponse> onEquipCharacter) =>
        Ask(NetworkClient.ReqEquipCharacter(id), onEquipCharacter);

    public PendingRequest RequestEquipCharacter(Action<DResponse> onResEquipCharacter, Action<DResponse>? onError, int reqCharacterId) =>
        Ask(NetworkClient.ReqEquipCharacter(reqCharacterId), onResEquipCharacter, onError);

    /// <summary>
    /// The null stands for the error callback, so that the lock can follow it. The ticket count
    /// isn't compared with what the player owns.
    /// </summary>
    public PendingRequest RequestUseCharacterExpTicket(int characterId, int ticketCount, Action<DResponse> onResUseCharacterExpTicket) =>
        Ask(NetworkClient.ReqUseCharacterExpTicket(characterId, ticketCount), onResUseCharacterExpTicket, null, LOCK_TYPE.NETWORK_RESPONSE);

    /// <summary>
    /// Raises the skill's experience instead of the character's. The parameters match
    /// RequestUseCharacterExpTicket, so a mix-up compiles.
    /// </summary>
    public PendingRequest RequestUseCharacterSkillExpTicket(int characterId, int ticketCount,
        Action<DResponse> onResUseCharacterExpTicket) =>
        Ask(NetworkClient.ReqUseCharacterSkillExpTicket(characterId, ticketCount), onResUseCharacterExpTicket,
            null, LOCK_TYPE.NETWORK_RESPONSE);

    public PendingRequest RequestEnterCharacterInven(Action<DResponse> onResEnterCharacterInven, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterCharacterInven(), onResEnterCharacterInven, onError);

    /// <summary>
    /// Takes a character's id, as the ticket requests do, but also lets the caller handle an error.
    /// </summary>
    public PendingRequest RequestUnlockCharacterLevel(Action<DResponse> onResUnlockCharacterLevel,
        Action<DResponse>? onError, int characterId) =>
        Ask(NetworkClient.ReqUnlcokCharacterLevel(characterId), onResUnlockCharacterLevel, onError, LOCK_TYPE.NETWORK_RESPONSE);

    public PendingRequest RequestDioramaInven(Action<DResponse> onResDioramaInven, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterDioramaInven(), onResDioramaInven, onError);

    /// <summary>
    /// Needs the diorama's id, not the character's; both are ints. RequestStepUpDiorama sends both
    /// ids.
    /// </summary>
    public PendingRequest RequestDioramaStepUpReward(Action<DResponse> onResDioramaStepUpReward,
        Action<DResponse>? onError, int dioramaId) =>
        Ask(NetworkClient.ReqDioramaStepUpReward(dioramaId), onResDioramaStepUpReward, onError);
}
