/*
 * Tests two server rules through the client: who may move to another account, and when a review is
 * asked for.
 */
using R3;
using Vorna.Server;
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Tests;

public sealed class AccountRuleTests : ShopperTest
{
    protected override string[] MoreFeatures => [nameof(Linking), nameof(StoreReview)];

    [Fact]
    public void Nobody_looks_at_or_takes_an_account_that_is_not_theirs()
    {
        var accounts = Server.Accounts;
        LogIn("other");
        accounts.SignIn(new SignIn("other", "robin"));
        LogIn("me");
        // Nothing connects the two accounts yet, so both the lookup and the forced move are
        // refused.
        AssertRefused(Client.ReqUserDataMigration(KeyOf("other")));
        AssertRefused(Client.ReqForceUserDataMigration(KeyOf("other")));
        AssertRefused(Client.ReqForceUserDataMigration(KeyOf("me")));   // it isn't linked

        // Now both accounts have the same sign-in, which makes the lookup succeed and return a
        // confirmKey.
        accounts.SignIn(new SignIn("me", "robin"));
        string key = Ask<UserDataMigration>(Client.ReqUserDataMigration(KeyOf("other"))).confirmKey;
        AssertRefused(Client.ReqConfirmUserDataMigration("guessed", KeyOf("other")));
        // The wrong guess hasn't used up the key, but this call does: the same request is refused
        // right after it.
        Ask<ConfirmUserDataMigration>(Client.ReqConfirmUserDataMigration(key, KeyOf("other")));
        AssertRefused(Client.ReqConfirmUserDataMigration(key, KeyOf("other")));

        static void AssertRefused(Observable<DResponse> request) => Assert.Equal((int)ERR_INVALID_USERKEY, Ask(request).ErrorCode);
    }

    [Fact]
    public void The_review_is_asked_for_at_level_ten_only()
    {
        using var listening = DNetworkClient.ObservableNotificationStream.Where(notify => notify is StoreReviewNotify)
            .Subscribe(_ => Recorded.Add($"{User.RPUserInfo.CurrentValue.level}"));
        // Grows past level 10 to show that 11 and 12 ask for nothing more. The limit of 200 steps
        // ends the loop if the level stops rising.
        for (int step = 0; step < 200 && User.RPUserInfo.CurrentValue.level < 12; step++) Arrange(turn => Levels.Grow(turn, 100));
        Assert.Equal(["10"], Recorded);
    }
}
