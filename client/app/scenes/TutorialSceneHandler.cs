/*
 * Asks the server for entry, loads two audio controllers, and then starts the music and the
 * tutorial check. SceneController calls these steps in that order and waits for each, so the
 * character ids from the answer are set before the tutorial step is checked.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The lobby for players who haven't finished the first tutorial steps.</summary>
public sealed class TutorialSceneHandler : SceneHandler
{
    private const string Music = "BGM_Lobby_Common_1";

    private bool _finishResponse;

    public override IEnumerator<Wait> DoRequestServer()
    {
        RequestEnterTutorialLobby();
        yield return Wait.Until(() => _finishResponse);
    }

    public void RequestEnterTutorialLobby() => NetworkHandler.RequestEnterTutorialLobby(OnResEnterTutorialLobby);

    private void OnResEnterTutorialLobby(DResponse response)
    {
        PopupCameraFoucusOnMe();
        TutorialSystem.SetCharacterIds(response.GetResponseMessage<EnterTutorialLobby>()!.candidateCharacterList);
        // Set last, because it releases DoRequestServer and the steps after it.
        _finishResponse = true;
    }

    public override IEnumerator<Wait> DoStartLoad()
    {
        yield return Wait.For(DSoundPlayer.CreateAudioController(EDAssetBundle.commonSndPrefab, "AudioController_Common"));
        yield return Wait.For(DSoundPlayer.CreateAudioController(EDAssetBundle.outgameSndPrefab, "AudioController_outgame"));
    }

    public override IEnumerator<Wait> DoFinishLoad(object? param)
    {
        yield return Wait.For(base.DoFinishLoad(param));
        yield return Wait.Seconds(0.5f);
        // Music that is already playing this track is left alone instead of being started again.
        if (!DSoundPlayer.IsPlayBGM() || DSoundPlayer.GetCurrentBGM()?.Name != Music) DSoundPlayer.PlayBGM(Music);
        TutorialSystem.CheckNecessaryStep();
        PopupManager.BaseDim?.GameObject.SetActive(false);
    }
}
