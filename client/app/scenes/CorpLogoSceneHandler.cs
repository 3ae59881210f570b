/*
 * Starts the native plugin and the sound player, then runs a single routine that shows the logo,
 * plays the movie and switches to the init scene. The NeededNext paths are handed over before the
 * first wait, so their loading can overlap with the logo and the movie.
 */
using Quartzfen;
using Vorna.Engine;

namespace Vorna;

/// <summary>The first scene: the company logo, then the intro movie.</summary>
public sealed class CorpLogoSceneHandler : SceneHandler
{
    // Read in the background while the logo shows.
    private static readonly string[] NeededNext =
    [
        "Movies/intro", "Prefabs/UI/CommonUI_Canvas", "Prefabs/TutorialSystemUI", "Prefabs/LoadingView",
        "Scenes/" + VornaSceneName.Init, "Scenes/" + VornaSceneName.Intro, "Scenes/" + VornaSceneName.Loading,
        "Scenes/" + VornaSceneName.Lobby, "Prefabs/Lobby/LobbyRanking/LobbyRankingUI",
    ];

    [Wired] private GameObject companyLogo = null!;

    protected override void OnStarted()
    {
        NativePluginProxy.Instance.Initialize();
        DSoundPlayer.Initialize();
        StartRoutine(ShowLogo());
    }

    private IEnumerator<Wait> ShowLogo()
    {
        companyLogo.SetActive(true);
        foreach (string path in NeededNext) Resources.Prepare(path);
        yield return Wait.Seconds(1.5f);
        yield return Wait.For(Movie.Play("intro.mp4"));
        yield return Wait.EndOfFrame;
        companyLogo.SetActive(false);
        // LoadSceneImmediately runs none of the handler's loading steps, so the next scene has to
        // begin its work in OnStarted.
        SceneController.Instance.LoadSceneImmediately(VornaSceneName.Init);
    }
}
