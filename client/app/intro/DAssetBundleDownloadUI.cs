/*
 * Brings the cached bundles in line with the server's list and shows the progress.
 * DoAssetBudleDownLoad runs ConnectCDNServer and then DownloadVersions, which finishes at once,
 * starts DownloadAssetBundles or asks the player first. The routines work together through
 * _assetDownloadStep: the outer one waits for COMPLETE, which a failure doesn't set. Failures open
 * a popup through AskToStartAgain instead, and the way on from there is a restart of the app.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Updates the downloaded content: compares the server's list with the cache, asks for confirmation, and downloads what is missing.
/// Every failure leads to the same choice: restart or quit.
/// </summary>
public sealed class DAssetBundleDownloadUI : Component, IProgress<float>
{
    public enum AssetDownloadStep { NONE = -1, CONNECT, VERSION, DOWNLOAD, COMPLETE, COUNT }

    private const int PopupPriority = 10;

    [Wired] private DTextLabelController _currentDownloadRatioText = null!;
    [Wired] private DTextLabelController _downloadCountText = null!;
    [Wired] private Image _currentProgressImage = null!;

    private AssetDownloadStep _assetDownloadStep = AssetDownloadStep.NONE;
    private int _curDownLoadcount, _totalDownloadCount;

    private static DAssetBundleManager AssetBundleManager => DAssetBundleManager.Instance;
    private static string ServerUrl => DQuibServiceController.ServiceProxy.GetCdnServerUrl();

    protected override void OnCreated() => _downloadCountText.text = "DATA DOWNLOADING...";

    /// <summary>Ends when all content is up to date. After a failure it waits until the game restarts.</summary>
    public IEnumerator<Wait> DoAssetBudleDownLoad()
    {
        _assetDownloadStep = AssetDownloadStep.CONNECT;
        yield return Wait.For(ConnectCDNServer());
        // After a failed connection the step is still CONNECT, so the list isn't requested and the
        // wait below holds the start-up while the popup is open.
        if (_assetDownloadStep == AssetDownloadStep.VERSION)
            yield return Wait.For(DownloadVersions());
        yield return Wait.Until(() => _assetDownloadStep == AssetDownloadStep.COMPLETE);
    }

    private IEnumerator<Wait> ConnectCDNServer()
    {
        var connection = AssetBundleManager.ConnectToServer(ServerUrl);
        yield return Wait.For(connection);
        // A faulted task wraps its error in an AggregateException, so the inner exception is the
        // one with the useful message.
        if (connection.IsCompletedSuccessfully) _assetDownloadStep = AssetDownloadStep.VERSION;
        else OnError(connection.Exception!.InnerException!);
    }

    private static void OnError(Exception error)
    {
        Log.Warning($"The content can't be brought up to date: {error.Message}");
        RetryConnectServer();
    }

    private IEnumerator<Wait> DownloadVersions()
    {
        var request = Http.Get($"{ServerUrl}/{DAssetBundleManager.GetPlatformName()}/versions.json");
        yield return Wait.For(request);
        // A transport error, an HTTP status from 400 up and an unreadable list are treated alike.
        // Only when all three checks pass does versions have a value for the code below.
        if (request.Error != null || request.Status >= 400 || ReadVersions(request.Body) is not { } versions)
        {
            RetryConnectServer();
            yield break;
        }
        // Removed before the list is stored, compared and saved, so on other screens these bundles
        // count neither as candidates nor in the download size.
        if (!Screen.IsHighResolution)
            versions.bundles.RemoveAll(data => data.bundleName.EndsWith(Bundle.HighResolutionSuffix, StringComparison.Ordinal));
        AssetBundleManager.CDNVersions = versions;
        List<DAssetBundleVesionData> candidates;
        try
        {
            // Without a saved list the cache is emptied. This has to come first, so that the
            // refresh and the comparison below work on the emptied cache.
            if (AssetBundleManager.AssetbundleCache.LoadCacheVersions() == null) DAssetBundleCache.ClearAllCache();
            AssetBundleManager.RefreshMeta();   // keeps what was downloaded before an interruption
            candidates = AssetBundleManager.FilteringAssetBundleList(versions.bundles);
            AssetBundleManager.AssetbundleCache.SaveVesions(versions);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The folder of downloaded content can't be used: {error.Message}");
            AskToStartAgain(StringDescriptor.GetString("All_Common_Desc_FolderError", DAssetBundleCache.AssetBundlesPath));
            yield break;
        }

        long willDownloadSize = candidates.Sum(data => data.size);
        // True for an empty list and for one whose entries all have size 0. Either way there is
        // nothing to ask, and the waiting routine is released.
        if (willDownloadSize == 0)
        {
            _assetDownloadStep = AssetDownloadStep.COMPLETE;
            yield break;
        }
        // StartAgain sets this flag before the app restarts, so a retry goes on without the
        // confirmation popup. It is cleared here to count for one run only.
        if (SceneController.Instance.IsRetryConnect)
        {
            SceneController.Instance.IsRetryConnect = false;
            StartRoutine(DownloadAssetBundles(candidates));
            yield break;
        }
        // The lower limit of 1 keeps the popup from offering a download of 0 MB when the content
        // is smaller than that.
        double size = Math.Max(1, DStringUtil.CalcDataSizeValue(willDownloadSize, DStringUtil.SIZE_TYPE.MB, isTruncate: true));
        PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("All_Common_Title_Download"),
            StringDescriptor.GetString("All_Common_Desc_Download", size), () =>
        {
            // Runs when the player agrees, after this routine has already ended. The download is
            // therefore a routine of its own, and DoAssetBudleDownLoad learns of its end through
            // the step.
            _assetDownloadStep = AssetDownloadStep.DOWNLOAD;
            StartRoutine(DownloadAssetBundles(candidates));
        }, () =>
        {
            StopRoutines();
            App.ResetApp();
        }, DCommonTitlePopup.E_TYPE.CONFIRM, priority: PopupPriority);
    }

    /// <summary>Null if the response isn't a bundle list, as with a captive portal's page.</summary>
    internal static DAssetBundleVersion? ReadVersions(byte[] body)
    {
        try
        {
            // A byte order mark survives GetString and would make the JSON parser fail, so it is
            // cut off first.
            var versions = JSON.FromJson<DAssetBundleVersion>(Encoding.UTF8.GetString(body).TrimStart('\uFEFF'));
            // JSON can be well formed and still be useless: an empty list or a null entry is
            // refused here, so later code can read each entry without a check.
            return versions.bundles.Count > 0 && versions.bundles.TrueForAll(bundle => bundle != null) ? versions : null;
        }
        catch (JsonException error)
        {
            Log.Warning($"The content server's list can't be read: {error.Message}");
            return null;
        }
    }

    private IEnumerator<Wait> DownloadAssetBundles(List<DAssetBundleVesionData> downloadList)
    {
        _curDownLoadcount = 0;
        _totalDownloadCount = downloadList.Count;
        foreach (var data in downloadList)
        {
            if (data.size == 0) continue;
            var download = AssetBundleManager.DownloadAndCacheAsBinary(data, this, OnError);
            yield return Wait.For(download);
            // Leaves the step short of COMPLETE, so the start-up doesn't go on with a bundle
            // missing.
            if (!download.Result) yield break;
            _curDownLoadcount++;
            _downloadCountText.text = $"DATA DOWNLOADING...{_curDownLoadcount}/{downloadList.Count}";
        }
        // COMPLETE must come last: it releases DoAssetBudleDownLoad, whose caller then loads from
        // the new content.
        AssetBundleManager.RefreshMeta();
        GameData.ForgetAsset();
        _assetDownloadStep = AssetDownloadStep.COMPLETE;
    }

    /// <param name="value">The progress of the current bundle, from 0 to 1.</param>
    public void Report(float value)
    {
        // The bar covers the whole list and the text only the current bundle. With 2 of 8 bundles
        // done and the third at 0.5, the bar is at 2.5 / 8 = 0.3125 and the text says 50%.
        _currentProgressImage.FillAmount = (_curDownLoadcount + value) / _totalDownloadCount;
        _currentDownloadRatioText.text = string.Create(CultureInfo.InvariantCulture, $"{(int)(value * 100)}%");
    }

    /// <summary>Asks whether to restart or quit.</summary>
    public static void RetryConnectServer() => AskToStartAgain(StringDescriptor.GetString("All_Common_Desc_NetworkError"));

    private static void AskToStartAgain(string text)
    {
        // A problem with the data folder takes precedence over the caller's text when
        // DataFolderError reports one.
        PopupManager.OpenCommonPopup(DPopupManager.DataFolderError() ?? text, StartAgain, App.Quit, DCommonPopup.E_TYPE.CONFIRM,
            StringDescriptor.GetCommonString(COMMON_STRING_KEY.OK), StringDescriptor.GetCommonString(COMMON_STRING_KEY.QUIT),
            PopupPriority);

        static void StartAgain()
        {
            // Set before the reset, because DownloadVersions reads it in the next run.
            SceneController.Instance.IsRetryConnect = true;
            App.ResetApp();
        }
    }

    // Agreed names that nothing uses at present.
    [Wired] public DTextLabelController? _totalDownloadRatioText;
    [Wired] public Image? _totalProgress;
}
