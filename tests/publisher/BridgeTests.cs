/*
 * Drives the bridge to native plugins and the attribution proxy without a device. A fake Java
 * object records what the plugin asks for, the test hands replies back through OnEvent, and the
 * callbacks write into the same Recorded list, so its order shows how requests and answers
 * interleave. The desktop replies arrive only as the loop advances.
 */
using Quartzfen;
using Vorna.Engine;
using static Quartzfen.Constants.Android.Permission;

namespace Vorna.Tests;

public sealed class BridgeTests : EngineTest
{
    private const string Key = "Quartzfen.EventHandler";

    private sealed class Facade(List<string> recorded) : IJavaObject
    {
        /// <summary>
        /// True only for CAMERA as the sole argument, so HasPermissions finds it granted and
        /// returns the other two, which the first request then asks for.
        /// </summary>
        public object? Call(string method, params object?[] args)
        {
            if (method == "grantPermissions") recorded.Add(string.Join(' ', args));
            return args is ["android.permission.CAMERA"];
        }
    }

    private Quartzfen.EventHandler Handler(string name) =>
        new() { Callback = reply => Recorded.Add($"{name} {((Response)reply).responseCode}") };

    /// <summary>
    /// A reply reads name:length:json, with the length in UTF-16 units: the teddy bear takes two,
    /// which makes 35. Pieces are joined until the length is reached, as in 5 + 13 = 18. A length
    /// of 9 cuts the JSON short and yields -1001.
    /// </summary>
    [Theory]
    [InlineData(0, Key + """:18:{"responseCode":0}""")]
    [InlineData(1, Key + ":18:", """{"res""", """ponseCode":1}""")]
    [InlineData(1, Key + """:35:{"responseCode":1,"message":"a:🧸"}""")]
    [InlineData(0, "no:header", """stranger:2:{}""", Key + """:18:{"responseCode":0}""")]
    [InlineData(-1001, Key + """:9:{"res""", """ponseCode":0}""")]
    [InlineData(-1001, Key + ":3:???")]
    public void A_second_request_waits_for_the_first_ones_reply(int code, params string[] messages)
    {
        if (code < 0 || messages[0] == "no:header") LogWatch.Expect("message parse exception");
        var plugin = new NativeService_Android(() => new Facade(Recorded));
        plugin.GrantRuntimePermissions(plugin.HasPermissions([READ_SMS, CAMERA, USE_SIP]), Handler("first"));
        plugin.GrantRuntimePermissions([CAMERA], Handler("second"));
        Assert.Equal([Key + " android.permission.READ_SMS:android.permission.USE_SIP"], Recorded);

        foreach (string message in messages) plugin.OnEvent(message);
        plugin.OnEvent(Key + """:18:{"responseCode":1}""");
        // The waiting request goes out before the first callback runs.
        Assert.Equal([Key + " android.permission.CAMERA", $"first {code}", "second 1"], Recorded[1..]);
    }

    [Fact]
    public void The_desktops_replies_come_back_through_the_engine()
    {
        NativePluginProxy.Instance.GrantRuntimePermissions([CAMERA], Handler("granted"));
        NativePluginProxy.Instance.AlertDialog(Handler("asked"), "Sure?", "Yes", "No", "Question");
        Assert.Empty(Recorded);
        Loop.Advance(30);
        Assert.True(PublisherScreen.CloseIfOpen());
        Loop.Advance(3);
        Assert.Equal(["granted 0", "asked 1"], Recorded);
    }

    [Fact]
    public void Attribution_starts_once_and_receives_nothing_while_stopped()
    {
        var (proxy, service) = (DMATServiceProxy.Instance, new LocalAttribution());
        proxy.Service = service;
        Assert.Null(proxy.GetAdid());
        proxy.StartActivity();
        var first = service.Config;
        proxy.StartActivity();
        Assert.Same(first, service.Config);
        Assert.Equal((AttributionEnvironment.Production, AttributionLogLevel.Suppress), (first!.Environment, first.LogLevel));

        // The verification gets time on the loop before the stop. The click follows the stop, so a
        // second event would show that stopping had no effect.
        proxy.VerifyPurchaseAndroid("sku", "token", "");
        Loop.Advance(2);
        proxy.StopActivity();
        proxy.ClickEvent();
        Assert.Equal("{YourEventNotVerifiedToken}", Assert.Single(service.Events).Token);
    }
}
