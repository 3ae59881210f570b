/*
 * Exercises the server's rules for friendship, hearts, boasts, the weekly ranking and invitations
 * by sending requests and comparing answers and error codes. A login switches the player who sends
 * the requests that follow, so the order of logins decides whose mail, ranking and notifications
 * are read. Time.Now is moved by hand to get past daily limits and into another week. An error
 * code equal to default means that the request succeeded.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;
using static Vorna.Protocol.VORNA_ENUM_Mail;

namespace Vorna.Tests;

public sealed class FriendsServerTests : FriendsTest
{
    /// <summary>
    /// Returns the last notification of type T that arrives while act runs, or null when there is
    /// none. Messages of other types leave the result as it was. The subscription ends with the
    /// method, so later notifications are not seen.
    /// </summary>
    private static T? Received<T>(Action act) where T : class
    {
        T? heard = null;
        using var listening = DNetworkClient.ObservableNotificationStream.Subscribe(message => heard = message as T ?? heard);
        act();
        return heard;
    }

    // The first lobby entry of a day carries only the daily reset.
    private static void EnterLobby()
    {
        Ask(new VORNA_REQ_Ping());
        Ask(new VORNA_REQ_EnterLobby());
    }

    private static VORNA_ENUM_ErrCode Propose(string key) => ErrorOf(new VORNA_REQ_InviteGameFriend { userKey = key });
    private static VORNA_ENUM_ErrCode GiveHeart(string key) => ErrorOf(new VORNA_REQ_SendHeartToFriends { userKeyList = [key] });
    private static VORNA_ENUM_ErrCode AskForHeart(string key) => ErrorOf(new VORNA_REQ_RequestHeartToFriends { userKeyList = [key] });

    [Fact]
    public void Two_players_become_friends_trade_hearts_overtake_each_other_and_get_their_prizes()
    {
        string mina = LogInAs("Mina");
        // Without arguments this removes the player's ties, so that the two players have just each
        // other in their rankings.
        Befriend();
        string jun = LogInAs("준호");
        Befriend();
        Assert.Equal(mina, Ask<SearchFriend>(Client.ReqSearchFriends("MIN")).friend.userKey);
        Assert.Equal(default, Propose(mina));
        Assert.Equal(ERR_GAMEFRIEND_ALREADY_INVITED_FRIEND, Propose(mina));
        Assert.Equal(ERR_CANNOT_GIVEHEART, GiveHeart(mina));
        Assert.Equal(ERR_INVALID_FRIEND, ErrorOf(new VORNA_REQ_AcceptFriendship { userKey = mina }));

        LogInAs("Mina");
        Assert.True(User.RPFriendInfo.CurrentValue.isInvited);
        var request = Assert.Single(SearchTab.invitedFriendshipList);
        // The key alone is not enough; the id must be that of the open request.
        Assert.Equal(ERR_INVALID_FRIEND, ErrorOf(new VORNA_REQ_AcceptFriendship { userKey = jun, friendRequestId = "1" }));
        Ask<AcceptFriendship>(Client.ReqAcceptFriendship(jun, request.friendRequestId));
        Assert.Equal([default, ERR_CANNOT_GIVEHEART], [GiveHeart(jun), GiveHeart(jun)]);
        Assert.Equal([default, ERR_CANNOT_REQHEART], [AskForHeart(jun), AskForHeart(jun)]);
        Score(100_000);

        LogInAs("준호");
        var mails = MailBox.friendMailList;
        // Newest first: the request was sent after the present. Reading it below sends the heart
        // that Mina later finds as HEART_REPLY.
        Assert.Equal([(HEART_REQUEST, mina), (HEART_PRESENT, mina)], mails.Select(mail => (mail.mailType, mail.userKey)));
        Ask<ReadFriendMail>(Client.ReqReadFriendMail(mails[0].mailId));
        var passed = Received<FriendRankOverTakeNotify>(() => Score(200_000))!;
        Assert.Equal(1, passed.overTakeCount);
        Assert.Equal(1, passed.myRank.rank);
        Assert.Equal("Mina", passed.targetRank.nickname);
        // A boast needs a title from the offered list and the player who was overtaken as its
        // target. The third call meets both, and the fourth fails because it repeats the third.
        Assert.True(Ask(Client.ReqShowOffFriendRanking(mina, "All_Common_Button_OK", "")).HasError);
        Assert.True(Ask(Client.ReqShowOffFriendRanking("n0", passed.showOffTitleList[1], "")).HasError);
        Assert.False(Ask(Client.ReqShowOffFriendRanking(mina, passed.showOffTitleList[1], "")).HasError);
        Assert.True(Ask(Client.ReqShowOffFriendRanking(mina, passed.showOffTitleList[1], "")).HasError);

        LogInAs("Mina");
        Assert.Equal([HEART_SHOWOFF, HEART_REPLY], MailBox.friendMailList.Select(mail => mail.mailType));
        var overtaken = Received<FriendRankChangedNotify>(EnterLobby)!;
        Assert.Equal("준호", overtaken.friendNickname);
        Assert.Equal(1, overtaken.aheadCount);
        Assert.Equal(2, overtaken.changedRank);
        Assert.Null(Received<FriendRankChangedNotify>(EnterLobby));
        Assert.NotNull(Received<FriendRankOverTakeNotify>(() => Score(2_000_000)));

        // Five days lead into the next week, so the ranking closes and the prizes are there on the
        // next entry.
        Time.Now = Time.Now.AddDays(5);
        foreach (var (name, rank, rubies) in new[] { ("Mina", 1, 6), ("준호", 2, 4) })
        {
            LogInAs(name);
            Assert.NotNull(Received<FriendRankRewardNotify>(EnterLobby));
            var own = Ask<FriendRewardRanking>(Client.ReqFriendRewardRanking(0, 10, true)).rankingInfo.myRank;
            var gifts = MailBox.giftMailList;
            Assert.Equal((rank, rubies), (own.rank, own.rewardList[0].rewardAmount));
            Assert.Equal(rubies, gifts.Single(mail => mail.mailType == RANKING_REWARD).reward.rewardAmount);
            // One for 500 points, up to 2000: a score of 200,000 gives 400, while 2,000,000 would
            // give 4000 and is cut to 2000.
            Assert.Equal(Math.Min(own.score / 500, 2000),
                gifts.Single(mail => mail.mailType == WEEKLY_HIGHSCORE_REWARD).reward.rewardAmount);
            Assert.Equal(0, RankingNow.myRank.score);
        }

        // The loop ended with the second player logged in, so the friendship is dissolved from
        // that side, and Mina is left alone in her ranking.
        Ask<ReleaseFriend>(Client.ReqReleaseFriend(mina));
        LogInAs("Mina");
        Assert.Equal(1, RankingNow.totalCount);
    }

    [Fact]
    public void A_key_from_a_list_logs_nobody_in()
    {
        string key = LogInAs("Mina");
        // Neither the key that other players can see nor the one from KeyOf is accepted together
        // with the token of a different sign-in.
        Assert.True(Ask(Client.ReqLogin(0, key, SignIn("thief").Token!, new VORNA_ST_DeviceInfo())).HasError);
        Assert.True(Ask(Client.ReqLogin(0, KeyOf("Mina"), SignIn("thief").Token!, new VORNA_ST_DeviceInfo())).HasError);
    }

    [Fact]
    public void A_mutual_request_makes_friends_unless_a_list_is_full()
    {
        // Gives the logged-in player count ties of this state, with ids from 1000 on, after
        // removing friends and earlier ties of the same state. ToList takes a copy first, because
        // Ties.Set changes the ties that are being walked through.
        void Fill(TieState state, int count) => Arrange(turn =>
        {
            Ties.With(turn.Player, TieState.Friends).Concat(Ties.With(turn.Player, state)).ToList().ForEach(id => Ties.Set(turn, id, null));
            for (int i = 0; i < count; i++) Ties.Set(turn, 1000 + i, state);
        });

        string mina = LogInAs("Mina"), jun = LogInAs("Jun");
        Fill(TieState.Invited, 20);
        LogInAs("Mina");
        Assert.Equal(ERR_GAMEFRIEND_FRIEND_EXCEED_REQUEST_MAX, Propose(jun));
        Fill(TieState.Friends, 50);
        // Jun's list of requests is still full, yet the answer names the sender's own limit, so
        // that one takes precedence.
        Assert.Equal(ERR_GAMEFRIEND_EXCEED_MY_LIMIT, Propose(jun));
        LogInAs("Jun");
        Assert.Equal(ERR_GAMEFRIEND_EXCEED_FRIEND_LIMIT, Propose(mina));
        LogInAs("Mina");
        // 49 friends leave one place, which the mutual request below takes.
        Fill(TieState.Friends, 49);
        LogInAs("Jun");
        Assert.Equal(default, Propose(mina));
        LogInAs("Mina");
        // Proposing to somebody who has already proposed makes friends at once, so the second try
        // meets a friend. The last one is addressed to herself.
        Assert.Equal([default, ERR_GAMEFRIEND_ALREADY_FRIEND, ERR_INVALID_FRIEND], [Propose(jun), Propose(jun), Propose(mina)]);
    }

    [Fact]
    public void The_search_finds_parts_of_names_and_the_neighbours_keep_theirs()
    {
        string Found(string keyword)
        {
            var answer = Ask(Client.ReqSearchFriends(keyword));
            return answer.HasError ? $"{answer.ErrorCode}" : answer.GetResponseMessage<SearchFriend>()!.friend.nickname;
        }

        LogInAs("Mina");
        // A percent sign is no wildcard: it gives the same code as the player's own name instead
        // of matching anybody. TinBaker is refused by full name, and Baker leads to WoodBaker
        // instead. The letters ylpi match across the middle of VinylPiper, whatever its capitals.
        Assert.Equal(["90007", "90008", "90008", "90011", "WoodBaker", "VinylPiper"],
            new[] { " ", "%", "Mina", "tinbaker", "Baker", "ylpi" }.Select(Found));
        Assert.Equal(ERR_ALREADY_EXIST_NICKNAME, ErrorOf(new VORNA_REQ_ChangeNickname { nickname = "feltBAKER" }));
    }

    [Fact]
    public void A_player_alone_has_a_lively_week()
    {
        Time.Now = Time.Now.AddDays(5);   // Monday noon
        LogInAs("Mina");
        Assert.Equal(9, RankingNow.totalCount);
        Assert.Equal(["TinMiller", "WoodTailor"], SearchTab.invitedFriendshipList.Select(friend => friend.nickname).Order());
        // Both are rejected so that the count at the end of the week measures new requests.
        SearchTab.invitedFriendshipList.ForEach(friend => Ask(Client.ReqRejectFriendship(friend.userKey, friend.friendRequestId)));
        // A neighbour needs time to answer: ten minutes later the friendship stands, and the
        // ranking has grown from 9 to 10.
        Propose("n31");
        Assert.NotNull(Received<FriendRankOverTakeNotify>(() => Score(300_000)));
        Time.Now = Time.Now.AddMinutes(10);
        Assert.Equal(10, RankingNow.totalCount);

        int timesOvertaken = 0;
        long total = 0;
        // Six steps of a day lead from Monday to Sunday within one week, so the sum of the scores
        // may not fall.
        for (int day = 1; day <= 6; day++)
        {
            Time.Now = Time.Now.AddDays(1);
            if (Received<FriendRankChangedNotify>(EnterLobby) != null) timesOvertaken++;
            long now = RankingNow.rankList.Sum(row => row.score);
            Assert.True(now >= total);
            total = now;
        }
        Assert.InRange(timesOvertaken, 1, 6);
        Assert.Equal(2, SearchTab.invitedFriendshipList.Count);
        Assert.InRange(MailBox.friendMailList.Count(mail => mail.mailType == HEART_PRESENT), 20, 28);
        Assert.InRange(MailBox.friendMailList.Count(mail => mail.mailType == HEART_REQUEST), 5, 7);

        var lastWeek = RankingNow.rankList.Select(row => (row.nickname, row.score)).ToList();
        // After a month away, the closed ranking must still match the one from the last visit,
        // down to the scores.
        Time.Now = Time.Now.AddDays(30);
        var closed = Ask<FriendRewardRanking>(Client.ReqFriendRewardRanking(0, 10, true)).rankingInfo.rankList;
        Assert.Equal(lastWeek, closed.Select(row => (row.nickname, row.score)));
    }

    [Fact]
    public void Neighbours_answer_six_times_a_day_and_a_gift_can_be_repeated_after_an_hour()
    {
        LogInAs("Mina");
        string[] friends = [.. RankingNow.rankList.Where(row => row.canSendToHeart).Select(row => row.userKey)];
        Assert.All(friends, key => Assert.Equal(default, AskForHeart(key)));
        GiveHeart(friends[0]);
        Assert.DoesNotContain(MailBox.friendMailList, mail => mail.mailType == HEART_REPLY);
        Time.Now = Time.Now.AddMinutes(59);
        // Replies take time, and six of them come however many friends were asked.
        Assert.Equal(6, MailBox.friendMailList.Count(mail => mail.mailType == HEART_REPLY));
        // 59 minutes after the gift it is still too early for another; at 60 it is allowed.
        Assert.Equal(ERR_CANNOT_GIVEHEART, GiveHeart(friends[0]));
        Time.Now = Time.Now.AddMinutes(1);
        Assert.Equal(default, GiveHeart(friends[0]));
    }

    [Fact]
    public void A_clock_that_was_set_back_for_a_while_brings_no_mail_twice_and_takes_none()
    {
        LogInAs("Mina");
        Time.Now = Time.Now.AddDays(1);
        var letters = MailBox.friendMailList.Select(mail => mail.mailId).ToList();
        Assert.NotEmpty(letters);
        // Ten days back and ten forward end at the starting time. Letters dated ahead of the clock
        // must not vanish in between, nor be created again on the return.
        foreach (int days in (int[])[-10, 10])
        {
            Time.Now = Time.Now.AddDays(days);
            Assert.Equal(letters, MailBox.friendMailList.Select(mail => mail.mailId));
        }
    }

    [Theory]
    [InlineData(2030)]
    [InlineData(4100)]
    public void A_start_in_a_far_year_neither_locks_the_player_out_nor_rewards_a_week_twice(int year)
    {
        LogInAs("Mina");
        Score(100_000);
        var now = Time.Now;
        Time.Now = now.AddYears(year - now.Year);
        LogIn("Mina");
        // This gift is dated far ahead. Once the clock is back, it must not hold up the gift made
        // two hours after the start.
        GiveHeart("n15");
        Time.Now = now.AddHours(1);
        LogIn("Mina");
        Assert.Equal(100_000, Ask<PlayStage>(Client.ReqPlayStage(0, [], [])).weeklyBestScore);
        Time.Now = now.AddHours(2);
        Assert.Equal(default, GiveHeart("n15"));
        Score(200_000);
        Time.Now = now.AddDays(5);
        // The visit to the far year lay beyond the end of this week too, yet the week is rewarded
        // once.
        Assert.Single(MailBox.giftMailList, mail => mail.mailType == RANKING_REWARD);
    }

    [Fact]
    public void Three_invitations_a_day_and_all_can_be_invited_again_after_four_weeks()
    {
        VORNA_ENUM_ErrCode Invite(string name) => ErrorOf(new VORNA_REQ_InviteQuibFriend { providerKey = name });

        // Refusals do not use up the day: after PaperBoat two names are refused, and PaperKite and
        // PaperCrane still pass before PaperPiper meets the limit.
        Assert.Equal(
            [default, ERR_QUIBFRIEND_ALREADY_INVITED_FRIEND, ERR_INVALID_FRIEND, default, default,
                ERR_QUIBFRIEND_EXCEED_DAILY_INVITE_LIMIT],
            new[] { "PaperBoat", "PaperBoat", "TinBaker", "PaperKite", "PaperCrane", "PaperPiper" }.Select(Invite));
        // Three invitations bring four gifts, because the third earns an extra one.
        Assert.Equal([500, 1, 1, 1],
            MailBox.giftMailList.Where(mail => mail.mailType == FRIEND_INVITE_REWARD).Select(mail => mail.reward.rewardAmount));
        Time.Now = Time.Now.AddDays(1);
        Assert.Equal(default, Invite("PaperPiper"));
        Time.Now = Time.Now.AddDays(28);
        Assert.Equal(default, Invite("PaperBoat"));
    }

    [Fact]
    public void The_continue_offer_names_the_three_nearest_whom_the_running_stage_has_not_beaten()
    {
        Befriend(Enumerable.Range(0, 20));
        Arrange(turn => turn.Player.Level = 20);
        int bonus = Levels.Of(new Rules(), 20).ScoreBonus;
        var ahead = RankingNow.rankList;
        foreach (int place in new[] { 10, 3, 0 })
        {
            Play();
            // The server adds the level's bonus in percent, so the raw points are worked back from
            // the wanted score and rounded up to reach it. With a bonus of 20, for example, a
            // score of 60,000 needs 50,000 points.
            int points = (int)Math.Ceiling(ahead[place].score * 100.0 / (100 + bonus));
            Ask<PlayingStage>(Client.ReqPlayingStage(new(), new() { totalScore = points }));
            var offer = Ask<EnterStageContinueShop>(Client.ReqEnterStageContinueShop());
            // At place 10 the ranks 8, 9 and 10 are offered, at place 3 the first three, and at
            // place 0 nobody is left ahead.
            Assert.Equal(ahead.Take(place).TakeLast(3).Select(row => row.rank), offer.upperRankInfoList.Select(row => row.rank));
        }
    }

    [Fact]
    public void The_switch_for_messenger_messages_flips_and_is_kept()
    {
        // The switch starts off, so the first request turns it on. The second request in the loop
        // reads the value afresh and shows that the change was stored.
        foreach (bool isBlocked in new[] { true, false })
        {
            Assert.Equal(isBlocked, Ask<ToggleBlockedQuibMessage>(Client.ReqToggleBlockedQuibMessage()).isBlockedQuibMessage);
            Assert.Equal(isBlocked, Ask<EnterOptionLobby>(Client.ReqEnterOptionLobby()).isBlockedQuibMessage);
        }
    }

    [Fact]
    public void Everybody_has_a_portrait()
    {
        var rules = new Rules();
        // Names come from the neighbours, the paper folk and the characters. A new entry in one of
        // these needs a picture file that PortraitOf leads to, or the test fails.
        var names = Enumerable.Range(0, Neighbours.Count).Select(Neighbours.NameOf).Concat(rules.PaperFolk.Select(folk => folk.Name))
            .Concat(rules.Characters.Keys.Select(id => $"toy-{id}"));
        Assert.All(names, name => Assert.True(File.Exists(ContentFolder.File("server", "pictures", Person.PortraitOf(name) + ".png"))));
    }
}
