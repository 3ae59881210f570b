using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna.Tests.Tools;

public sealed class SdkConsoleTests : ToolSceneTest
{
    private static string Trace => OsprellSDKSample.traceLog;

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
        Expect("maxCacheSize: 8388608", "tap Configuration", "tap Phase", "tap List/SandboxPhase", "tap Max Cache Size(MB)",
            "key Backspace", "type 8", "tap Orvu Stability Key", "type secret", "tap Show Configuration");
        Assert.Contains("\tphase: SandboxPhase,\n", Trace);
        Assert.DoesNotContain(Captions, caption => caption.Contains("secret"));
        Assert.Null(Find.ByName("List"));
    }

    [Fact]
    public void A_guest_signs_in_and_no_token_shows()
    {
        SignIn();
        Assert.Contains("AccessToken:        ****", Trace);
        Assert.DoesNotContain(AuthManager.getInstance()!.getAccessToken()!, Trace);
        Expect("cookie: ****", "tap Get Web Cookie");
        Expect("notifications[", "tap Back", "tap Notice", "tap Get Notice", "tap OK");
        Expect("Change to scene 1", "tap Change Scene");
        Assert.Equal(ToolScene.SecondSdkConsole, Scenes.Active.Name);
    }

    [Theory]
    [InlineData("ResetGuest", "Guest Login", "Create New Guest User")]
    [InlineData("Migration", "QUIB Login", "Migrate current data")]
    public void A_question_of_the_sdk_is_answered_in_a_dialog(string trouble, string login, string answer)
    {
        SignIn();
        ToolSdk!.Troubles.Set(trouble);
        if (login == "Guest Login") Do("tap Signout");
        Do("tap Clear Console", "tap " + login);
        Until(() => Find.ByName(answer) != null);
        Do("tap " + answer);
        Until(() => Trace.Contains($"{login} callback: True"));
    }

    [Fact]
    public void Every_button_of_every_menu_can_be_pressed()
    {
        SignIn();
        foreach (string menu in new[] { "Configuration", "SDK", "Notice", "Billing", "Orvu", "Network", "Help", "Auth" })
        {
            Do("tap Back", "tap " + menu);
            var rows = Find.ByName(menu == "Configuration" ? "ConfigMenu" : menu + "Menu")!;
            var names = rows.GetAllBelow<Button>().Select(button => button.GameObject.Name).ToList();
            Assert.NotEmpty(names);
            foreach (string name in names)
            {
                Do($"tap {rows.Name}/{name}");
                if (Find.ByName("OK") != null) Do("tap OK");
                if (Find.ByName("List") != null) Do("tap 1000 800");
            }
        }
    }
}
