/*
 * Opens three developer scenes and checks what each brings onto the screen: the downloaded cube, a
 * row of the text table and the question before leaving the prototype.
 */
using GAssetBundle;
using Vorna.Engine;

namespace Vorna.Tests.Tools;

public sealed class DeveloperSceneTests : ToolSceneTest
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

    [Fact]
    public void The_text_table_shows_a_row_in_five_languages()
    {
        Open("TextTable");
        var row = Find.First<TestTextListBox>()!.ItemDescList[0].GameText;
        // `Except` keeps the texts that are missing from the screen, so an empty result means that
        // the key and all five languages are shown, and a failure names the absent ones.
        Assert.Empty(new[] { $"index:{row.Index} - key:{row.StringKey}", row.Ko, row.Ja, row.En, row.Tw, row.Th }.Except(Captions));
    }

    [Fact]
    public void The_prototype_panel_asks_before_it_leaves()
    {
        Open("PrototypeTest");
        Do("tap Pause");
        Assert.Contains("게임을 종료하시겠습니까 ?", Captions);
    }
}
