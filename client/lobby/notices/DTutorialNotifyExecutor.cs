using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Plays the guides to the wishes and to changing the toy.</summary>
public sealed class DTutorialNotifyExecutor : DLobbyNotifyExecutor
{
    public override bool IsNeedSkipByDailyReset => true;

    public bool HasTutorialMessage => App.HasNotify<ToyMissionGuideTutorialNotify>() || App.HasNotify<ChangeMyToyTutorialNotify>();

    public override IEnumerator<Wait> Execute()
    {
        if (!HasTutorialMessage) yield break;
        PopupManager.SetBlindKeep(false);   // a guide has its own dim
        yield return Wait.For(ToyMissionGuide());
        yield return Wait.For(ChangeMyToyGuide());
    }

    public IEnumerator<Wait> ToyMissionGuide()
    {
        if (App.PopNotify<ToyMissionGuideTutorialNotify>() != null && Load("TutorialToyMission"))
            yield return Wait.For(UntilComplete());
    }

    public IEnumerator<Wait> ChangeMyToyGuide()
    {
        if (App.PopNotify<ChangeMyToyTutorialNotify>() == null || !Load("TutorialMyToy"))
            yield break;
        var lobby = _lobbyControl.LobbyUI;
        lobby.SetEnableMoveDioramaView(false);   // the guide allows moves again when the player presses the right mark
        lobby.SetQuestMarkActive(false, true);
        yield return Wait.For(UntilComplete());
        lobby.SetEnableMoveDioramaView(true);
    }

    private static bool Load(string guide)
    {
        CloseRanking();
        TutorialSystem.RegisterTutorial(EDRegisterTutorial.Notice, guide);
        return TutorialSystem.CheckLoadTutorial(EDRegisterTutorial.Notice);
    }

    private static IEnumerator<Wait> UntilComplete()
    {
        bool isComplete = false;
        TutorialSystem.onComplete += () => isComplete = true;
        try
        {
            yield return Wait.Until(() => isComplete);
        }
        finally
        {
            // A player who pressed Play just before the guide began can leave the lobby in the middle of it.
            if (!isComplete && !Loop.IsEnding) TutorialSystem.FinishTutorial();
        }
    }
}
