/*
 * Runs the community client against the local service with two players, Ann and Bob, who are
 * created afresh by the constructor. A player acts through a token and is pointed at by a user
 * key, so most calls pair the token of one with the key of the other. Ask awaits a request and
 * requires success, while AssertRefused requires an error. The tests walk through whole life
 * cycles, so their steps depend on the state that earlier steps left on the server.
 */
using R3;
using Vorna.Engine;
using VORNA.Quib;
using static Vorna.Tests.WebClientTests;

namespace Vorna.Tests;

/// <summary>Every operation of the community's client, against the local service.</summary>
public sealed class CommunityTests : SdkTest
{
    private readonly QuibYumoService _web;
    /// <summary>
    /// The tokens say who is calling, the keys say who is meant; swapping them changes the acting
    /// player.
    /// </summary>
    private readonly string _ann, _bob, _annKey, _bobKey;

    public CommunityTests()
    {
        // The leading slash replaces the path of the game address, so the client talks to the same
        // host under another root.
        _web = new(new Uri(new Uri(Server.GameAddress), "/publisher").AbsoluteUri, "HVQZ", "");
        (_ann, _annKey) = Join("Ann");
        (_bob, _bobKey) = Join(FiveLanguages);
    }

    private (string Token, string Key) Join(string name)
    {
        // Signs in directly at the server's accounts, with the name as the guest secret, so
        // different names give different players. The profile has to follow, because its creation
        // yields the user key.
        string token = Server.Accounts.SignIn(new(GuestSecret: name))!.Token!;
        return (token, Ask(_web.CreateProfile(token, new() { profile = new() { displayName = name } })).userKey!);
    }

    private static T Ask<T>(Observable<DQuibServiceResponse<T>> request)
    {
        // Comparing the message with null, instead of checking HasError, makes a failing test
        // print what the service complained about.
        var response = Await(request);
        Assert.Null(response.error?.message);
        return response.GetMessage()!;
    }

    private static void AssertRefused<T>(Observable<DQuibServiceResponse<T>> request) => Assert.True(Await(request).HasError());

    private static Condition Named(string term) => new() { keyMap = new() { field1 = new() { term = term } } };

    [Fact]
    public void Profiles_are_kept_and_found()
    {
        Assert.Equal("Ann", Ask(_web.GetProfileSelf(_ann)).profile!.displayName);
        // An unknown key is left out of the result and does not fail the request.
        Assert.Equal(FiveLanguages, Assert.Single(Ask(_web.GetProfiles(_ann, ["nobody", _bobKey]))).profile!.displayName);
        Assert.Equal("Ann", Ask(_web.GetProfileItems(_ann, "space")).SPACE_KEY1);
        // The term is in lower case and the name is not, so the search has to ignore case.
        Assert.Equal(_annKey, Assert.Single(Ask(_web.SearchProfiles(_bob, new() { condition = Named("ann") }))).userKey);
        // Pages count from 1: with one profile on each, Ann fills page 1 and Bob page 2.
        Assert.Equal(_bobKey, Assert.Single(Ask(_web.SearchProfiles(_bob, new() { page = 2, limit = 1 }))).userKey);
    }

