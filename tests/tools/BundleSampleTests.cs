/*
 * Opens the bundle sample, waits until its cube is drawn, and checks what was fetched and cached
 * and that the game's own version list doesn't name the cube.
 */
using GAssetBundle;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class BundleSampleTests : ToolSceneTest
{
    [Fact]
    public void The_sample_downloads_its_cube_which_is_no_part_of_the_game()
    {
        Open("AssetBundleSample");
        Until(() => Find.First<SpriteRenderer>() != null);
        Assert.Equal(["Android", "cube"], Fetched);
        Assert.True(AssetBundleCache.GetCacheSize() > 0);
        Assert.DoesNotContain("\"cube\"", File.ReadAllText(ContentFolder.File("server", "Android", "versions.json")));
        AssetBundleManager.Instance.UnloadAllAssetBundle();
    }
}
