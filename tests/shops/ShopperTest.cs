using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Tests;

/// <summary>A player in the lobby of a real server, whose state a test can arrange.</summary>
public abstract class ShopperTest : ServerTest
{
    protected const int Coins = 10001, Rubies = 10002, Hearts = 10003, PracticeTickets = 10004, TrickTickets = 10005, SurpriseBox = 10007,
        QuickHearts = 10009, BoxedQuickHearts = 10033;
    protected const string StoreKey = "key of the store";

    private readonly Arranger _arranger = new();

    protected ShopperTest()
    {
        OptionData.LanguageType = EDLanguageType.EN;
        Restart();
    }

    protected LocalServer Server { get; private set; } = null!;

    protected virtual string[] MoreFeatures => [];
    protected static DPopupBase Top => PopupManager.ActivePopupList[^1];
    protected static int CoinCount => User.RPCoinInfo.CurrentValue.count;
    protected static int RubyCount => User.RPRubyInfo.CurrentValue.count;
    protected static int HeartCount => User.RPHeartInfo.CurrentValue.count;

    /// <summary>Only the features that these tests are about, so that no other one sends mail.</summary>
    protected void Restart(string userKey = "me")
    {
        string[] wanted = ["Account", "Lobby", "Mail", "MailBox", "Boxes", "LoginGifts", "Shops", "RubyShop", .. MoreFeatures];
        Server = Serve(new ServerOptions
        {
            Features = [_arranger, .. Feature.All.Where(feature => wanted.Contains(feature.Name))],
            StoreKey = StoreKey,
        });
        LogIn(userKey);
        Ask(new VORNA_REQ_EnterLobby());
    }

    private protected void Arrange(Action<Turn> change)
    {
        _arranger.Next = change;
        Assert.False(Ask(new VORNA_REQ_Ping()).HasError);
    }

    /// <summary>A card of the shop's open tab, in reading order.</summary>
    protected static DShopListProductSlot Card(int number) =>
        DShopPopup.Address.Active!.GetBelow<DShopListBox>()!.ItemCompDic[number / 2].GetAllBelow<DShopListProductSlot>()[number % 2];

    /// <summary>Accepts the offer to retry, and waits out its one-second delay.</summary>
    protected static void Retry()
    {
        Press(DPopupManager.RetryQuestion.Active!, "Yes");
        Loop.Advance(90);
    }
}
