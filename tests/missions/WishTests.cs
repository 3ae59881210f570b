/*
 * Tests the daily wishes of the toys: fulfilling them, the thanks and coins they bring, and the
 * box after seven fulfilled days. ComeBack or EnterLobby has to run first, since it gives the
 * player the wishes in User.ToyMissionList that FulfilAll reads. Thanks arrive one at a time on
 * later lobby entries, and their coins come by mail with them. The tests therefore enter the lobby
 * several times before they count mail or letters.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna.Tests;

public sealed class WishTests : MissionTest
{
    private static int Round => Ask<EnterMissionLobby>(Client.ReqEnterMissionLobby()).toyMissionInfo.round;

    /// <summary>
    /// Plays as many stages as the longest wish asks for, using the toy of the third wish because
    /// that wish counts only stages played with its own toy. Needs three wishes in the list.
    /// </summary>
    private void FulfilAll()
    {
        for (int i = 0; i < Rules.WishPlaces.Max(place => place.Stages); i++)
            PlayStage(worth: 1, toy: User.ToyMissionList[2].characterId);
        Assert.All(User.ToyMissionList, wish => Assert.True(wish.mission.isRewarded));
    }

    [Fact]
    public void Seven_fulfilled_days_bring_one_box_and_a_missed_day_keeps_the_round()
    {
        for (int day = 1; day <= 7; day++)
        {
            ComeBack(1);
            // On the fourth day the player leaves the wishes undone and returns two days later.
            // The round must still be 4.
            if (day == 4) ComeBack(2);
            Assert.Equal(day, Notify<RefreshedToyMissionInfoNotify>()!.toyMissionInfo.round);
            Assert.Equal([1, 2, 3], User.ToyMissionList.Select(wish => wish.characterId).Order());
            // Checked before the day's wishes are fulfilled, so on day 7 it shows that six days do
            // not bring the box.
            Assert.Equal(0, InMail(VORNA_ENUM_Mail.MISSION_REWARD, SurpriseBox));
            FulfilAll();
        }
        // A stage after all wishes are done must not pay again. The visits that follow collect the
        // thanks still waiting and their coins.
        PlayStage(worth: 5);
        for (int visit = 0; visit < 4; visit++) EnterLobby();
        Assert.Equal(1, InMail(VORNA_ENUM_Mail.MISSION_REWARD, SurpriseBox));
        Assert.Equal(7 * 3 * Rules.WishRule.Amount, InMail(VORNA_ENUM_Mail.MISSION_REWARD, Coins));
        ComeBack(1);
        Assert.Equal(1, Round);
    }

    [Fact]
    public void A_toy_wants_to_be_played_with_itself_and_grows_by_it()
    {
        EnterLobby();
        int toy = User.ToyMissionList[2].characterId;
        // Picks another of the three toys: 1 becomes 2, 2 becomes 3 and 3 becomes 1.
        PlayStage(worth: 3, toy: toy % 3 + 1);
        Assert.Equal(0, User.ToyMissionList[2].mission.accomplishedCount);
        FulfilAll();
        EnterLobby();
        Assert.True(DMissionCompletePopup.IsExpReward(Notify<AccomplishToyMissionNotify>()!.characterLevelUpResult.characterResult));
    }

    [Fact]
    public void Of_wishes_fulfilled_in_one_stage_each_toy_says_thanks_with_its_own_letter_and_then_the_day_is_celebrated()
    {
        EnterLobby();
        int playedWith = User.ToyMissionList[2].characterId;
        // With worth 0 these stages add nothing but games with the toy. The next stage then
        // fulfils all three wishes together.
        for (int i = 0; i < 3; i++) PlayStage(toy: playedWith);
        PlayStage(worth: 5);
        Arrange(turn => turn.Player.Toys.ForEach(toy => toy.Level = 4));
        int[] thanked = [.. Enumerable.Range(0, 3).Select(visit =>
        {
            EnterLobby();
            // The notify for the whole day comes with the last of the three thanks.
            Assert.Equal(visit == 2, Notify<CompleteToyMissionNotify>() != null);
            Assert.Equal((visit + 1) * Rules.WishRule.Amount, InMail(VORNA_ENUM_Mail.MISSION_REWARD, Coins));
            var thanks = Notify<AccomplishToyMissionNotify>()!;
            Assert.Equal(4 + visit, thanks.characterLevelUpResult.characterResult.preLevel);
            // Raises the level between visits: 4 before the first, then 5, then 6. As preLevel
            // must be 4 + visit, the letter has to be made when it is handed out, not when the
            // wish was fulfilled.
            Arrange(turn => turn.Player.Toys.ForEach(toy => toy.Level = 5 + visit));
            return thanks.toyMission.characterId;
        })];
        Assert.Equal([1, 2, 3], thanked.Order());
    }

    [Fact]
    public void No_thanks_are_lost_when_a_day_begins_in_the_stages()
    {
        EnterLobby();
        // The day changes inside the stage, so the client learns of the new wishes without
        // entering the lobby.
        PlayStage(meanwhile: () => Time.Now += TimeSpan.FromDays(1));
        FulfilAll();
        var thanked = new List<int>();
        for (int visit = 0; visit < 6; visit++)
        {
            // The first three visits come without a stage and the last three after one each;
            // together they must bring all three thanks, each once.
            if (visit > 2) PlayStage();   // until then the day's first visit holds them back
            EnterLobby();
            if (Notify<AccomplishToyMissionNotify>() is { } thanks) thanked.Add(thanks.toyMission.characterId);
        }
        Assert.Equal([1, 2, 3], thanked.Order());
    }

    [Fact]
    public void A_wish_from_before_an_update_can_be_fulfilled()
    {
        EnterLobby();
        // Sets Most to 0, as in a wish stored without that value, and leaves wishes without a
        // measure alone.
        Arrange(turn => turn.Player.Wishes.ForEach(wish => wish.Measure = wish.Measure == null ? null : wish.Measure with { Most = 0 }));
        FulfilAll();
    }

    [Fact]
    public void A_new_toy_adds_a_wish_at_once()
    {
        // Keeps just the equipped toy, so the day starts with one wish.
        Arrange(turn => turn.Player.Toys.RemoveAll(toy => toy.Id != turn.Player.EquippedToy));
        EnterLobby();
        Assert.Single(User.ToyMissionList);
        // No lobby entry follows: the new wish must reach the client by itself.
        Arrange(turn => Toys.Add(turn, 9));
        Assert.Equal(9, User.ToyMissionList[1].characterId);
    }

    [Fact]
    public void The_gift_shows_its_contents_only_after_the_answer()
    {
        EnterLobby();
        var popup = DMissionPopup.Address.Open()!;
        popup.GetBelow<DMissionToyRound>()!.OnClickLastRoundRewardBtn();
        Loop.Advance(40);
        Assert.Same(popup, Top);
        // The time left follows from the hour at which the test clock starts, so changing that
        // start changes this text.
        Assert.Contains(Words("Lobby_Mission_Words_TimeLimit(22:59)"), Read(popup));
        Press(popup, "Gift");
        Assert.IsType<DRandomItemRatioSimplePopup>(Top);
    }
}
