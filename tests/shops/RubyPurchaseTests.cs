/*
 * Checks buying rubies from both ends: through the shop popup with a simulated store, and by
 * direct requests to the server. A purchase has three steps: an order, the store's confirmation to
 * the order's serviceUrl, and the request for the grant. The shop tests begin with EnterShop and
 * break one of the steps. The direct ones use Order, PostConfirmation and Grant to take the steps
 * singly or with wrong values.
 */
using System.Net.Http.Json;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using Vorna.Server;
using VORNA.Network.Request;
using VORNA.Quib;

namespace Vorna.Tests;

public sealed class RubyPurchaseTests : ShopperTest
{
    private const string FirstParcel = "a_tc_buy_ruby_20";
    private const int ShopId = 4;

    /// <summary>The parcels: the first has more rubies, the second some hearts.</summary>
    private static readonly Product[] Parcels = [.. Product.Of(Rules, VORNA_ENUM_Shop.RUBY)];
    /// <summary>
    /// What the first parcel adds in total, bonus included.
    /// </summary>
    private static readonly int InFirst = Parcels[0].Amount + Parcels[0].Bonus;

    private static readonly HttpClient Web = new();

    /// <summary>
    /// The local services must stand before the publisher signs in, and the login needs the key and
    /// token from that sign-in. The first purchase of a guest brings up an offer to sign in, which
    /// is declined here so that Buy later meets the purchase question directly.
    /// </summary>
    private void EnterShop()
    {
        LocalServices.Beside(Server, storeKey: StoreKey);
        Publisher.InitQuibService(() => DQuibServiceProxy.Instance.SignIn(AuthProvider.AuthProviderGuest));
        Loop.Advance(10);
        Ask<Login>(Client.ReqLogin(0, DQuibServiceProxy.Instance.GetUserKey(), DQuibServiceProxy.Instance.GetAccessToken(), new()));
        DShopPopup.Open(DShopPopup.E_TAB_STATE.RUBY);
        Loop.Advance(30);
        Press(Card(0), "Buy");
        Assert.Contains("Sign in with Quib", Read(Top));
        Press(Top, "No");
    }

    private static void Buy(int card)
    {
        Press(Card(card), "Buy");
        Press(Top, "Yes");
    }

    [Fact]
    public void One_parcel_a_day_comes_through_the_store()
    {
        EnterShop();
        var (rubies, hearts) = (RubyCount, HeartCount);
        Assert.Equal($"{Parcels[1].ExtraAmount} | {Parcels[1].Amount} | + Hearts | Free", Read(Card(1)));
        Buy(1);
        Assert.StartsWith("Thank you!", Read(Top));
        Press(Top, "Close");
        Assert.Contains("today's parcel", Read(Top));
        Assert.DoesNotContain("Free", Read(Top));
        // The direct order shows that the server holds to one parcel a day by itself, whatever the
        // shop displays.
        Assert.Equal(20054, Ask(Client.ReqOrderBuyRubyInShop(ShopId, 1)).ErrorCode);
        Assert.Equal((rubies + Parcels[1].Amount, hearts + Parcels[1].ExtraAmount), (RubyCount, HeartCount));

        // The open shop does not notice the new day by itself in this test, so its list is
        // refreshed by hand.
        Time.Now += TimeSpan.FromDays(1);
        ((DShopPopup)Top).RefreshCurrShopItemList();
        Loop.Advance(30);
        Assert.DoesNotContain("today's parcel", Read(Top));
        Buy(0);
        Assert.Equal(rubies + Parcels[1].Amount + InFirst, RubyCount);
    }

    [Fact]
    public void A_sandbox_build_buys_without_the_store()
    {
        EnterShop();
        int rubies = RubyCount;
        // The store would not answer a purchase, so rubies can arrive only if the sandbox build
        // does without it.
        LocalServices.Current!.Sdk!.Troubles.Set("doPurchase=silent");
        DVornaConfig.servicePhase = Phase.SandboxPhase;
        // The phase is static and would carry over into other tests if it were not put back.
        try { Buy(0); }
        finally { DVornaConfig.servicePhase = Phase.ReleasePhase; }

        // The request for the grant can overtake the store's report. Then the next visit brings the rubies.
        PopupManager.CloseAllPopup();
        DShopPopup.Open(DShopPopup.E_TAB_STATE.RUBY);
        Loop.Advance(30);
        Assert.Equal(rubies + InFirst, RubyCount);
    }

    [Fact]
    public void A_store_failure_is_shown_and_costs_no_parcel()
    {
        EnterShop();
        int rubies = RubyCount;
        // The store fails once, and the second attempt on the same day must still be allowed.
        LocalServices.Current!.Sdk!.Troubles.Set("doPurchase=error:-62275 x1");
        Buy(0);
        Assert.Contains("(-62275)", Read(Top));
        Press(Top, "Close");
        Buy(0);
        Assert.Equal(rubies + InFirst, RubyCount);
    }

