/*
 * Shows the download screen until its routine completes, then initializes the resources and loads
 * the tables from them. If the tables can't be read, the step offers a restart and never reaches
 * OnEnd, so no later step runs without them.
 */
using System.Text.Json;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>Brings the downloaded content up to date and loads what the whole game needs of it.</summary>
public sealed class DIntroCDNDownAndLoadDataStep : DIntroStepBase
{
    protected override IEnumerator<Wait> UpdatePlay()
    {
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.CDN_DOWNLOAD_S);
        var screen = _introSceneHandler.AssetDownloadUI;
        screen.GameObject.SetActive(true);
        yield return Wait.For(screen.DoAssetBudleDownLoad());
        yield return Wait.Seconds(0.1f);
        screen.GameObject.SetActive(false);

        yield return Wait.For(ResourceSystem.InitializeCDNDownAfter());
        if (!TryLoadTables())
        {
            DAssetBundleDownloadUI.RetryConnectServer();
            yield return Wait.Until(() => false);   // both choices leave this scene
        }
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.CDN_DOWNLOAD_E);
        // CheckPlay repeats UpdatePlay until this call, so leaving it out would run the whole
        // download check again.
        OnEnd();
    }

    private static bool TryLoadTables()
    {
        try
        {
            GameData.InitializeFromAsset();
            return true;
        }
        catch (Exception error) when (error is IOException or JsonException or ArgumentException)
        {
            Log.Warning($"The downloaded tables can't be used: {error.Message}");
            // Done before the restart popup opens, so the entry is already forgotten when the
            // player chooses.
            DAssetBundleManager.Instance.AssetbundleCache.Forget("table");
            return false;
        }
    }
}
