/*
 * Drives the SDK console scenes with scripted taps and reads the outcome from the sample's static
 * trace log. Tests open the scene, mostly through SignIn, and then call Expect, which clears the
 * log, plays steps and waits for a text. Because each Expect clears the log, further asserts on
 * Trace see just what was logged since the latest one.
 */
using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna.Tests;

public sealed class SdkConsoleTests : ToolSceneTest
{
    private static string Trace => OsprellSDKSample.traceLog;

    /// <summary>
    /// Clearing comes first so that a line left by an earlier step cannot satisfy the wait.
    /// Callbacks may arrive some frames later, hence Until instead of a direct assert.
    /// </summary>
    private void Expect(string logged, params string[] steps)
    {
        Do(["tap Clear Console", .. steps]);
        Until(() => Trace.Contains(logged));
    }

    private void SignIn()
    {
        Open(ToolScene.SdkConsole);
        Expect("initialize callback: True", "tap SDK", "tap Init");
        Expect("Guest Login callback: True", "tap Back", "tap Auth", "tap Add CredentialsChangedCallback", "tap Guest Login");
    }

    [Fact]
    public void What_is_typed_and_chosen_reaches_the_configuration()
    {
        Open(ToolScene.SdkConsole);
        Screen.Resize(640, 1500);
        // 8 MB is 8 × 1024 × 1024 = 8388608 bytes, so after the Backspace the field must hold
        // nothing but the typed 8.
        Expect("maxCacheSize: 8388608", "tap Configuration", "tap Phase", "tap List/SandboxPhase", "tap Max Cache Size(MB)",
            "key End", "key Backspace", "type 8", "tap Orvu Stability Key", "type secret", "tap Show Configuration");
        Assert.Contains("\tphase: SandboxPhase,\n", Trace);
        Assert.DoesNotContain(Captions, caption => caption.Contains("secret"));
        Assert.Null(Find.ByName("List"));
    }

    [Fact]
    public void A_guest_signs_in_and_buys_and_no_token_shows()
    {
        SignIn();
        Assert.Contains("AccessToken:        ****", Trace);
        Assert.DoesNotContain(AuthManager.getInstance()!.getAccessToken()!, Trace);
        Expect("cookie: ****", "tap Get Web Cookie");
        Expect("notifications[", "tap Back", "tap Notice", "tap Get Notice", "tap OK");
        Expect("\treturnParam: sample-parameter", "tap Back", "tap Billing", "tap InApp Purchase", "tap OK");
        Expect("Change to scene 1", "tap Change Scene");
        Assert.Equal(ToolScene.SecondSdkConsole, Scenes.Active.Name);

        // The callback that the first scene's console has installed still writes to the screen.
        Expect("isSignedIn: False", "tap Auth", "tap Signout");
        // The log already has the text here; one more frame lets the captions follow.
        Loop.Advance(1);
        Assert.Contains(Captions, caption => caption.Contains("isSignedIn: False"));
    }

    [Theory]
    [InlineData("ResetGuest", "Guest Login", "Create New Guest User")]
    [InlineData("Migration", "QUIB Login", "Migrate current data")]
    public void A_question_of_the_sdk_is_answered_in_a_dialog(string trouble, string login, string answer)
    {
        SignIn();
        Sdk!.Troubles.Set(trouble);
        // The guest question needs a signed-out start, while the other login is tried on top of
        // the guest session.
        if (login == "Guest Login") Do("tap Signout");
        Do("tap Clear Console", "tap " + login);
        Until(() => Find.ByName(answer) != null);
        Do("tap " + answer);
        Until(() => Trace.Contains($"{login} callback: True"));
    }

    [Fact]
    public void A_long_menu_scrolls_and_a_request_is_sent_as_typed()
    {
        SignIn();
        Do("tap Back", "tap Network", "tap Method", "tap List/GET");
        Do("tap Headers(split with ';')", "type Name: a:b; Cookie: sweet; no colon; empty:", "wheel -20");
        Expect("------ Response body ---------", "tap Send");
        Assert.Contains("method: GET\n", Trace);
        // Headers are split at semicolons and then at colons: "Name: a:b" keeps just "a", the
        // cookie shows as its length, 5 for "sweet", and the entries without a colon or a value
        // are dropped.
        Assert.Contains("add header - 'Name':'a'\n\nadd header - 'Cookie':'****(5)'\n\nNetworkManager send", Trace);
    }

    [Fact]
    public void A_drop_down_that_is_alone_in_its_menu_opens_at_the_first_press()
    {
        SignIn();
        Do("tap Back", "tap Configuration", "tap Phase", "tap Back", "tap Orvu", "tap Log Type", "tap List/OrvuServiceLogError");
        Expect("logType:      OrvuServiceLogError,", "tap Send Log Message");
    }
}
