/*
 * Works the option popup as a player would and checks what each button leaves behind: shown texts,
 * stored settings, opened links or a new start. PressOption closes open popups first, so the steps
 * don't depend on where the last one ended. Stored values are read back from storage, because the
 * popup's own state would not prove that they were saved.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class OptionTests : PublisherTest
{
    [Fact]
    public void Another_language_reaches_every_text_and_keeps_the_volume()
    {
        EnterLobby();
        string[] english = ShownWords();
        // A function and not a value, because the name has to be read again after the language has
        // changed.
        var toy = () => GameData.CharacterDescriptorManager.Get(1).Name;
        Assert.Equal("Nubo", toy());

        Tap("TopUI", "Option");
        // The value has to outlive the restart that the language change causes; 0.25 has an exact
        // float form, so it can be compared exactly.
        DOptionPopup.Address.Active!.GetBelow<Slider>()!.Value = 0.25f;
        Tap("OptionPopup", "Language");
        Tap("LanguagePopup", "Japanese");
        Tap("LanguagePopup", "Yes");
        SkipMovie();
        UntilInLobby();

        Assert.DoesNotMatch("[a-z]", toy());
        Assert.Empty(ShownWords().Intersect(english));
        Assert.Equal(0.25f, StoredSettings.GetFloat(DSoundPlayer.BGM_VOLUME_PREF_KEY));
        PressOption("Help");
        Until(() => Find.First<PublisherScreen>() != null);
        Assert.Contains("ヘルプ", Words(Find.First<PublisherScreen>()!));

        static string[] ShownWords() =>
            [.. Find.All<TextBlock>().Select(text => text.Text).Where(text => text.Count(char.IsAsciiLetterLower) > 1 && text != "Mila")];
    }

    [Fact]
    public void Every_button_leads_somewhere()
    {
        EnterLobby();
        OptionData.SetServiceCountryCode("JP");   // only Japan has the purse
        PressOption("Purse");
        UntilShown("Paid");
        // Words puts bars between the texts, so the bars here demand a text that is the count and
        // nothing more.
        Assert.Contains($"| {User.RPCoinInfo.CurrentValue.count} |", Words(DMoneyInfoPopup.Address.Active!));
        PressOption("Events");
        Assert.True(DEventBannerPopup.Address.IsOpen);
        PressOption("News");
        Tap("PublisherScreen", "Close");

        var push = DOptionPopup.Address.Active!.GetBelow<DSlideOnOffUI>()!;
        // Switching the slider off is followed by leaving through another button, and the stored
        // record must hold the change by then.
        push.SetSlideModeUI(Enum_Direction.Left);
        Tap("OptionPopup", "Tutorial");
        Assert.False(DOptionPopup.Address.IsOpen);
        Assert.False(StoredRecords.Read<DOptionSettingData>(DOptionData.SAVE_KEY)!.isPushOn);
        Tap("CommonTitlePopup", "No");

        PressOption("Fetch");
        Tap("CommonTitlePopup", "Yes");
        // Clears the list just before the restart, so the table found at the end was fetched
        // again.
        Fetched.Clear();
        SkipMovie();
        Press("CommonTitlePopup", "Yes");
        UntilInLobby();
        Assert.Contains("table", Fetched);
    }

    [Fact]
    public void A_review_is_asked_for_once_and_thanked_for_on_the_way_back()
    {
        EnterLobby();
        KeepLinks();
        var app = App;
        app.PutMessageToStorage(new StoreReviewNotify());
        app.CheckStoreReview();
        Tap("StoreReviewPopup", "Yes");
        Assert.StartsWith("http://127.0.0.1", Assert.Single(Links));

        // The thanks must wait for the player's return: however long the game lacks focus, here
        // 300 steps of the loop, the popup stays closed.
        Input.HasFocus = false;
        Loop.Advance(300);
        Assert.False(DStoreReviewConfirmPopup.Address.IsOpen);
        Input.HasFocus = true;
        Tap("StoreReviewConfirmPopup", "Close");
        // The stored message was used up by the first check, so the second opens nothing.
        app.CheckStoreReview();
        Assert.Empty(PopupManager.ActivePopupList);
    }
}
