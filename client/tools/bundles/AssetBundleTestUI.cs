using Vorna.Engine;

namespace Vorna;

/// <summary>Shows how many bundles the content server lists.</summary>
public sealed class AssetBundleTestUI : Component, IProgress<float>
{
    [Wired] private TextBlock _totalAssetBundleCount = null!;

    /// <summary>Ignores the report.</summary>
    public void Report(float value) { }

    protected override void OnFrame() => _totalAssetBundleCount.Text =
        DAssetBundleManager.Instance.CDNVersions is { } versions ? $"{versions.bundles.Count} bundles" : "";
}
