/*
 * Buys from the shop popup as a player would, on a local server, and compares cards, messages and
 * balances with what was sold. The constructor first puts known products into the server's rules,
 * and the expected numbers follow from them. Open sets the rubies and shows a tab, then Buy
 * presses a card's button and confirms in the popup on top. One test sends its request past the
 * popup, to see the server's own checks.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using static Vorna.DShopPopup;
using static Vorna.Protocol.VORNA_ENUM_ProductEvent;

namespace Vorna.Tests;

public sealed class ShopTests : ShopperTest
{
    private const string Thanks = "All_Shop_Desc_Purchase_success";

    public ShopTests() => Arrange(turn =>   // products of these tests' own, whatever is sold at present
    {
        Sell(VORNA_ENUM_Shop.HEART, 1, amount: 5, bonus: 0, extra: 0, price: 5, NONE);
        Sell(VORNA_ENUM_Shop.HEART, 2, amount: 10, bonus: 2, extra: 0, price: 10, BONUS);
        Sell(VORNA_ENUM_Shop.HEART, 3, amount: 10, bonus: 0, extra: 1, price: 15, NONE);
        Sell(VORNA_ENUM_Shop.HEART, 4, amount: 25, bonus: 0, extra: 0, price: 25, NONE);
        Sell(VORNA_ENUM_Shop.COIN, 1, amount: 600, bonus: 0, extra: 0, price: 10, NONE);
        Sell(VORNA_ENUM_Shop.COIN, 4, amount: 6000, bonus: 1200, extra: 0, price: 100, BEST);

        // Replaces an entry in place and keeps its icon. The shop and id must already be among the
        // products, or FindIndex gives -1 and the indexing throws.
        void Sell(VORNA_ENUM_Shop shop, int id, int amount, int bonus, int extra, int price, VORNA_ENUM_ProductEvent mark)
        {
            var products = turn.Rules.Products;
            int place = Array.FindIndex(products, product => product.Shop == shop && product.ProductId == id);
            int reward = shop == VORNA_ENUM_Shop.HEART ? Hearts : Coins;
            products[place] = new(shop, id, products[place].Icon, reward, amount, bonus, BoxedQuickHearts, extra, price, mark, "-");
        }
    });

    private void Open(E_TAB_STATE tab, int rubies)
    {
        Arrange(turn => turn.Player.Rubies = rubies);
        DShopPopup.Open(tab);
        Loop.Advance(30);
    }

    private static void Buy(int card)
    {
        Press(Card(card), "Buy");
        Press(Top, "Yes");
    }

    /// <summary>
    /// Cards count from 0, so card 1 is product 2: 10 hearts and a bonus of 2 make 12, and 100 - 10
    /// leaves 90 rubies. The extra of card 2 arrives as a gift mail.
    /// </summary>
    [Theory]
    [InlineData(E_TAB_STATE.HEART, 1, "12 | Lobby_Shop_Desc_Heart_Item_1(10, 2) | All_Shop_Words_Bonus | 10", 90, 12, 0, 0)]
    [InlineData(E_TAB_STATE.HEART, 2, "1 | 10 | + Item_Name_HeartTime | 15", 85, 10, 0, 1)]
    [InlineData(E_TAB_STATE.COIN, 3, "7,200 | Lobby_Shop_Desc_Coin_Item_1(6,000, 1,200) | All_Shop_Words_Best | 100", 0, 0, 7200, 0)]
    public void A_product_brings_what_its_card_says(E_TAB_STATE tab, int card, string says,
        int rubies, int hearts, int coins, int gifts)
    {
        var (hadHearts, hadCoins, hadGifts) = (HeartCount, CoinCount, User.RPMailInfo.CurrentValue.giftMailCount);
        Open(tab, 100);
        Assert.Equal(Words(says), Read(Card(card)));
        Buy(card);
        Assert.StartsWith(Words(Thanks), Read(Top));
        // A new login makes the counts below come from the server, not from what the client showed
        // after the purchase.
        Restart();
        Assert.Equal(rubies, RubyCount);
        Assert.Equal(hadHearts + hearts, HeartCount);
        Assert.Equal(hadCoins + coins, CoinCount);
        Assert.Equal(hadGifts + gifts, User.RPMailInfo.CurrentValue.giftMailCount);
    }

    [Fact]
    public void Nobody_pays_more_than_they_have_seen()
    {
        int salePrice = 10 * (100 - Rules.CoinSale.Percent) / 100;
        Open(E_TAB_STATE.COIN, 100);
        Time.Now += TimeSpan.FromDays(3);
        // The card still shows 10, from before the sale, yet the lower sale price is charged.
        Buy(0);
        Press(Top, "Close");
        Assert.Equal((100 - salePrice, Words($"600 | All_Shop_Words_Sale | 10 | {salePrice}")), (RubyCount, Read(Card(0))));

        Time.Now += TimeSpan.FromDays(2);   // the sale is over, but the open shop still shows it
        Buy(0);
        Press(Top, "Close");
        Assert.Equal((100 - 2 * salePrice, "600 | 10"), (RubyCount, Read(Card(0))));

        // Refreshed on day 10 and bought on day 13: a sale price seen three days ago is refused
        // and costs nothing, while two days were accepted above.
        Time.Now += TimeSpan.FromDays(5);
        ((DShopPopup)Top).RefreshCurrShopItemList();
        Loop.Advance(30);
        Time.Now += TimeSpan.FromDays(3);
        Buy(0);
        Assert.Equal("ERR_EVENT_FINISHED | " + Words("All_Common_Button_Close"), Read(Top));
        Press(Top, "Close");
        Assert.Equal((100 - 2 * salePrice, "600 | 10"), (RubyCount, Read(Card(0))));
    }

    /// <summary>
    /// 24 rubies are one short for product 4 but enough for product 1, whose case fails on room
    /// instead: 995 + 5 hearts would make 1000.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 5, 20008)]
    [InlineData(1, 9, 5, 20034)]
    [InlineData(1, 4, 5, 20019)]
    [InlineData(1, 1, 995, 20011)]
    public void The_server_checks_shop_product_price_and_room(int shopId, int productId, int hearts, int error)
    {
        Arrange(turn => (turn.Player.Rubies, turn.Player.Hearts) = (24, hearts));
        Assert.Equal(error, Ask(Client.ReqBuyHeartInShop(shopId, productId)).ErrorCode);
        Restart();
        Assert.Equal((24, hearts), (RubyCount, HeartCount));
    }

    /// <summary>
    /// One fault on entering and two on buying need one and two retries. The purchase is still
    /// charged once: 100 - 10 = 90.
    /// </summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("cut")]
    [InlineData("dropped")]
    [InlineData("silent")]
    public void A_failure_is_shown_and_a_purchase_counts_once(string trouble)
    {
        int coins = CoinCount;
        Server.Faults.Set($"VORNA_REQ_EnterCoinShop={trouble} x1");
        Server.Faults.Set($"VORNA_REQ_BuyCoinInShop={trouble} x2");
        Open(E_TAB_STATE.COIN, 100);
        Retry();
        Buy(0);
        Retry();
        Retry();
        Assert.StartsWith(Words(Thanks), Read(Top));
        Assert.Equal((90, coins + 600), (RubyCount, CoinCount));
    }

    [Fact]
    public void A_tab_asks_once_a_visit_and_again_after_an_error()
    {
        Server.Faults.Set("VORNA_REQ_EnterHeartShop=error:60006 x1");
        Open(E_TAB_STATE.HEART, 0);
        Press(Top, "Yes");
        // Recording starts after the failed request. The heart tab then asks again because of the
        // error, its next opening asks nothing, and after Back a new visit asks once more.
        Client.RequestAction += request => Recorded.Add(request.GetName());
        foreach (var tab in new[] { E_TAB_STATE.HEART, E_TAB_STATE.COIN, E_TAB_STATE.HEART }) DShopPopup.Open(tab);
        Press(Top, "Back");
        DShopPopup.Open(E_TAB_STATE.HEART);
        Assert.Equal([nameof(VORNA_REQ_EnterHeartShop), nameof(VORNA_REQ_EnterCoinShop), nameof(VORNA_REQ_EnterHeartShop)], Recorded);
    }
}
