/*
 * Opens the option, purse, account-migration and store-review popups with invented data.
 * OptionsPage and PursePage both call ServeOptions before they open anything, so the offline
 * answers are in place when a popup asks for them. The other pages register no answers;
 * TwoGamesPage hands its two accounts straight to the popup.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna.Gallery;

public sealed class OptionsPage : GamePopupPage
{
    public override string About => "the options of a guest; in Japanese as in Japan, with the purse";

    /// <summary>
    /// AnswerOffline runs first, and then one answer is registered per request type. PursePage
    /// shares this method, so changed amounts show up on both pages.
    /// </summary>
    internal static void ServeOptions()
    {
        MadeUp.AnswerOffline();
        var server = NetworkClient.OfflineDataManager;
        server.Answer<VORNA_REQ_EnterOptionLobby>(new EnterOptionLobby());
        server.Answer<VORNA_REQ_MoneyInfo>(new MoneyInfo { paidRuby = 15, freeRuby = 230, freeCoin = 128_400 });
    }

    protected override void Open()
    {
        ServeOptions();
        var options = OptionData;
        // The language code stands in as the country only while the popup opens. The old country
        // is kept here and put back afterwards, so that later pages don't inherit it.
        string country = options.GetServiceCountryCode();
        options.SetServiceCountryCode(options.GetLanguageCode());
        DOptionPopup.Address.Open();
        options.SetServiceCountryCode(country);
    }
}

public sealed class PursePage : GamePopupPage
{
    public override string About => "rubies and coins, bought and free";

    protected override void Open()
    {
        OptionsPage.ServeOptions();
        DMoneyInfoPopup.Address.Open();
    }
}

public sealed class TwoGamesPage : GamePopupPage
{
    public override string About => "a guest signs in with a messenger account that has a game already";

    protected override void Open() => DMigrationPopup.Address.Open()!.SetUserData(new UserDataMigration
    {
        myData = new UserData { nickname = "Mila", level = 3, characterId = 1, characterLevel = 4 },
        existData = new UserData { nickname = "WWWWWWWWWWWW", level = 27, characterId = 11, characterLevel = 30 },
    });
}

public sealed class ReviewPage : GamePopupPage
{
    public override string About => "the request for a review";

    protected override void Open() => DStoreReviewPopup.Address.Open();
}

public sealed class ReviewThanksPage : GamePopupPage
{
    public override string About => "the thanks for a review";

    protected override void Open() => DStoreReviewConfirmPopup.Address.Open();
}
