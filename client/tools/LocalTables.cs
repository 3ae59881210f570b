using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>Gives the game its static tables without a server, for tests, the gallery and measurements.</summary>
public static class LocalTables
{
    /// <summary>Replaces all tables by those that the local server would send, and takes bundles from the build output.</summary>
    public static void Apply()
    {
        DAssetBundleManager.UsesBuildOutput = true;
        var data = GameData;
        data.InitializeFromAsset();
        foreach (var push in StaticTables.Read().Messages) data.UpdateData(XDRMessageConverter.Convert(push)!);
        data.Link();
    }
}
