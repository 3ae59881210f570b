using Vorna;
using Vorna.Engine;

namespace GAssetBundle.Sample;

/// <summary>Shows the use of the bundle library: fetches one object from a development server and puts it into the scene.</summary>
public sealed class Sample : Component
{
    /// <summary>The folder that holds a folder for each platform, with a slash at its end; empty for the local server's.</summary>
    [Wired] private string _url = "";

    protected override void OnStarted() => StartRoutine(Run());

    private IEnumerator<Wait> Run()
    {
        var loading = Load();
        yield return Wait.For(loading);
        loading.GetAwaiter().GetResult()?.Instantiate();
        Debug.Log("CacheSize: " + AssetBundleCache.GetCacheSize());
    }

    private async Task<GameObject?> Load()
    {
        string url = _url != "" ? _url : $"{(await LocalServices.Current!.Addresses).Content}/sample/";
        await AssetBundleManager.Instance.ConnectToServer(url);
        Debug.Log("CacheSize: " + AssetBundleCache.GetCacheSize());
        return await AssetBundleManager.Instance.GetAsset<GameObject>("cube", "Cube", new ConsoleProgress());
    }
}
