/*
 * Once started, connects to a content server, reads its version list and fetches the listed
 * bundles one after another. The component passes itself as the progress sink, so Report moves the
 * bar of the bundle in hand, while Download moves the total bar after each bundle. The list and
 * the cache's versions are set before the first download.
 */
using GAssetBundle.Web;
using Vorna.Engine;

namespace Vorna;

/// <summary>Downloads everything that a content server lists, bundle by bundle, and shows the progress.</summary>
public sealed class AssetBundleTest : Component, IProgress<float>
{
    [Wired] private TextBlock _totalDownloadRatioText = null!, _currentDownloadRatioText = null!, _downloadCountText = null!;
    [Wired] private Image _currentProgress = null!, _totalProgress = null!;
    /// <summary>Empty for the content server that the game would use.</summary>
    [Wired] private string _assetBundleURL = "";

    private static DAssetBundleManager Manager => DAssetBundleManager.Instance;

    public void Report(float value) => Show(_currentProgress, _currentDownloadRatioText, value);

    protected override void OnStarted() => StartRoutine(Run());

    /// <summary>
    /// The cast cuts off decimals, so 0.999 shows 99%.
    /// </summary>
    private static void Show(Image bar, TextBlock text, float value) => (bar.FillAmount, text.Text) = (value, $"{(int)(value * 100)}%");

    private IEnumerator<Wait> Run()
    {
        var work = Download();
        yield return Wait.For(work);
        // Task.Exception wraps its cause in an AggregateException; the base exception gives the
        // message of the actual failure.
        if (work.Exception?.GetBaseException() is not { } error) yield break;
        _downloadCountText.Text = error.Message;
        Debug.LogException(error);
    }

    private async Task Download()
    {
        string url = _assetBundleURL != "" ? _assetBundleURL.TrimEnd('/') : (await LocalServices.Current!.Addresses).Content;
        await Manager.ConnectToServer(url);
        byte[] list = await WebRequestProcedure.GetAndGetBytes($"{url}/{DAssetBundleManager.GetPlatformName()}/versions.json");
        var versions = DAssetBundleDownloadUI.ReadVersions(list) ?? throw new InvalidDataException("The list of bundles can't be read.");
        Manager.CDNVersions = versions;
        Manager.AssetbundleCache.LoadCacheVersions();
        foreach (var (index, bundle) in versions.bundles.Index())
        {
            await Manager.DownloadAndCacheAllDependenciesAsBinary(bundle, this);
            // The component may be destroyed during the wait; its texts are then left alone and no
            // further bundle is requested.
            if (IsDestroyed) return;
            // With 4 bundles, the first one done gives 1 / 4, shown as 25%.
            Show(_totalProgress, _totalDownloadRatioText, (index + 1f) / versions.bundles.Count);
            _downloadCountText.Text = $"{bundle.bundleName} {index + 1}/{versions.bundles.Count}";
        }
    }
}
