using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using Vorna.Tests.Server;

namespace Vorna.Tests;

/// <summary>Somebody in the lobby of a real server, whom a test can give what it needs.</summary>
public abstract class ShopperTest : ServerTest
{
    protected const int Coins = 10001, Rubies = 10002, Hearts = 10003, TrickTickets = 10005, SurpriseBox = 10007;
    protected const string StoreKey = "key of the store";

    private sealed class Arranger : Feature
    {
        public Action<Turn>? Next;

        public override void CatchUp(Turn turn) => Interlocked.Exchange(ref Next, null)?.Invoke(turn);
    }

    private readonly Arranger _arranger = new();

    protected ShopperTest()
    {
        DDataManager.Instance.OptionData.LanguageType = EDLanguageType.EN;
        Restart();
    }

    protected LocalServer Server { get; private set; } = null!;

    protected virtual string[] MoreFeatures => [];
    protected static DPopupBase Top => DPopupManager.Instance.ActivePopupList[^1];
    protected static int CoinCount => Player.RPCoinInfo.CurrentValue.count;
    protected static int RubyCount => Player.RPRubyInfo.CurrentValue.count;
    protected static int HeartCount => Player.RPHeartInfo.CurrentValue.count;

    /// <summary>Only the features that these tests are about, so that nobody else sends mail.</summary>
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

    /// <summary>Of the shop's open tab, counted as one reads.</summary>
    protected static DShopListProductSlot Card(int number) =>
        DShopPopup.Address.Active!.GetBelow<DShopListBox>()!.ItemCompDic[number / 2].GetAllBelow<DShopListProductSlot>()[number % 2];

    protected static string Read(Component shown) => PopupMessageTests.Read(shown);

    protected static void Press(Component shown, string button) => PopupMessageTests.Press(shown, button);

    /// <summary>Says yes to the offer to try again, which waits a second first.</summary>
    protected static void Retry()
    {
        Press(DCommonTitlePopup.Address.Active!, "Yes");
        Loop.Advance(90);
    }
}
