using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Plays the guides to the wishes and to changing the toy.</summary>
public sealed class DTutorialNotifyExecutor : DLobbyNotifyExecutor
{
    private static DTutorialSystem Tutorial => DTutorialSystem.Instance;

    public override bool IsNeedSkipByDailyReset => true;

    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<ToyMissionGuideTutorialNotify>() != null && Load("TutorialToyMission")) yield return UntilComplete();
        if (App.PopNotify<ChangeMyToyTutorialNotify>() != null && Load("TutorialMyToy"))
        {
            // The guide lets the row move again when the player presses this mark.
            _lobbyControl.LobbyUI.SetEnableMoveDioramaView(false);
            _lobbyControl.LobbyUI.SetQuestMarkActive(false, true);
            yield return UntilComplete();
            _lobbyControl.LobbyUI.SetEnableMoveDioramaView(true);
        }
    }

    private static bool Load(string guide)
    {
        PopupManager.SetBlindKeep(false);   // a guide has a dim of its own
        CloseRanking();
        Tutorial.RegisterTutorial(EDRegisterTutorial.Notice, guide);
        return Tutorial.CheckLoadTutorial(EDRegisterTutorial.Notice);
    }

    private static Wait UntilComplete()
    {
        bool isComplete = false;
        Tutorial.onComplete += () => isComplete = true;
        return Wait.Until(() => isComplete);
    }
}
