/*
 * Checks the state behind the lobby's badges, together with two helpers for mission texts and
 * buffs. The tests feed data through User.UpdateData or a control system's own methods and read
 * the resulting flags, with no lobby on screen. One test closes and reopens the loop to show that
 * the badges are restored from the stored settings.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class ControlSystemTests : EngineTest
{
    private static DMailControlSystem Mail => DApplicationVorna.At<DMailControlSystem>();
    private static DMissionControlSystem Missions => DApplicationVorna.At<DMissionControlSystem>();
    private static DFriendsControlSystem Friends => DApplicationVorna.At<DFriendsControlSystem>();

    public ControlSystemTests() => _ = App;

    [Fact]
    public void Mail_is_new_from_when_its_count_grows_until_its_tab_is_opened()
    {
        User.UpdateData(new MailInfo { friendMailCount = 3, giftMailCount = 1 });
        // A falling count, 3 to 2, doesn't take the news away. Opening the gift tab clears only
        // the gift flag, so NewMail stays true because of the friend mail.
        User.UpdateData(new MailInfo { friendMailCount = 2, giftMailCount = 1 });
        Mail.OpenGiftMail();
        Assert.True(Mail.NewMail.CurrentValue);
        Mail.OpenFriendMailBox();
        User.UpdateData(new MailInfo { friendMailCount = 2, giftMailCount = 1 });
        Assert.False(Mail.NewMail.CurrentValue);
        // Friend mail grows from 2 to 3 and becomes new again. The gift count falls from 1 to 0,
        // which isn't news.
        User.UpdateData(new MailInfo { friendMailCount = 3 });
        Assert.Equal((true, false), (Mail.NewFriendMail.CurrentValue, Mail.NewGiftMail.CurrentValue));
    }

    [Fact]
    public void Badges_are_among_the_stored_settings_at_once_and_come_back_after_a_new_start()
    {
        User.UpdateData(new MailInfo { giftMailCount = 2 });
        User.UpdateData(new FriendInfo { isInvited = true });
        // Data without an invitation must not clear a badge that the player hasn't looked at. The
        // same holds for the missions' second update with false values: only CheckedToyMission
        // clears its flag, which gives the 0 among the expected values.
        User.UpdateData(new FriendInfo());
        Missions.UpdateIsRefreshDataFromServer(true, true, false);
        Missions.UpdateIsRefreshDataFromServer(false, false, false);
        Missions.CheckedToyMission();
        Assert.Equal([1, 2, 1, 0, 1], new[]
        {
            "NEW_GIFT_MAIL", "GIFT_MAIL_COUNT", "FRIEND_NEW_INVITATION", "IS_REFRESHED_TOY_MISSION", "IS_REFRESHED_WEEKLY_MISSION"
        }.Select(key => StoredSettings.GetInt(key)));

        Loop.Close();
        Loop.Open();
        Assert.True(Mail.NewMail.CurrentValue && Friends.NewInvitation.CurrentValue && Missions.IsRefreshedMission.Value);
    }

    [Fact]
    public void The_event_badge_shows_while_a_reward_of_an_event_or_of_any_box_of_an_order_waits()
    {
        var (badge, orders) =
            (DApplicationVorna.At<DEventControlSystem>().IsAlertEvent, DApplicationVorna.At<DCompanyMissionControlSystem>());
        Assert.Equal(0, orders.CompanyMissionSelectID);
        var box = new CompanyMission { isAccomplished = true };
        var set = new CompanyMissionSet
        {
            missionGroupMap = new() { [1] = new() { missionMap = [] }, [2] = new() { missionMap = new() { [1] = box } } },
        };
        orders.OnResCompanyMissionInfo(new() { missionSetMap = new() { [1] = set } });
        Assert.True(badge.Value);

        User.UpdateData(new EventInfo { isRemainUnreceivedReward = true });
        // The badge has two independent reasons. Once the box is rewarded the event's reward still
        // keeps it lit, and it goes out only when that reason ends too.
        box.isRewarded = true;
        orders.OnRewardedCompanyMission();
        Assert.True(badge.Value);
        User.UpdateData(new EventInfo());
        Assert.False(badge.Value);
    }

    /// <summary>
    /// Thousands are separated by commas, and a count of -1 is written as a dash.
    /// </summary>
    [Theory]
    [InlineData(1234, 5000, "1,234 / 5,000")]
    [InlineData(-1, 10, "- / 10")]
    public void Progress_is_written_for_people(int count, int goal, string text) =>
        Assert.Equal(text, Missions.GetMissionAccomplishedText((int)VORNA_ENUM_MissionAccumulate.ACCUMULATE, count, goal));

    [Fact]
    public void A_buff_that_is_missing_counts_only_where_there_are_buffs()
    {
        LocalTables.Apply();
        List<Buff> buffs = [new() { buffId = 1, remainTime = 1 }, new() { buffId = 1, remainTime = 2 }];
        var (kind, recorded) = (buffs[0].Descriptor.BuffType, "");
        void Act(List<Buff> list, VORNA_ENUM_Buff type) =>
            DBuffControlSystem.Act(list, type, buff => recorded += buff.remainTime, () => recorded += "-");
        // An empty list calls neither action. With buffs present, the first of two of the same
        // kind is used, recording "1", and a kind that isn't there records "-". Together they give
        // "1-".
        Act([], kind);
        Act(buffs, kind);
        Act(buffs, VORNA_ENUM_Buff.NONE);
        Assert.Equal("1-", recorded);
    }
}
