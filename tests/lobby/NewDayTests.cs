/*
 * Runs the scene of the lobby against the real server while the clock is moved by days. Tests set
 * Time.Now forward and let a ping or another request tell the client, then check whether the
 * announcement of the new day appears or waits. ReturnToLobby and CloseAllUntil bring the lobby to
 * a state in which its notices are finished. The last test needs no scene and compares the notices
 * of six weeks with the content they refer to.
 */
using Vorna.Engine;
using Vorna.Server;

namespace Vorna.Tests;

/// <summary>The lobby's scene against the real server, as the days go by.</summary>
public sealed class NewDayTests : ServerTest
{
    private static DLobbyController? Lobby => Find.First<DLobbyController>();
    private static bool IsAnnounced => Find.First<DDailyResetUI>() != null;

    public NewDayTests()
    {
        Serve(new ServerOptions { Content = ContentFolder.File("server") });
        LogIn();
    }

    /// <summary>Steps frames until the condition holds, closing the lobby's popups meanwhile.</summary>
    private static void CloseAllUntil(Func<bool> condition)
    {
        // The limit of 1200 frames, twenty seconds, turns a condition that never comes true into a
        // failed test instead of an endless loop.
        for (int frame = 0; frame < 1200 && !condition(); frame++)
        {
            Loop.Advance(1);
            // Only popups that have finished opening are closed, at most one in each frame, so
            // those that follow one another get their turn.
            PopupManager.ActivePopupList.Find(popup => popup.IsOpenComplete)?.Close();
        }
        Assert.True(condition());
    }

