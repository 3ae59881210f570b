using Vorna.Engine;

namespace Vorna.Tests.Tools;

public sealed class DebugSceneTests : ToolSceneTest
{
    [Theory]
    [InlineData("PopupTestCharacterManagement", "CharacterManagementPopup")]
    [InlineData("PopupTestDioramaElementPopup", "DioramaElementPopup")]
    public void A_popup_scene_opens_its_popup(string scene, string popup)
    {
        Open(scene);
        Loop.Advance(60);
        Assert.True(DPopupManager.Instance.IsOpenedPopup(popup));
    }

    [Fact]
    public void The_second_growing_home_replaces_the_first()
    {
        Open("PopupTestScript");
        Do("tap Step up", "tap Step", "tap List/2", "tap Step up");
        Loop.Advance(60);
        Assert.Single(Find.All<DDioramaPreviewPopup>());
    }

    [Fact]
    public void Every_debug_script_runs()
    {
        Open("DebugScripts");
        string[] withoutPopup = ["Overtaken", "Turn", "Log", "Move"];
        foreach (var button in Find.ByName("Scripts")!.GetAllBelow<Button>())
        {
            button.Click();
            Loop.Advance(120);
            string name = button.GameObject.Name;
            Assert.True(withoutPopup.Contains(name) || DPopupManager.Instance.ActivePopupList.Count > 0, name);
            DPopupManager.Instance.ClearPopupManager();
            Loop.Advance(40);
        }
    }

    [Fact]
    public void The_two_scenes_lead_to_each_other()
    {
        Open("FirstScene");
        Do("tap Next", "tap Back");
        Assert.Equal("FirstScene", Scenes.Active.Name);
    }

    [Fact]
    public void The_bundle_scene_fetches_each_bundle_once()
    {
        Open("AssetBundleTest");
        Until(() => Find.ByName("Total")!.Get<PlainText>()!.Text == "100%", seconds: 120);
        Assert.Equal(Fetched.Distinct(), Fetched);
        Assert.Empty(DAssetBundleManager.Instance.FilteringAssetBundleList(DAssetBundleManager.Instance.CDNVersions!.bundles));
    }
}
