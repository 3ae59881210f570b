namespace GAssetBundle.Sample;

/// <summary>The sample's progress sink, which ignores the reports.</summary>
public sealed class ConsoleProgress : IProgress<float>
{
    public void Report(float value) { }
}
