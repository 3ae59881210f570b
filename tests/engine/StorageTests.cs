/*
 * Covers settings on disk, the JSON reader and writer, HTTP calls and the check for web addresses.
 * The settings test works in the Data folder and calls Storage.Use again to start over from the
 * saved file. The HTTP test runs a listener on a local port and moves the engine loop by hand,
 * since the answer is delivered there.
 */
using System.Net;
using System.Text;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class StorageTests : EngineTest
{
    [Fact]
    public void Settings_survive_and_rubbish_is_set_aside()
    {
        StoredSettings.Set("Volume", 0.25f);
        StoredSettings.Set("Name", "Mürbe 장난감");
        StoredSettings.Save();
        Storage.Use(Data);
        Assert.Equal(0.25f, StoredSettings.GetFloat("Volume"));
        Assert.Equal("Mürbe 장난감", StoredSettings.GetText("Name"));

        string file = Path.Combine(Data, "settings.json");
        // The text breaks off after the colon and cannot be parsed, so the given default of 1
        // comes back instead of the saved 0.25.
        File.WriteAllText(file, "{ \"Volume\": ");
        Storage.Use(Data);
        Assert.Equal(1, StoredSettings.GetFloat("Volume", 1));
        Assert.True(File.Exists(file + ".bad"));
    }

    private sealed class Sheet
    {
        public int Count = 3;
        public List<Row> Rows = [];
        /// <summary>
        /// A private field with this attribute is written under its own name, while the public Name
        /// property does not appear in the JSON.
        /// </summary>
        [Wired] private string _name = "old";
        public TouchPhase Phase = TouchPhase.Ended;
        public string Name => _name;
        public void Rename(string name) => _name = name;
    }

    private struct Row { public float X; public bool On; }

    [Fact]
    public void Json_keeps_initial_values_and_ignores_what_it_does_not_know()
    {
        var sheet = new Sheet { Rows = { new Row { X = 1.5f, On = true } } };
        sheet.Rename("a \"b\"");
        Assert.Equal("""{"Count":3,"Rows":[{"X":1.5,"On":true}],"_name":"a \"b\"","Phase":3}""", Json.Write(sheet));
        // Count and _name are absent here and keep what their initialisers gave them, and the
        // unknown Other is skipped.
        var back = Json.Read<Sheet>("""{"Other":[1],"Rows":[{"X":2}],"Phase":1}""");
        Assert.Equal(3, back.Count);
        Assert.Equal(2f, back.Rows[0].X);
        Assert.Equal("old", back.Name);
        Assert.Equal(TouchPhase.Moved, back.Phase);
        Assert.Throws<System.Text.Json.JsonException>(() => Json.Read<Sheet>("""{"Rows":3}"""));
    }

    [Fact]
    public void An_answer_comes_in_a_later_frame_with_status_and_headers()
    {
        using var server = new HttpListener();
        int port = Ports.Free();
        server.Prefixes.Add($"http://127.0.0.1:{port}/");
        server.Start();
        // GetContext blocks until a request comes, so it waits on another thread.
        _ = Task.Run(() =>
        {
            var context = server.GetContext();
            context.Response.StatusCode = 203;
            context.Response.Headers["X-Word"] = context.Request.Headers["X-Ask"];
            context.Response.Close(Encoding.UTF8.GetBytes("hello"), willBlock: true);
        });
        var call = Http.Post($"http://127.0.0.1:{port}/x", [1, 2], 5, ("X-Ask", "please"));
        call.Done += c => Recorded.Add($"{c.Status} {c.Headers["X-Word"]} {Encoding.UTF8.GetString(c.Body)}");
        // Even a quick answer must not show until the loop advances.
        Assert.False(call.IsDone);
        Loop.Advance(1);
        Assert.Equal(["203 please hello"], Recorded);
        server.Stop();

        // Nobody listens on the port any more. The failure arrives like an answer, with status 0
        // and an error, and is not thrown.
        var dead = Http.Get($"http://127.0.0.1:{port}/x", 5);
        Loop.Advance(1);
        Assert.Equal((0, true), (dead.Status, dead.Error != null));
    }

    [Theory]
    [InlineData("https://example.com/a", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calc.exe", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_web_addresses_are_links(string address, bool good) => Assert.Equal(good, Device.IsWebAddress(address));
}
