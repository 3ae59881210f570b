using VORNA.Network;
using static Vorna.DUIEventLockSystem;

namespace Vorna;

// The lobby, hearts, characters and their dioramas.
public sealed partial class DNetworkHandler
{
    /// <summary>Gives the character as it is after the step, not the one that was passed in.</summary>
    public void RequestStepUpDiorama(Action<DResponse, Character?> onResStepUpDiorama, Action<DResponse>? onError, Character character)
    {
        int id = character.id;
        Ask(NetworkClient.ReqStepUpDiorama(id, character.diorama.id), answer =>
            onResStepUpDiorama(answer, UserData.GetCharacter(id)), onError, LOCK_TYPE.WILD_CARD);
    }

    public void RequestEnterLobby(Action<DResponse> onEnterLobby) =>
        Ask(NetworkClient.ReqEnterLobby(), onEnterLobby);

    public void RequestRefreshHeartInfo(Action<DResponse> onRefreshHeartInfo) =>
        Ask(NetworkClient.ReqRefreshHeartInfo(), onRefreshHeartInfo);

    public void RequestMoneyInfo(Action<DResponse> onMoneyInfo) =>
        Ask(NetworkClient.ReqMoneyInfo(), onMoneyInfo);

    public void RequestEquipCharacter(int id, Action<DResponse> onEquipCharacter) =>
        Ask(NetworkClient.ReqEquipCharacter(id), onEquipCharacter);

    public void RequestEquipCharacter(Action<DResponse> onResEquipCharacter, Action<DResponse>? onError, int reqCharacterId) =>
        Ask(NetworkClient.ReqEquipCharacter(reqCharacterId), onResEquipCharacter, onError);

    public void RequestUseCharacterExpTicket(int characterId, int ticketCount, Action<DResponse> onResUseCharacterExpTicket) =>
        Ask(NetworkClient.ReqUseCharacterExpTicket(characterId, ticketCount), onResUseCharacterExpTicket);

    public void RequestUseCharacterSkillExpTicket(int characterId, int ticketCount, Action<DResponse> onResUseCharacterExpTicket) =>
        Ask(NetworkClient.ReqUseCharacterSkillExpTicket(characterId, ticketCount), onResUseCharacterExpTicket);

    public void RequestEnterCharacterInven(Action<DResponse> onResEnterCharacterInven, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterCharacterInven(), onResEnterCharacterInven, onError);

    public void RequestUnlockCharacterLevel(Action<DResponse> onResUnlockCharacterLevel, Action<DResponse>? onError, int characterId) =>
        Ask(NetworkClient.ReqUnlcokCharacterLevel(characterId), onResUnlockCharacterLevel, onError);

    public void RequestDioramaInven(Action<DResponse> onResDioramaInven, Action<DResponse>? onError) =>
        Ask(NetworkClient.ReqEnterDioramaInven(), onResDioramaInven, onError);

    public void RequestDioramaStepUpReward(Action<DResponse> onResDioramaStepUpReward, Action<DResponse>? onError, int dioramaId) =>
        Ask(NetworkClient.ReqDioramaStepUpReward(dioramaId), onResDioramaStepUpReward, onError);
}
