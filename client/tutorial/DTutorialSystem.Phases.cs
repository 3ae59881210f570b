using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

// The four phases of a new player. The server knows which of them remain, so each can be resumed after a restart.
public sealed partial class DTutorialSystem
{
    private const int PracticeBlockScore = 100;

    /// <summary>The toys that a new player chooses from.</summary>
    public List<int> CharacterIDs { get; private set; } = [];
    public int SelectCharacterID { get; set; }

    /// <summary>Whether the practice stage was started from the options, which the lobby then reopens.</summary>
    public bool IsOptionPopup { get; set; }

    public void SetCharacterIds(List<int> characterIds) => CharacterIDs = characterIds;

    /// <summary>Whether any of the four phases remains.</summary>
    public bool CheckEnterTutoral() =>
        Remaining is { } left && (left.remainPhase1 || left.remainPhase2 || left.remainPhase3 || left.remainPhase4);

    /// <summary>Begins the first phase that remains.</summary>
    public void CheckNecessaryStep()
    {
        if (Remaining is not { } left) return;
        if (left.remainPhase1) LoadStep(1);
        else if (left.remainPhase2) RequestPlayPracticeTutorialStage(false);
        else if (left.remainPhase3) RequestPlayTutorialStage();
        else if (left.remainPhase4) LoadStep(4);
    }

    public void RequestPlayPracticeTutorialStage(bool optionPopup)
    {
        IsOptionPopup = optionPopup;
        Ask(NetworkHandler.RequestPlayPracticeTutorialStage, OnPlayPracticeStage);
    }

    public void OnPlayPracticeStage(DResponse response)
    {
        var configure = new DInGameConfigure_PlayPracticeTutorialStage(response);
        if (IsOptionPopup) EquipFirstToy();
        App.PlayStage(configure);
    }

    // The boards are made for the toys that a player can begin with.
    private static void EquipFirstToy()
    {
        if (User.RPCharacterInfo.CurrentValue.characterList.MinBy(toy => toy.acquireTimestamp) is not { } first)
            return;
        InGameData.EquippedCharacterInfo = new(new AppearCharacterInGame
        {
            characterId = first.id,
            isOwned = true,
            colorId = GameData.CharacterDescriptorManager.Get(first.id).BlockColorList[0].Id,
            blockScore = PracticeBlockScore,
        }, isEquipped: true);
    }

    /// <summary>After the practice, starts the guided stage, or returns to the lobby after a replay from the options.</summary>
    public void PlayTutorialStage()
    {
        if (Remaining is { remainPhase2: true })
        {
            Ask(NetworkHandler.RequestClearPracticeTutorialStage, _ => RequestPlayTutorialStage());
            return;
        }
        FinishTutorial();
        GoTo(VornaSceneName.Lobby);
    }

    public void RequestPlayTutorialStage() => Ask(NetworkHandler.RequestPlayTutorialStage, OnPlayStage);

    public void OnPlayStage(DResponse response)
    {
        InGameTutorialCharacter = null;
        App.PlayStage(new DInGameConfigure_PlayTutorialStage(response));
    }

    /// <summary>Fetches the present and shows it, or goes straight to the lobby if it was given before.</summary>
    public void RequestTutorialReward()
    {
        if (Remaining is { remainPhase4: true })
        {
            Ask(NetworkHandler.RequestTutorialReward, response => DTutorialCompletePopup.Address.Open(response));
            return;
        }
        FinishTutorial();
        GoTo(VornaSceneName.Lobby);
    }

    private static void GoTo(string scene) => SceneController.Instance.LoadSceneWithEyeCatch(scene, VornaSceneName.Loading);

    // After a refusal without a retry the phase starts again; otherwise a new player would be left on an empty screen.
    private void Ask(Func<Action<DResponse>, PendingRequest> request, Action<DResponse> onAnswer)
    {
        bool isAnswered = false;
        request(response =>
        {
            isAnswered = true;
            onAnswer(response);
        }).OnEnded(() =>
        {
            if (isAnswered) return;
            if (IsOptionPopup) IsOptionPopup = false;
            else StartRoutine(RestartPhase());
        });
    }

    private IEnumerator<Wait> RestartPhase()
    {
        yield return Wait.Until(() => PopupManager.ActivePopupList.Count == 0);
        GoTo(CheckEnterTutoral() ? VornaSceneName.Tutorial : VornaSceneName.Lobby);
        FinishTutorial();
    }
}
