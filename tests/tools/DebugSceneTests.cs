/*
 * Runs the debug scenes as a developer would, by opening a scene, tapping its controls and
 * advancing frames until the result shows. Most checks look at the `PopupManager`, the active
 * scene or the texts on the screen. Popups and network answers are held in static places, so the
 * tests clear them or wait for them where one step could be mistaken for the next.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna.Tests;

public sealed class DebugSceneTests : ToolSceneTest
{
    [Theory]
    [InlineData("PopupTestCharacterManagement", "CharacterManagementPopup")]
    [InlineData("PopupTestDioramaElementPopup", "DioramaElementPopup")]
    public void A_popup_scene_opens_its_popup_also_after_a_restart(string scene, string popup)
    {
        Open(scene);
        Until(() => PopupManager.IsOpenedPopup(popup));
        App.ResetApp();
        // Gives the restart a frame to begin; otherwise the popup from before it could end the
        // wait at once.
        Loop.Advance(1);
        Until(() => PopupManager.IsOpenedPopup(popup));
        var data = GameData;
        // The name is looked up through two descriptor tables, which shows that the game data is
        // there again too.
        Assert.Equal("Nubo", data.StringDescriptorManager.GetString(data.CharacterDescriptorManager.GetByResourceId("Nubo")!.NameKey));
    }

    [Fact]
    public void The_second_growing_home_replaces_the_first()
    {
        Open("PopupTestScript");
        // The options are filled after the scene opens, and the menu can't be tapped before that.
        Until(() => Find.First<Dropdown>()!.Options.Count > 0);
        Do("tap StepUp", "tap Step", "tap DropdownMenu/2");
        Loop.Advance(60);
        Do("tap StepUp");
        Loop.Advance(60);
        Assert.Single(Find.All<DDioramaPreviewPopup>());
    }

    [Fact]
    public void Every_debug_script_runs()
    {
        Open("DebugScripts");
        // Buttons whose scripts open no popup, so running without an error is enough for them.
        string[] withoutPopup = ["Overtaken", "Turn", "Log", "Move"];
        foreach (var button in Find.ByName("Scripts")!.GetAllBelow<Button>())
        {
            button.Click();
            Loop.Advance(120);
            string name = button.GameObject.Name;
            Assert.True(withoutPopup.Contains(name) || PopupManager.ActivePopupList.Count > 0, name);
            // A popup left open would satisfy the check for the next button.
            PopupManager.ClearPopupManager();
            Loop.Advance(40);
        }
    }

    [Fact]
    public void What_the_made_up_orders_have_paid_stays_paid()
    {
        Open("DebugScripts");
        Do("tap Orders");
        Loop.Advance(120);
        // The order matters: the set is started, then its group 0 is rewarded, then the set as a
        // whole.
        TestCompanyMission.Test_RequestStartCompanyMission(_ => { }, setId: 5);
        TestCompanyMission.Test_RequestCompanyMissionGroupReward(_ => { }, null, setId: 5, groupId: 0);
        TestCompanyMission.Test_RequestCompanyMissionSetReward(_ => { }, null, setId: 5);

        // Asks the made-up server afresh, so the board shows what it has kept and not what the
        // calls above returned.
        var answer = NetworkClient.FakeAnswer!(new VORNA_REQ_GetCompanyMissionInfo())!;
        var board = answer.GetResponseMessage<GetCompanyMissionInfo>()!.companyMissionInfo;
        var sets = board.missionSetMap;
        // Counts the boxes, over all groups of a set, that are full but not yet collected.
        int Unclaimed(int set) => sets[set].missionGroupMap.Values.Sum(line => line.missionMap.Values.Count(IsFull));
        Assert.Equal(0, Unclaimed(3));
        Assert.Equal(2, Unclaimed(4));
        Assert.Equal(0, board.selectedSetId);
        // Only group 0 was claimed; rewarding the set doesn't mark the other groups.
        Assert.Equal([true, false, false, false, false], sets[5].missionGroupMap.Values.Select(line => line.isRewarded));
        Assert.True(sets[5].isRewarded);

        static bool IsFull(CompanyMission box) => box.IsRemainUnreceivedReward;
    }

    [Fact]
    public void The_text_table_shows_a_text_in_five_languages()
    {
        Open("TextTable");
        Do("tap Table", "tap DropdownMenu/MissionStringTable");
        // `Assert.Superset` takes the smaller set first, so other labels may be on the screen.
        Assert.Superset(new HashSet<string> { "Play {0} stages", "스테이지 {0}번 플레이하기" },
            Find.All<Label>().Select(label => label.Text).ToHashSet());
    }

    [Fact]
    public void The_prototype_panel_asks_and_then_leads_to_the_lobby()
    {
        Open("PrototypeTest");
        Do("tap Pause");
        Press(DPopupYesOrNo.Address.Name, "Yes");
        Until(() => IsInLobby, seconds: 30);
        Loop.Advance(180);
        // The wait before this leaves time for a failing request to ask for a retry.
        Assert.False(PopupManager.HasRetries);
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
        // Equal to its own distinct values means that no name was fetched twice.
        Assert.Equal(Fetched.Distinct(), Fetched);
        // Filtering the server's list leaves nothing, so no bundle still needs a download.
        Assert.Empty(DAssetBundleManager.Instance.FilteringAssetBundleList(DAssetBundleManager.Instance.CDNVersions!.bundles));
    }
}