    [Fact]
    public void Only_who_is_asked_can_make_a_friendship()
    {
        // Sends a new request at every call and returns its id. The first is withdrawn by Ann, the
        // second turned down by Bob, and the third is kept for accepting, which also shows that
        // neither ending blocks another try.
        string Request() => Ask(_web.SendFriend(_ann, new() { userKey = _bobKey })).friendRequestId!;
        Assert.Equal(_bobKey, Assert.Single(Ask(_web.SuggestionFriends(_ann, new()))).userKey);
        Ask(_web.CancelSendFriend(_ann, Request()));
        Ask(_web.DeleteReceivedFriend(_bob, Request()));
        string id = Request();
        Assert.Equal(_bobKey, Assert.Single(Ask(_web.GetSendFriend(_ann, new())).list!).userKey);
        Assert.Equal(id, Assert.Single(Ask(_web.GetReceivedFriend(_bob, new())).list!).friendRequestId);
        // The sender knows the id too, but only the receiver may accept.
        AssertRefused(_web.AcceptFriends(_ann, new() { friendRequestId = id }));
        Ask(_web.AcceptFriends(_bob, new() { friendRequestId = id }));

        Ask(_web.AddFavoriteFriend(_ann, _bobKey));
        Assert.True(Assert.Single(Ask(_web.GetFriends(_ann, new())).list!).isFavorite);
        Ask(_web.DeleteFavoriteFriend(_ann, _bobKey));
        Assert.False(Assert.Single(Ask(_web.GetFriends(_ann, new())).list!).isFavorite);
        // Bob ends the friendship and Ann's list is checked, because it has to vanish on both
        // sides.
        Ask(_web.DeleteFriend(_bob, _annKey));
        Assert.Empty(Ask(_web.GetFriends(_ann, new())).list!);
    }

    [Fact]
    public void A_guild_is_joined_by_invitation_or_application()
    {
        string id = Ask(_web.CreateGuild(_ann, new() { profile = new() { name = "Tin" } })).id!;
        // The search below looks for the new name, so it also proves that the update was stored.
        // Its userNumber of 1 is the founder.
        Ask(_web.UpdateGuild(_ann, id, new() { isPublic = true, profile = new() { name = "Felt" } }));
        Assert.Equal(1, Assert.Single(Ask(_web.SearchGuild(_bob, "t", new() { condition = Named("felt") }))).userNumber);

        Ask(_web.InviteUserToGuild(_ann, _bobKey, id));
        Ask(_web.CancelTargetUserInvitation(_ann, _bobKey, id));
        Ask(_web.InviteUserToGuild(_ann, _bobKey, id));
        Ask(_web.DenyGuildInvitation(_bob, id));
        // A denied invitation is used up, so Bob needs a third one before he can join.
        AssertRefused(_web.AcceptGuildInvitation(_bob, id));
        Ask(_web.InviteUserToGuild(_ann, _bobKey, id));
        Ask(_web.GetGuildInvitationList(_ann, id, new()));
        Assert.Equal(id, Assert.Single(Ask(_web.GetReceivedInvitations(_bob, new())).invitations!).guildId);
        Ask(_web.AcceptGuildInvitation(_bob, id));
        Ask(_web.ChangeGuildUserRole(_ann, _bobKey, id, new() { role = "HELPER" }));
        Assert.Equal("HELPER", Ask(_web.GetMyGuild(_bob)).role);
        // Bob has to be out of the guild again before the second way in, by application, can be
        // tried.
        Ask(_web.LeaveGuild(_bob));

        Ask(_web.ApplyToGuild(_bob, id));
        Ask(_web.CancelToGuild(_bob, id));
        Ask(_web.ApplyToGuild(_bob, id));
        Ask(_web.DenyJoin(_ann, _bobKey, id));
        Ask(_web.ApplyToGuild(_bob, id));
        // Bob's own token can't accept his application; Ann's can.
        AssertRefused(_web.AcceptJoin(_bob, _bobKey, id));
        Ask(_web.AcceptJoin(_ann, _bobKey, id));
        // Offset 1 skips the founder, who comes first, and leaves Bob as the only member listed.
        Assert.Equal(_bobKey, Assert.Single(Ask(_web.GetGuildMember(_ann, id, new() { offset = 1 })).members!).userkey);
        Ask(_web.KickOutGuildMember(_ann, _bobKey, id));
        Assert.Single(Ask(_web.GetGuild(_bob, id, new())).members!);
        Ask(_web.DeleteGuild(_ann, id));
        // With the guild deleted, even its founder no longer belongs to one, and asking for it is
        // an error instead of an empty answer.
        AssertRefused(_web.GetMyGuild(_ann));
    }

