using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>Brings the downloaded content up to date and loads what the whole game needs of it.</summary>
public sealed class DIntroCDNDownAndLoadDataStep : DIntroStepBase
{
    protected override IEnumerator<Wait> UpdatePlay()
    {
        QuibService.UserInflowIndex(VORNA_ENUM_GameFlow.CDN_DOWNLOAD_S);
        var screen = _introSceneHandler.AssetDownloadUI;
        screen.GameObject.SetActive(true);
        yield return Wait.For(screen.DoAssetBudleDownLoad());
        yield return Wait.Seconds(0.1f);
        screen.GameObject.SetActive(false);

        yield return Wait.For(DResourceSystem.Instance.InitializeCDNDownAfter());
        DDataManager.Instance.GameData.InitializeFromAsset();
        QuibService.UserInflowIndex(VORNA_ENUM_GameFlow.CDN_DOWNLOAD_E);
        OnEnd();
    }
}