    [Fact]
    public void A_grant_that_failed_is_asked_for_at_the_next_visit()
    {
        EnterShop();
        int rubies = RubyCount;
        Server.Faults.Set("VORNA_REQ_BuyRubyInShop=error:60006 x1");
        Buy(0);
        // The first visit brings the rubies with a popup. The second finds the same count and no
        // popup, so the grant is not repeated. The heart tab shows that it need not be the ruby
        // tab.
        for (int visit = 0; visit < 2; visit++)
        {
            PopupManager.CloseAllPopup();
            DShopPopup.Open(DShopPopup.E_TAB_STATE.HEART);
            Loop.Advance(30);
            Assert.Equal((rubies + InFirst, visit == 0), (RubyCount, Top is DCommonPopup));
        }
    }

    [Fact]
    public void A_game_that_ends_before_the_grant_has_its_rubies_at_the_next_start()
    {
        int rubies = RubyCount;
        var order = Order();
        Assert.Equal(200, PostConfirmation(order));
        // The store may report the same order twice. Both reports are accepted, yet the rubies
        // come once.
        Assert.Equal(200, PostConfirmation(order));
        Restart();
        Assert.Equal(rubies + InFirst, RubyCount);
        // Asking for the grant after the login has brought the rubies succeeds without adding any.
        Assert.Equal((0, rubies + InFirst), (Grant(order), RubyCount));
    }

    [Fact]
    public void An_order_is_granted_only_to_its_owner_and_only_after_the_store_confirms_it()
    {
        int rubies = RubyCount;
        var (order, second) = (Order(), Order());
        // A wrong key gives 403. With the right key, a wrong product, a wrong buyer or the
        // returnParam of another order gives 409.
        Assert.Equal(403, PostConfirmation(order, key: "guessed"));
        Assert.Equal(409, PostConfirmation(order, product: "a_tc_buy_ruby_65"));
        Assert.Equal(409, PostConfirmation(order, buyer: "somebody else"));
        Assert.Equal(409, PostConfirmation(
            new() { serviceUrl = order.serviceUrl, shopOrderId = order.shopOrderId, returnParam = second.returnParam }));
        Assert.Equal(70015, Grant(order));
        // Both orders are for the same parcel, so once the first is confirmed the second is
        // refused.
        Assert.Equal((200, 409), (PostConfirmation(order), PostConfirmation(second)));
        // The order is confirmed by now, but a price or product that differs from it is still
        // refused and no rubies come.
        Assert.Equal((30010, 30010), (Grant(order, price: "9"), Grant(order, productId: 2)));
        Assert.Equal(rubies, RubyCount);

        Restart("somebody else");
        Assert.Equal(30010, Grant(order));
    }

    [Fact]
    public void What_the_store_does_not_sell_leaves_no_card_behind()
    {
        var shop = DShopPopup.Address.Open()!;
        var list = shop.GetBelow<DRubyShopListBox>(inactive: true)!;
        list.GameObject.SetActive(true);
        list.InitList(1, MadeUp.RubyProducts(), [MadeUp.StorePrice(1, "$1"), MadeUp.StorePrice(2, "$2")], shop);
        // No price is given for the first two products now, so their cards must go. The third has
        // two prices, and the later one, $4, is shown on a single card.
        list.InitList(1, MadeUp.RubyProducts(), [MadeUp.StorePrice(3, "$3"), MadeUp.StorePrice(3, "$4")], shop);
        Assert.Equal("1 | 5 | + Practice ticket | $4", Read(list));
        Assert.Single(list.GetAllBelow<Button>());
    }

    private static OrderBuyRubyInShop Order() => Ask<OrderBuyRubyInShop>(Client.ReqOrderBuyRubyInShop(ShopId, 1));

    private static int Grant(OrderBuyRubyInShop order, string price = "0", int productId = 1) =>
        Ask(Client.ReqBuyRubyInShop(ShopId, productId, "USD", price, order.shopOrderId, order.returnParam, "")).ErrorCode;

    /// <summary>
    /// The defaults make up a valid confirmation, so each test changes just the value it wants to
    /// be wrong.
    /// </summary>
    private static int PostConfirmation(OrderBuyRubyInShop order, string key = StoreKey, string product = FirstParcel, string buyer = "me")
    {
        using var post = new HttpRequestMessage(HttpMethod.Post, order.serviceUrl);
        post.Headers.Add("X-Store-Key", key);
        var confirmation = new StoreConfirmation(order.shopOrderId, product, KeyOf(buyer), "no. " + order.shopOrderId, order.returnParam);
        post.Content = JsonContent.Create(confirmation);
        using var answer = Web.Send(post);
        return (int)answer.StatusCode;
    }

    public override void Dispose()
    {
        // Null in the tests that did not call EnterShop.
        LocalServices.Current?.Dispose();
        base.Dispose();
    }
}