    [Fact]
    public void An_article_is_graded_and_commented_on()
    {
        const string board = "workshop";
        Assert.NotEmpty(Ask(_web.GetInstantToken(_ann, board)).instantTokenString!);
        string id = Ask(_web.GetArticles(_ann, board, new()))[1].id!;
        // The search has to find the article that stands second in the board's list, so the two
        // calls check each other.
        Assert.Equal(id, Ask(_web.SearchArticle(_ann, new() { keyword = "combo" })).id);
        Ask(_web.TakeEmotionalReactionToArticle(_ann, board, id, "smile"));
        Assert.Equal("smile", Ask(_web.GetArticle(_ann, board, id, new() { isCountUp = true })).emoticonId);
        Ask(_web.UndoEmotionalReactionToArticle(_ann, board, id));
        Assert.Equal(id, Ask(_web.BoardCoordination(_ann, "popular", new())).itemId);

        Ask(_web.GradeArticle(_ann, board, id, new() { grade = 5 }));
        Ask(_web.GradeArticle(_bob, board, id, new() { grade = 1 }));
        // The first call returns Ann's own grade, the second the mean over both players: (5 + 1) /
        // 2 = 3.
        Assert.Equal(5, Ask(_web.GetGradeOrArticle(_ann, board, id)).grade);
        Assert.Equal(3, Ask(_web.GetMeanGradeOfArticle(_ann, board, id)).grade);

        // The body contains the word "error" on purpose for the check: Ask still requires the
        // response to count as a success.
        string comment = Ask(_web.CreateComment(_ann, board, id, new() { body = "An error of mine" })).commentId!;
        Ask(_web.LikeComment(_bob, board, id, comment));
        AssertRefused(_web.DeleteComment(_bob, board, id, comment));
        // Bob asks because the like is his. The comment being there also proves that his attempt
        // to delete it changed nothing.
        Assert.True(Assert.Single(Ask(_web.GetComment(_bob, board, id, new()))).isLiked);
        Ask(_web.DeleteComment(_ann, board, id, comment));
    }

    [Fact]
    public void Points_add_up_and_a_parcel_waits_until_it_is_acknowledged()
    {
        Ask(_web.AchievementAction(_ann, "stage", new() { point = 3 }));
        // Points are added to what is there, 3 + 4 = 7. The first call names Ann by token, the
        // second by user key, and both reach the same record.
        Assert.Equal(7, Ask(_web.AchievementIncrement(new() { userKey = _annKey, point = 4 })).actions![0].point);
        Assert.Equal("COMPLETE", Ask(_web.AchievementUnlock(_ann, "ten-stages", new())).achievementState);

        Ask(_web.ItemDeliveryPackage(new() { userKeys = [_annKey, _bobKey], itemPackageId = "welcome" }));
        var receipt = Assert.Single(Ask(_web.ItemDeliveryGetItems(new() { userKey = _annKey })).receipts!);
        // Acknowledging takes the receipt number, so the receipt has to be fetched first; only
        // then does the list become empty.
        Ask(_web.ItemDeliveryAck(new() { userKey = _annKey, receiptNo = receipt.receiptNo }));
        Assert.Empty(Ask(_web.ItemDeliveryGetItems(new() { userKey = _annKey })).receipts!);
    }

    [Fact]
    public void A_foreign_page_is_refused_and_receipts_dont_pile_up()
    {
        // A plain request without the client's credentials. The loop has to advance before the
        // page has a status.
        var page = Http.Get(new Uri(new Uri(Server.GameAddress), "/publisher/item-delivery/v3.0/items?userKey=a").AbsoluteUri);
        Loop.Advance(2);
        Assert.Equal(401, page.Status);

        // Naming one player 200 times gives 200 receipts, so six rounds make 1200, of which the
        // service keeps 1000. If repeated keys were merged, only 6 would be left and the limit
        // would not be reached.
        for (int i = 0; i < 6; i++)
            Ask(_web.ItemDeliveryPackage(new() { userKeys = [.. Enumerable.Repeat("a", 200)], itemPackageId = "welcome" }));
        Assert.Equal(1000, Ask(_web.ItemDeliveryGetItems(new() { userKey = "a" })).receipts!.Count);
    }
}
