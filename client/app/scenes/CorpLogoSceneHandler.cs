using Quartzfen;
using Vorna.Engine;

namespace Vorna;

/// <summary>The first scene: who made the game, then its movie.</summary>
public sealed class CorpLogoSceneHandler : SceneHandler
{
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
        Resources.Prepare("Movies/intro");
        yield return Wait.Seconds(1.5f);
        yield return Wait.For(Movie.Play("intro.mp4"));
        yield return Wait.EndOfFrame;
        companyLogo.SetActive(false);
        SceneController.Instance.LoadSceneImmediately(VornaSceneName.Init);
    }
}
