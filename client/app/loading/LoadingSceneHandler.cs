/*
 * Bridges two scenes. DoFinishLoad receives the target, NextSceneLoad picks the panel to show, and
 * DoLoadingScene frees the old assets and loads the target beside this scene. When that is loaded,
 * LoadDoneProcess waits out the rest of the minimum time, unloads this scene and fades in the next
 * one. Memory.BeginSceneChange is called on the way, and OnDestroyed calls its counterpart
 * EndSceneChange.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// The loading scene between lobby and stage. It releases the previous scene's assets, prepares the next scene, stays for a minimum
/// time, and then fades the next scene in.
/// </summary>
public sealed class LoadingSceneHandler : SceneHandler
{
    [Wired] private DAppearCharacterPanel _characterPanel = null!;
    [Wired] private DLoadingTipPanel _loadingTipPanel = null!;
    [Wired] private float _toDefaultEnsureDuration = 0.5f;
    [Wired] private float _toLobbyEnsureDuration = 1.2f;
    [Wired] private float _toIngameEnsureDuration = 0.5f;

    public override IEnumerator<Wait> DoFinishLoad(object? param)
    {
        yield return Wait.For(base.DoFinishLoad(param));
        // Without scene data there is no target, so nothing is loaded from here.
        if (param is not EyeCatchSceneData next) yield break;
        DCommonUI.Instance.SetActiveTopUI(false);
        DSoundPlayer.StopBGM(1);
        NextSceneLoad(next.nextSceneName, next.OnComplete);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Memory.EndSceneChange();
    }

    private void NextSceneLoad(string nextScene, Action? onCompleted)
    {
        bool toStage = nextScene == VornaSceneName.Game;
        _characterPanel.GameObject.SetActive(toStage);
        _loadingTipPanel.GameObject.SetActive(!toStage);
        try
        {
            if (toStage) _characterPanel.Initialize();
            else _loadingTipPanel.Initialize(nextScene);
        }
        finally   // a fault in what it shows mustn't keep anybody here
        {
            // Picks the minimum stay by target. With the default values that is 0.5 seconds for a
            // stage, 1.2 for the lobby and 0.5 for anything else.
            StartRoutine(DoLoadingScene(nextScene, toStage ? _toIngameEnsureDuration
                : nextScene == VornaSceneName.Lobby ? _toLobbyEnsureDuration : _toDefaultEnsureDuration, onCompleted));
        }
    }

    private IEnumerator<Wait> DoLoadingScene(string nextScene, float ensureDuration, Action? onCompleted)
    {
        // Taken before the unloading, so the time spent on that counts towards the minimum stay.
        double start = Clock.RealTime;
        UnloadLegacyResources();
        Memory.BeginSceneChange();
        if (nextScene == VornaSceneName.Game)
        {
            App.ClearNotificationStorage();
            // Stage assets are loaded after the old ones are released and before the scene that
            // uses them.
            yield return Wait.For(ResourceSystem.PreLoadForInGame());
        }
        // Additive, because this scene has to stay on screen until LoadDoneProcess unloads it.
        SceneController.Instance.LoadSceneAsync(nextScene, Enum_LoadSceneMode.Additive, () =>
        {
            Memory.Collect();
            // Only the missing part is waited for: with a minimum of 1.2 seconds, a load of 0.9
            // leaves 0.3, and one of 2 seconds leaves 0.
            float remaining = Math.Max(0, ensureDuration - (float)(Clock.RealTime - start));
            StartRoutine(LoadDoneProcess(SceneController.Instance.GetSceneHandler<SceneHandler>(nextScene), remaining, onCompleted));
        });
    }

    /// <summary>What the last scene showed, now that it is gone.</summary>
    private static void UnloadLegacyResources()
    {
        DApplicationVorna.At<DSnapShotManager>().Dispose();
        DUIEventUtil.ClearRegistedBtns();
        DEffectSystem.Instance.ClearPool();
        PopupManager.ClearPopupManager();
        ResourceSystem.UnloadSpecificResources(true);
    }

    private static IEnumerator<Wait> LoadDoneProcess(SceneHandler? handler, float remainDuration, Action? onCompleted)
    {
        yield return Wait.Seconds(remainDuration);
        // No yield follows, so the fade is started in the same step that unloads the scene this
        // routine was started from.
        SceneController.Instance.UnloadScene(VornaSceneName.Loading);
        PopupManager.SetInputProect(true);   // nobody means to press what is still black
        ScreenFade.Fade(Color.Black, 1, 0, 0.8f, onComplete: () =>
        {
            // Input is released before the callbacks, so a fault in one of them can't leave it
            // blocked.
            PopupManager.SetInputProect(false);
            onCompleted?.Invoke();
            // The fade takes 0.8 seconds, and the handler may be null or gone by then, hence the
            // check.
            handler.Alive()?.AfterLoadingFadeOut();
        });
    }
}
