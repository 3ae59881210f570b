/*
 * Checks the plain web transfers of DHTTPClient against the Page handler of the scripted server:
 * retries, the encoding of parameters and bodies, unreadable media and refused addresses.
 * Transfers end while the game loop advances, so Get and the other tests subscribe first, then
 * advance the loop and look at the result.
 */
using Microsoft.AspNetCore.Http;
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class WebTransferTests : ScriptedTest
{
    /// <summary>
    /// Starts at zero for each case, since xUnit makes a new instance of the class for it.
    /// </summary>
    private int _attempts;

    [Theory]
    [InlineData(2, "third")]
    [InlineData(3, null)]
    public void Three_attempts_in_all(int failures, string? result)
    {
        Server.Page = context =>
        {
            // With two failures the third attempt gets 200 and its body; with three failures the
            // client gives up after the third, and Get returns null.
            context.Response.StatusCode = ++_attempts > failures ? 200 : 500;
            return context.Response.WriteAsync("third");
        };
        Assert.Equal(result, Get(DHTTPClient.GetWWW(Server.Address)));
        Assert.Equal(3, _attempts);
    }

    [Fact]
    public void Parameters_and_bodies()
    {
        Server.Page = async context =>
        {
            string body = await new StreamReader(context.Request.Body).ReadToEndAsync();
            await context.Response.WriteAsync($"{context.Request.QueryString} {context.Request.ContentType} {body}");
        };
        // The page echoes query, content type and body with spaces between them. A GET has neither
        // type nor body, so two spaces remain at the end.
        Assert.Equal("?a%20b=1.5&c=%26  ", Get(DHTTPClient.GetWWW(Server.Address, null, new() { ["a b"] = 1.5, ["c"] = "&" })));
        // A null body is sent as an empty JSON object.
        Assert.Equal(" application/json {}", Get(DHTTPClient.PostJson(Server.Address + "/store/log", null, null)));
        // A content type given by the caller replaces the default, even when its name is in lower
        // case.
        Assert.Equal(" text/x {}", Get(DHTTPClient.PostJson(Server.Address + "/store/log", new() { ["content-type"] = "text/x" }, null)));
        Assert.Equal(" application/x-www-form-urlencoded a=%C3%A9",
            Get(DHTTPClient.PostWWW(Server.Address + "/store/log", null, new() { ["a"] = "é" })));
    }

    [Fact]
    public void An_invalid_picture_or_sound_is_a_failure()
    {
        // The status is 200, so the failure has to come from decoding the bytes.
        Server.Page = context => context.Response.WriteAsync("neither");
        var failures = new List<Exception?>();
        DHTTPClient.GetTexture(Server.Address).Subscribe(_ => Assert.Fail(), end => failures.Add(end.Exception));
        DHTTPClient.GetAudioClip(Server.Address, AudioType.Wav).Subscribe(_ => Assert.Fail(), end => failures.Add(end.Exception));
        Loop.Advance(3);
        Assert.Equal(2, failures.OfType<InvalidDataException>().Count());
    }

    [Fact]
    public void Addresses_on_this_machine_are_refused()
    {
        // The file exists, so a client that followed file addresses would deliver its text and hit
        // Assert.Fail.
        string file = Path.Combine(Data, "secret.txt");
        File.WriteAllText(file, "secret");
        var ends = new List<Exception?>();
        DHTTPClient.GetWWW(new Uri(file).AbsoluteUri).Subscribe(_ => Assert.Fail(), end => ends.Add(end.Exception));
        Loop.Advance(5);
        Assert.NotNull(Assert.Single(ends));
    }

    /// <summary>
    /// Returns null when the transfer ends without a value, because the end is ignored whether it
    /// succeeded or failed. The five steps must be enough for the transfer and its retries.
    /// </summary>
    private static string? Get(Observable<byte[]> transfer)
    {
        string? text = null;
        transfer.Subscribe(body => text = System.Text.Encoding.UTF8.GetString(body), _ => { });
        Loop.Advance(5);
        return text;
    }
}
