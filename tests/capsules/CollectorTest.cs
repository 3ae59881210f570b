/*
 * Gives capsule tests a logged-in player in the lobby with no coins, rubies or premium tickets,
 * plus short helpers over the engine. The constructor does the set-up, in an order that matters:
 * application, language, server, login, lobby, and last the spending, which needs the counts the
 * earlier steps brought. Tests then grant rewards through server requests, let time pass with
 * Wait, and read or press what the top popup shows.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network;

namespace Vorna.Tests;

/// <summary>A new player on a development server, whose commands can grant whatever a test needs.</summary>
public abstract class CollectorTest : ServerTest
{
    protected const int Coins = 10001, Rubies = 10002, Practice = 10004, Tricks = 10005, Tokens = 10006, NubosPractice = 10027, Toy = 10100;
    protected const int ByToken = 1, ByCoins = 2, Chosen = 3, Star = 4;

    protected CollectorTest()
    {
        _ = App;
        OptionData.LanguageType = EDLanguageType.EN;
        Server = Serve(new ServerOptions { ServesDevelopers = true });
        LogIn();
        Ask(Client.ReqEnterLobby());
        // Each count is read just before its own request, so the whole balance goes and a test
        // starts from zero.
        Spend(VORNA_ENUM_Item.COIN, CoinCount);
        Spend(VORNA_ENUM_Item.RUBY, RubyCount);
        Spend(VORNA_ENUM_Item.PREMIUM_GACHA_TICKET, Tickets.premiumGachaTicket);

        static void Spend(VORNA_ENUM_Item item, int count) => Ask(new VORNA_REQ_SpendItem { itemType = (int)item, count = count });
    }

    protected LocalServer Server { get; }

    protected static int PriceOf(int capsule) => Rules.CapsuleOffers.Single(offer => offer.ProductId == capsule).Price;

    protected static int CoinCount => User.RPCoinInfo.CurrentValue.count;
    protected static int RubyCount => User.RPRubyInfo.CurrentValue.count;
    protected static VORNA.Network.Push.TicketInfo Tickets => User.RPTicketInfo.CurrentValue;
    protected static List<Character> Toys => User.RPCharacterInfo.CurrentValue.characterList;
    protected static Character Nubo => User.GetCharacter(1)!;
    protected static string OpenPopups => string.Join(" ", PopupManager.ActivePopupList.Select(popup => popup.PopupName));

    protected static void Give(int reward, int amount = 1) =>
        Assert.False(Ask(new VORNA_REQ_AppendReward { rewardId = reward, rewardAmount = amount }).HasError);

    /// <summary>
    /// Ids start at 2, so GiveToys(4) grants rewards 10102, 10103 and 10104, and GiveToys(1) grants
    /// nothing.
    /// </summary>
    protected static void GiveToys(int upTo)
    {
        for (int id = 2; id <= upTo; id++) Give(Toy + id);
    }

    /// <summary>
    /// The cast cuts off part frames: 0.6 seconds is 18 frames, while anything under a thirtieth of
    /// a second advances none.
    /// </summary>
    protected static void Wait(float seconds) => Loop.Advance((int)(seconds * 30), 1 / 30f);

    /// <summary>The active component with that path in the top popup.</summary>
    protected static T? Shown<T>(string path) where T : Component => PopupManager.ActivePopupList[^1].GetAllBelow<T>()
        .Find(part => part.GameObject.Path.EndsWith("/" + path, StringComparison.Ordinal));

    protected static string? Text(string path) => Shown<Label>(path)?.Text;

    protected static void Press(string path, float thenWait = 0.6f) =>
        Press(PopupManager.ActivePopupList[^1], path, thenWait);

    protected static void TryAgain() => Press("Yes", thenWait: 1.5f);
}
