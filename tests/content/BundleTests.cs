/*
 * Checks how bundles are opened and read, using bundles that BundleFile.Write makes in memory from
 * short texts. Good holds two sound text assets around a texture whose bytes are no picture, so
 * the same bytes serve as the healthy file, the base for broken copies and the mixed case.
 * Recorded catches what an action logs, which lets the tests tell one report from silence.
 */
using System.Text;
using Vorna.Engine;

namespace Vorna.Tests;

[Collection("engine")]
public class BundleTests
{
    static byte[] Made(params (string Kind, string Path, string Text)[] assets)
    {
        var file = new MemoryStream();
        BundleFile.Write(file, [.. assets.Select(asset => (asset.Kind, asset.Path, Encoding.UTF8.GetBytes(asset.Text)))]);
        return file.ToArray();
    }

    static readonly byte[] Good =
        Made(("text", "Tables/Blocks", "one"), ("texture", "Pictures/Torn", "no picture"), ("text", "Tables/Levels", "two"));

    /// <summary>
    /// The listener is removed in the finally block, since Log.Written outlives the action and a
    /// failed assertion would otherwise leave it attached.
    /// </summary>
    static List<string> Recorded(Action action)
    {
        var recorded = new List<string>();
        void Listen(LogEntry entry) => recorded.Add(entry.Text);
        Log.Written += Listen;
        try { action(); }
        finally { Log.Written -= Listen; }
        return recorded;
    }

    [Fact]
    public async Task Assets_come_by_path_and_by_name_once_and_from_any_thread()
    {
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, Good);
        var bundle = (await Bundle.OpenAsync(file))!;
        File.Delete(file);

        // Both loads of Tables/Levels must end in the same object, even though this one starts
        // first and is awaited only after other loads.
        var later = bundle.LoadAsync("levels");
        var blocks = bundle.Load<TextAsset>("tables/BLOCKS")!;
        Assert.Equal("one", blocks.Text);
        Assert.Equal("Blocks", Bundle.NameOf(blocks));
        Assert.Same(blocks, bundle.Load("Blocks"));
        Assert.Same(await later, bundle.Load("Tables/Levels"));
        Assert.Null(bundle.Load<Texture>("Blocks"));
        Assert.Null(bundle.Load("Nothing"));
        Assert.Equal(["Tables/Blocks", "Pictures/Torn", "Tables/Levels"], bundle.AssetNames);

        bundle.Unload(withObjects: true);
        Assert.Null(bundle.Load("Blocks"));
    }

    [Fact]
    public void A_broken_bundle_opens_as_null_and_logs_one_line()
    {
        // One byte too many must fail just as one too few does.
        byte[] longer = [.. Good, 0], noIndex = [.. Good];
        noIndex.AsSpan(16, 4).Fill(0x7F);
        foreach (byte[] bad in (byte[][])[[], Good[..10], Good[..^1], longer, noIndex,
            Encoding.UTF8.GetBytes("<html>404, but in a long and polite way</html>")])
            Assert.Single(Recorded(() => Assert.Null(Bundle.Open("bad", bad))));
        Assert.Single(Recorded(() => Assert.Null(Bundle.Open(Path.Combine(Path.GetTempPath(), "no-such-bundle")))));
    }

    [Fact]
    public void A_damaged_asset_is_null_and_the_others_still_load()
    {
        var bundle = Bundle.Open("mixed", Good)!;
        Assert.NotEmpty(Recorded(() => Assert.Null(bundle.Load("Torn"))));
        // The second try still gives null but logs nothing, so a damaged asset is reported once.
        Assert.Empty(Recorded(() => Assert.Null(bundle.Load("Torn"))));
        Assert.NotNull(bundle.Load("Levels"));
    }
}