    private static void ReturnToLobby()
    {
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);
        // The lobby is ready when its notices are done and the loading scene is gone. After a
        // change of day the first-entry flag can stay set, and then the announcement is what to
        // wait for.
        CloseAllUntil(() => Lobby is { NoticeControlSystem.IsProcessing: false } && !Scenes.IsLoaded(VornaSceneName.Loading)
            && (!App.IsFirstEnterLobby || IsAnnounced));
    }

    [Fact]
    public void Neither_the_new_day_nor_the_shop_comes_between_a_lost_answer_and_its_retry()
    {
        ReturnToLobby();
        // Leaves the error popup on top of the boosters, as after a lost answer. Neither the ping
        // that brings the new day nor the coin button may put anything between it and its retry.
        DBoosterPopup.Address.Open(Ask(Client.ReqEnterBoosterShop([])));
        PopupManager.OpenErrorPopup(DResponse.Failure("lost"));
        Time.Now += TimeSpan.FromDays(1);
        Ask(Client.ReqPing());
        Find.First<DTopUI>(inactive: true)!.OnClickCoinButton();
        Loop.Advance(30);
        Assert.False(IsAnnounced || DShopPopup.Address.IsOpen);
    }

    /// <summary>
    /// Taps Play again and again from the moment the lobby exists behind the loading screen until
    /// the first popup opens. That popup must be the login event's: a tap that got through would
    /// have opened the boosters instead.
    /// </summary>
    [Fact]
    public void The_lobby_takes_no_press_before_its_notices_begin()
    {
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);
        while (Lobby?.LobbyUI == null) Loop.Advance(1);   // behind the loading screen
        while (PopupManager.ActivePopupList.Count == 0) Hand.Tap(Hand.MiddleOf(Find.ByName("Lobby_Canvas")!.Find("Play")!.Transform));
        Loop.Advance(30);
        Assert.Equal(DLoginPresenceEventPopup.Address.Name, Assert.Single(PopupManager.ActivePopupList).PopupName);
    }

    [Theory]
    [InlineData(0)]    // the button is still being pressed
    [InlineData(8)]    // the server is being asked
    [InlineData(30)]   // the heart flies
    public void No_new_day_begins_while_a_stage_does(int framesAfterPlay)
    {
        ReturnToLobby();
        var booster = DBoosterPopup.Address.Open(Ask(Client.ReqEnterBoosterShop([])))!;
        Loop.Advance(40);
        Time.Now += TimeSpan.FromDays(1);
        booster.GetAllBelow<Button>().Find(button => button.GameObject.Name == "Play")!.Click();
        Loop.Advance(framesAfterPlay);
        // The ping isn't waited for, so its answer arrives while the stage is starting. Only with
        // 0 frames after the click does the new day come first and keep the lobby; with 8 or 30
        // the stage goes on and its scene loads.
        Client.ReqPing();
        for (int frame = 0; frame < 300 && !Scenes.IsLoaded(VornaSceneName.Game); frame++) Loop.Advance(1);
        Assert.Equal(framesAfterPlay == 0, IsAnnounced);
        Assert.Equal(IsAnnounced, Scenes.IsLoaded(VornaSceneName.Lobby));
        Assert.True(App.IsFirstEnterLobby);   // so the next lobby shows the new day's notices
    }

    /// <summary>
    /// The day changes in a free lobby, under an open popup or during a stage. In the free lobby,
    /// and on the return from the stage, the announcement comes by itself; under the popup it waits
    /// until CloseAllUntil has closed it.
    /// </summary>
    [Theory]
    [InlineData("lobby")]
    [InlineData("popup")]
    [InlineData("stage")]
    public void The_new_day_waits_for_a_free_lobby_and_the_shutter_opens_on_one_that_works(string where)
    {
        if (where == "stage") Play();
        else ReturnToLobby();
        var popup = where == "popup" ? PopupManager.OpenCommonPopup("Hello") : null;
        Time.Now += TimeSpan.FromDays(1);
        if (where == "stage") ReturnToLobby();
        else Ask(Client.ReqPing());
        Loop.Advance(30);
        Assert.Equal(popup == null, IsAnnounced);
        CloseAllUntil(() => IsAnnounced);

        // The old lobby is kept to recognise its end. Without it the wait below could be satisfied
        // by the lobby that is about to be replaced.
        var old = Lobby!;
        Loop.Advance(40);
        Find.First<DDailyResetUI>()!.GetBelow<Button>()!.Click();
        CloseAllUntil(() => old.IsDestroyed && !Scenes.IsLoaded(VornaSceneName.DailyReset)
            && Lobby is { NoticeControlSystem.IsProcessing: false });
        Assert.False(IsAnnounced);
        // Alive() is part of the check, so a middle view that no longer lives gives null and fails
        // the comparison with the equipped toy.
        Assert.Equal(User.EquippedCharacterId, Lobby!.LobbyUI.LobbyBackground.CenterDioramaView()!.Alive()?.CharacterID);
        Loop.Advance(40);
        Find.ByName("Play")!.Get<Button>()!.Click();
        Loop.Advance(20);
        Assert.True(DBoosterPopup.Address.IsOpen);
    }

    [Fact]
    public void Notices_follow_the_calendar_and_have_all_their_pictures_and_pages()
    {
        HashSet<string> pictures = [], pages = [];
        List<string> banners = [];
        // The clock moves seven days a round and three more in the second, so the notices are read
        // on days 0, 10, 17, 24, 31 and 38.
        for (int week = 0; week < 6; week++, Time.Now += TimeSpan.FromDays(7))
        {
            if (week == 1) Time.Now += TimeSpan.FromDays(3);   // Saturdays from here on
            Ask(Client.ReqEnterLobby());
            var notices = User.NoticeInfo.noticeList;
            long now = Time.Now.ToUnixTimeSeconds();
            Assert.All(notices, notice => Assert.InRange(now, notice.eventBeginDate, notice.eventEndDate));
            Assert.Equal(notices.Count, notices.DistinctBy(notice => notice.no).Count());
            // The file name carries the text to compare: a URL ending in "banner-tin.png" is
            // recorded as "tin". The six strings further down are therefore the banners of the six
            // rounds in order.
            banners.Add(string.Join(" ", notices.Where(notice => notice.showBanner)
                .Select(notice => Path.GetFileNameWithoutExtension(notice.bannerUrl)["banner-".Length..])));
            pages.UnionWith(notices.Select(notice => notice.linkUrl));
            pictures.UnionWith(notices.SelectMany(notice => new[] { notice.bannerUrl, notice.popupUrl, notice.gachaUrl }));
        }
        Assert.Equal(
            ["felt screws", "vinyl screws sale", "tin wool sale", "wood wool sale", "felt paint sale", "vinyl paint sale"], banners);

        string help = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "sdk-data", "boards.json"));
        Assert.All(pages, page => Assert.Contains($"\"id\": \"{page}\"", help));
        // Notices may leave some of the three picture URLs empty, and an empty one can't be
        // fetched.
        pictures.Remove("");
        var calls = pictures.Select(url => Http.Get(url)).ToList();
        Loop.Advance(2);
        // A PNG file has the letters PNG in its second to fourth bytes, so this tells a real
        // picture from another answer with status 200.
        Assert.All(calls, call => Assert.Equal((200, "PNG"), (call.Status, System.Text.Encoding.ASCII.GetString(call.Body, 1, 3))));
    }
}
