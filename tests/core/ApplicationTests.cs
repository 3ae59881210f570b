/*
 * Checks the life of the application object: the systems it sets up, the notices it stores, its
 * reset, and a manager that is destroyed. The tests drive the engine by hand, with Loop.Advance
 * running the frames in which scene changes and destruction take effect. Where a scene that does
 * not exist is loaded, LogWatch.Expect names the coming log line beforehand.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class ApplicationTests : EngineTest
{
    [Fact]
    public void The_application_makes_its_systems_in_order_and_keeps_them_across_scenes()
    {
        LogWatch.Expect("no scene 'next'");
        var application = App;
        Assert.Equal("DApplicationVorna", application.GameObject.Name);
        // The list is compared item by item, so it fixes the order of the child objects as well as
        // their names.
        Assert.Equal(
            ["LocalStorage", "AndroidBackKeyControlSystem", "TextureCache", "UIEventLockSystem",
                "DioramaStageInfoCache", "DioramaThumbnailManager", "SnapShotManager",
             "HeartControlSystem", "MissionControlSystem", "MailControlSystem", "FriendsControlSystem",
             "FriendRankingControlSystem", "BuffControlSystem",
             "HighScoreControlSystem", "CompanyMissionControlSystem", "EventControlSystem", "TutorialControlSystem",
             "StoreReviewController", "AppNotificationController"],
            application.Transform.Children.Select(child => child.GameObject.Name));

        // The change of scene needs frames to run, after which the same application must still be
        // there.
        Scenes.Load("next");
        Loop.Advance(2);
        Assert.Same(application, App);
        Assert.NotNull(LocalStorage);
        Assert.Null(DApplicationVorna.At<DCommonUI>());
    }

    [Fact]
    public void Of_each_kind_of_notice_the_latest_is_kept_until_it_is_taken()
    {
        var application = App;
        var later = new UserLevelUpNotify();
        NetworkClient.SendForceNotification(new UserLevelUpNotify());
        // The second notice of the same type replaces the first, so the count stays 1, and taking
        // it leaves nothing.
        NetworkClient.SendForceNotification(later);
        Assert.Equal(1, application.NotifyCount);
        Assert.Same(later, application.PopNotify<UserLevelUpNotify>());
        Assert.Null(application.PopNotify<UserLevelUpNotify>());
    }

    [Fact]
    public void A_reset_begins_anew_with_the_logo_and_frees_the_buttons()
    {
        LogWatch.Expect("no scene 'somewhere'");
        var application = App;
        Scenes.Load("somewhere");
        Loop.Advance(2);
        // Everything set from here up to the reset is state that the reset must undo.
        application.PutMessageToStorage(new UserLevelUpNotify());
        application.IsFirstEnterLobby = false;
        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        locks.SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);   // as if by a popup that the reset destroys
        TutorialSystem.IsOptionPopup = true;

        application.ResetApp();
        Loop.Advance(2);
        Assert.Equal("_CorpLogo", Scenes.Active.Name);
        Assert.Equal(0, application.NotifyCount);
        Assert.True(application.IsFirstEnterLobby);
        Assert.False(locks.IsLock);
        Assert.False(TutorialSystem.IsOptionPopup);   // or the next lobby would open the options
    }

    [Fact]
    public void A_manager_that_was_destroyed_does_not_come_back_in_the_same_run()
    {
        DDataManager.Instance.GameObject.Destroy();
        Assert.Null(DDataManager.Instance);   // not even before its last hooks have run
        Loop.Advance(1);
        Assert.Null(DDataManager.Instance);

        // Closing and opening the loop begins a new run, in which Instance gives a manager again.
        Loop.Close();
        Loop.Open();
        Assert.NotNull(DDataManager.Instance);
    }
}
