namespace Vorna;

/// <summary>The content server's list of all bundles, "versions.json".</summary>
public sealed class DAssetBundleVersion
{
    public string buildTarget = "";
    public long totalSize, totalFileCount;
    public List<DAssetBundleVesionData> bundles = [];

    // Agreed names that nothing uses at present.
    /// <summary>The version for a newly built bundle: the previous one, plus one if the bundle has changed.</summary>
    public uint GetChangeBundleVersion(DAssetBundleVesionData changeBundle, ref bool change)
    {
        if (bundles.Find(bundle => bundle.bundleName == changeBundle.bundleName) is not { } known)
            return VersionInfo.VersionNo;
        if (known.crc == changeBundle.crc && known.size == changeBundle.size) return known.version;
        change = true;
        return known.version + 1;
    }
}

/// <summary>An entry of that list; also stored as the metadata of a downloaded bundle.</summary>
public sealed class DAssetBundleVesionData
{
    public uint version, crc;
    /// <summary>In bytes; 0 for a bundle that is never downloaded.</summary>
    public long size;
    public string bundleName = "", hash = "";
}
