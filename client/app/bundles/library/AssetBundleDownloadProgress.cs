namespace GAssetBundle;

/// <summary>Makes one progress from those of several downloads, one after another.</summary>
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

/// <summary>For downloads that nobody watches.</summary>
public sealed class EmptyProgress : IProgress<float>
{
    public static EmptyProgress Default { get; } = new();

    public void Report(float value) { }
}
