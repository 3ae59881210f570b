/*
 * Checks how asset bundles are named, cached, opened, counted and fetched. The first tests fill
 * the cache through Save, which writes a small bundle in memory and stores it with matching size
 * and checksum, and then question the bundle manager. The library test instead answers requests
 * from a scripted server and records which names are asked for. Asynchronous work is driven by
 * Done, which advances the game loop until the task completes.
 */
using GAssetBundle;
using GAssetBundle.Web;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class BundleCacheTests : EngineTest
{
    private readonly DAssetBundleManager _manager = DAssetBundleManager.Instance;

    public BundleCacheTests() => DAssetBundleManager.UsesBuildOutput = false;

    /// <summary>
    /// Names with separators or parent folders are dropped from the list, and so are the empty name
    /// and two plain file names, versions.json and table.info.
    /// </summary>
    [Theory]
    [InlineData("sprite_loading", true)]
    [InlineData("../settings.json", false)]
    [InlineData("..", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("a\\b", false)]
    [InlineData("versions.json", false)]
    [InlineData("table.info", false)]
    [InlineData("", false)]
    public void Only_plain_names_become_files(string name, bool isPlain) =>
        Assert.Equal(isPlain ? 1 : 0, _manager.FilteringAssetBundleList([new() { bundleName = name, size = 1 }]).Count);

    /// <summary>What counts as the same bundle.</summary>
    [Theory]
    [InlineData(1, 0, "h", true)]
    [InlineData(1, 0, "other", true)]
    [InlineData(2, 0, "h", false)]
    [InlineData(1, 1, "h", false)]
    public void A_bundle_is_fetched_when_it_has_changed(uint version, uint crcChange, string hash, bool isKnown)
    {
        byte[] bytes = Save("toys");
        _manager.RefreshMeta();
        // Save stored version 1, the true checksum and hash "h". A crcChange of 1 flips the lowest
        // bit of the checksum, which makes the bundle unknown; a different hash alone does not.
        Assert.Equal(isKnown, _manager.AssetbundleCache.IsCached(new()
        {
            bundleName = "toys",
            version = version,
            crc = BundleFile.Crc(new MemoryStream(bytes)) ^ crcChange,
            hash = hash,
            size = bytes.Length,
        }));
    }

    [Fact]
    public void A_bundle_of_the_wrong_length_is_not_kept()
    {
        Save("toys");
        // Four bytes against a declared size of 5 must be refused before the stored bundle is
        // touched.
        Assert.Throws<IOException>(() => _manager.AssetbundleCache.Save(new() { bundleName = "toys", size = 5 }, new byte[4]));
        _manager.RefreshMeta();
        Assert.True(_manager.HasBundle("toys"));   // the old file is intact
    }

    [Fact]
    public void A_bundle_that_couldnt_be_opened_is_tried_again()
    {
        // Both ways of opening fail first, to prove that a failure is not remembered once the file
        // exists.
        Assert.Null(_manager.GetAssetBundle("toys"));
        Assert.Null(Done(_manager.GetAssetBundleAsync("toys")));
        Save("toys");
        Assert.NotNull(_manager.GetAssetBundle("toys"));
    }

    [Fact]
    public void A_shared_dependency_stays_open_until_its_last_user_is_unloaded()
    {
        foreach (string name in new[] { "shared", "one", "two" }) Save(name);
        // Each line holds a name, a number and the bundles it depends on.
        _manager.Manifest = Manifest("shared 0\none 0 shared\ntwo 0 shared\n");
        var one = _manager.GetAssetBundle("one")!;
        _manager.GetAssetBundle("two");
        _manager.UnloadAssetBundle("one", false);
        Assert.False(one.IsOpen);
        var shared = _manager.GetAssetBundle("shared")!;   // now it is also requested directly
        // Shared had two users left, bundle two and the direct request. This removes the first, so
        // it stays open until it is unloaded by its own name.
        _manager.UnloadAssetBundle("two", false);
        Assert.True(shared.IsOpen);
        _manager.UnloadAssetBundle("shared", false);
        Assert.False(shared.IsOpen);
    }

    [Fact]
    public void The_library_fetches_what_a_bundle_needs_and_counts_its_users()
    {
        using var server = new ScriptedServer();
        var asked = new List<string>();
        server.Page = context =>
        {
            string name = Path.GetFileName(context.Request.Path.Value!);
            asked.Add(name);
            // The name Android is answered with the manifest, any other with a bundle whose only
            // asset is a text holding the bundle's own name.
            byte[] bytes = name == "Android"
                ? Write("manifest", "AssetBundleManifest", "shared 0\none 1 shared\ntwo 2 shared\n")
                : Write("text", name + "/hello", name);
            return context.Response.Body.WriteAsync(bytes).AsTask();
        };
        var library = new AssetBundleManager();
        Done(library.ConnectToServer(new Uri(server.Address).GetLeftPart(UriPartial.Authority) + "/"));
        Assert.Equal("one", Done(library.GetAsset<TextAsset>("one", "hello"))!.Text);
        var one = Done(library.GetAssetBundle("one"))!;
        Done(library.GetAssetBundle("two"));
        // The dependency arrives before the bundle that needs it. Neither the second request for
        // one nor the shared dependency of two leads to another download.
        Assert.Equal(["Android", "shared", "one", "two"], asked);
        library.UnloadAssetBundle("one");
        Assert.True(one.IsOpen);   // it was asked for twice
        library.UnloadAssetBundle("one");
        Assert.False(one.IsOpen);
        // Nothing is expected to listen on this port, so the failed connection must surface as the
        // library's own error type.
        Assert.ThrowsAny<WebRequestErrorException>(() => Done(WebRequestProcedure.GetAndGetBytes("http://127.0.0.1:1/nobody")));
    }

    /// <summary>
    /// The other overload runs first and throws the task's own exception, so Result is read only
    /// after success and wraps nothing in an AggregateException.
    /// </summary>
    private static T Done<T>(Task<T> work)
    {
        Done((Task)work);
        return work.Result;
    }

    /// <summary>
    /// Continuations may need the game loop, so frames are advanced while waiting, at most 100.
    /// GetResult then rethrows the original exception of a failed task.
    /// </summary>
    private static void Done(Task work)
    {
        for (int i = 0; i < 100 && !work.IsCompleted; i++) Loop.Advance(1);
        work.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Returns the stored bytes so that a test can compute the same checksum again.
    /// </summary>
    private byte[] Save(string name)
    {
        byte[] bytes = Write("text", name + "/hello");
        uint crc = BundleFile.Crc(new MemoryStream(bytes));
        _manager.AssetbundleCache.Save(new() { bundleName = name, version = 1, crc = crc, size = bytes.Length, hash = "h" }, bytes);
        return bytes;
    }

    private static byte[] Write(string kind, string path, string text = "hello")
    {
        var file = new MemoryStream();
        BundleFile.Write(file, [(kind, path, System.Text.Encoding.UTF8.GetBytes(text))]);
        return file.ToArray();
    }

    private static BundleManifest Manifest(string lines) =>
        Bundle.Open("manifest", Write("manifest", "AssetBundleManifest", lines))!.Load<BundleManifest>("AssetBundleManifest")!;
}
