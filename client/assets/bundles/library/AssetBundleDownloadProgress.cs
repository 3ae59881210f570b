// Both names are known without their namespace, too.
global using AssetBundleDownloadProgress = GAssetBundle.AssetBundleDownloadProgress;
global using EmptyProgress = GAssetBundle.EmptyProgress;

namespace GAssetBundle;

/// <summary>Combines the progress of several consecutive downloads.</summary>
public sealed class AssetBundleDownloadProgress(IProgress<float> progress, int totalCount) : IProgress<float>
{
    private int _current;

    public void Report(float value)
    {
        if (value >= 0) progress.Report((_current + value) / totalCount);
    }

    public void Next()
    {
        _current++;
        Report(0);
    }

    public void Complete() => progress.Report(1);
}

/// <summary>Ignores all progress reports.</summary>
public sealed class EmptyProgress : IProgress<float>
{
    public static EmptyProgress Default { get; } = new();

    public void Report(float value) { }
}
