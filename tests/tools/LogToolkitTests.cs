/*
 * Tests where log records end up: files, a spreadsheet behind a web address, and a popup.
 * `UseWriters` loads settings with the wanted writers, and `Debug.Load(null)` takes them away
 * again. The spreadsheet tests let `Content.Page` play the server and note each request in a
 * concurrent queue, because the handler doesn't run on the test's own thread. The last test is
 * about the coroutine sequence of the same toolkit.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using M;
using Microsoft.AspNetCore.Http;
using Vorna.Engine;
using VUdozid;

namespace Vorna.Tests;

public sealed class LogToolkitTests : ToolSceneTest
{
    /// <summary>
    /// Holds what JSON or XML must escape, and also a line break and Korean letters.
    /// </summary>
    private const string Awkward = "a \"quote\", <tag> & \\ 한글\nand a line";

    /// <summary>
    /// The writers are static, so they would otherwise stay for the next test.
    /// </summary>
    public override void Dispose()
    {
        Debug.Load(null);
        base.Dispose();
    }

    private static void UseWriters(string writers) => Debug.Load($"""
        <MLogSettingData><loggerList><MLogger>
          <categoryStringList><string>Default</string></categoryStringList>{writers}
        </MLogger></loggerList></MLogSettingData>
        """);

    [Fact]
    public void Log_files_stay_whole_documents_and_hold_each_message_once()
    {
        // Both files share one path and differ by their type, giving log.json and log.xml.
        UseWriters("""
            <LogFileWriter><logPath>log</logPath></LogFileWriter>
            <LogFileWriter><logPath>log</logPath><logFileType>XML</logFileType></LogFileWriter>
            <LogConsoleWriter />
            """);
        Debug.LogWarning(Awkward);
        Log.Message("not for the loggers");
        Log.Warning("game.cs(12,5): from the engine");
        // Ends the writers before their files are read.
        Debug.Load(null);

        var records = JsonNode.Parse(File.ReadAllText(Path.Combine(Data, "log.json")))!["root"]!.AsArray();
        // The plain message isn't recorded. The engine's warning loses its "game.cs(12,5):"
        // prefix, which turns up in the stack instead, and keeps the space after it.
        Assert.Equal([Awkward, " from the engine"], records.Select(record => (string)record!["message"]!));
        Assert.Contains(nameof(Log_files_stay_whole_documents_and_hold_each_message_once), ((string)records[0]!["stack"]!).Split('\n')[0]);
        Assert.Contains("game.cs Line:12", (string)records[1]!["stack"]!);
        Assert.StartsWith(Awkward, XDocument.Load(Path.Combine(Data, "log.xml")).Root!.Elements("log").First().Value);
    }

    [Fact]
    public void The_spreadsheet_gets_the_machine_and_the_records()
    {
        var posted = new ConcurrentQueue<string>();
        Content.Page = async context =>
        {
            if (context.Request.HasFormContentType)
            {
                var form = await context.Request.ReadFormAsync();
                var row = JsonNode.Parse(form["logData"].ToString())!;
                // The record about the machine has a title in place of a message.
                posted.Enqueue($"{form["id"]} {form["type"]} {row["message"] ?? row["title"]}");
            }
            await context.Response.Body.WriteAsync("""{"status":200,"id":"sheet"}"""u8.ToArray());
        };
        UseWriters($"<LogSpreadsheetWriter><scriptURL>{Content.Address}</scriptURL></LogSpreadsheetWriter>");
        Debug.Log(Awkward);
        Until(() => posted.Count == 2);
        // Sorted, because the two uploads may arrive in either order.
        Assert.Equal(["sheet ADDITION SystemInfo", "sheet LOG " + Awkward], posted.Order());
    }

    [Fact]
    public void The_spreadsheet_is_asked_again_while_it_is_not_ready_or_busy_but_only_five_times()
    {
        var asked = new ConcurrentQueue<string>();
        Content.Page = async context =>
        {
            bool isUpload = context.Request.HasFormContentType;
            string kind = isUpload ? (await context.Request.ReadFormAsync())["type"].ToString() : "set-up";
            // Queued before the answer is chosen, so the count includes this request: the first
            // two set-ups get status 500 and the third gets the sheet.
            asked.Enqueue(kind);
            context.Response.StatusCode = isUpload ? 503 : 200;
            await context.Response.WriteAsync(kind switch
            {
                "set-up" => asked.Count < 3 ? """{"status":500}""" : """{"status":200,"id":"sheet"}""",
                "ADDITION" => "sheet is busy",
                _ => "refused",
            });
        };
        UseWriters($"<LogSpreadsheetWriter><scriptURL>{Content.Address}</scriptURL></LogSpreadsheetWriter>");
        Debug.Log("first");
        // Waiting for the count of unfinished items as well makes sure that no repeat is still to
        // come.
        Until(() => asked.Count(kind => kind == "LOG") == 3 && MSpreadsheetWriteItem.writingItemNum == 0);

        // The two warnings about the set-up are records too.
        Assert.Equal([new("ADDITION", 5), new("LOG", 3), new("set-up", 3)], asked.CountBy(kind => kind).OrderBy(pair => pair.Key));
    }

    [Fact]
    public void An_exception_of_the_engine_opens_a_popup()
    {
        Open("FirstScene");
        UseWriters("<MLogPopupWriter />");
        // Announces the error, which would otherwise fail the test.
        LogWatch.Expect("broken");
        MainThread.Post(() => throw new InvalidOperationException("broken"));
        Loop.Advance(4);
        Assert.Contains("InvalidOperationException: broken", Captions);
        Assert.Contains(Captions, caption => caption.Contains(nameof(An_exception_of_the_engine_opens_a_popup)));
        Do("tap Frame0/Source");
        // The popup shows the source line in white with its indentation, so the throwing statement
        // above must keep its eight spaces and its opening words.
        Assert.Contains(Captions, caption => caption.Contains("<color=white>        MainThread.Post("));
        Do("tap Header/X");
        Assert.Null(Find.First<MLogPopup>());
    }

    [Fact]
    public void A_sequence_runs_its_routines_in_turn_and_refuses_changes_meanwhile()
    {
        var sequence = new MCoroutineSequencce().AddCoroutine(
            new MCoroutineRealtime(0.1f).OnComplete(_ => Recorded.Add("waited")), MCoroutiner.StartCoroutine(Steps(), isRegist: false)!);
        sequence.Start();
        // Comes after the start and must be refused; if it were accepted, its nine seconds would
        // keep the sequence from being done below.
        sequence.AddCoroutine(new MCoroutineRealtime(9));
        Loop.Advance(5);
        // Five frames are shorter than the first wait, so neither routine has finished.
        Assert.Empty(Recorded);
        Loop.Advance(30);
        Assert.Equal(["waited", "stepped"], Recorded);
        Assert.True(sequence.IsDone);

        IEnumerator Steps()
        {
            yield return new MCoroutineRealtime(0.1f);
            Recorded.Add("stepped");
        }
    }
}
