/*
 * Queues log records as JSON and uploads them from coroutines. The first Write with a web address
 * starts InitSpreadsheet, which asks the script for a spreadsheet; once that succeeds, SendWaiting
 * hands the queued records to MSpreadsheetWriteItem. State moves from NONE through INITIALIZING to
 * READY or ERROR and never returns to NONE, so initialization starts once per writer.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using M;
using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>Uploads records to a web script that keeps a spreadsheet. Without an address it does nothing.</summary>
public sealed class MLogSpreadsheetWriter : MLogWriter
{
    public enum LogWriterState { NONE, INITIALIZING, READY, WRITING = 4, ERROR = 10 }

    public const int MaxSendingItemNum = 50, MaxRetryNum = 5, MostWaiting = 4000;
    public const float TimeoutDelay = 10;

    private const float PollInterval = 0.1f;

    private static readonly string StartTime =
        TimeZoneInfo.ConvertTime(Clock.UtcNow, Clock.Zone).ToString("o", CultureInfo.InvariantCulture);

    public string logPath = "$PROJECT_NAME/$TIME", scriptURL = "";

    private readonly ConcurrentQueue<string> _waiting = new();
    private int _index;

    public static string spreadsheetID { get; private set; } = "";
    internal LogWriterState State { get; private set; }

    public override void SetDefault() => (logPath, scriptURL) = ("$PROJECT_NAME/$TIME", "");

    public override void Write(MLogData data)
    {
        if (!Device.IsWebAddress(scriptURL)) return;
        if (State == LogWriterState.NONE)
        {
            // Set before posting, so that records arriving before the coroutine runs do not start
            // a second one.
            State = LogWriterState.INITIALIZING;
            MainThread.Post(() => MCoroutiner.StartCoroutine(InitSpreadsheet()));
        }
        _waiting.Enqueue(data.ToJSONString(++_index));
        // Bounds the memory used while nothing is being sent: the 4001st waiting record pushes out
        // the oldest.
        if (_waiting.Count > MostWaiting) _waiting.TryDequeue(out _);
    }

    private IEnumerator InitSpreadsheet()
    {
        // Only timeouts and answers that ShouldRetryAfter accepts lead to another attempt, so five
        // timeouts of 10 seconds take about 50 seconds to end in ERROR.
        for (int attempt = 0; attempt < MaxRetryNum; attempt++)
        {
            if (attempt > 0) Log.Message($"[MLogSpreadsheetWriter] initSpreadsheet() retry : {attempt}");
            var request = Http.Get($"{scriptURL}?path={Uri.EscapeDataString(Resolve(logPath, StartTime))}", TimeoutDelay);
            while (!request.IsDone) yield return new MCoroutineRealtime(PollInterval);
            if (!request.IsTimeout && !ShouldRetryAfter(request)) yield break;
        }
        State = LogWriterState.ERROR;
    }

    private bool ShouldRetryAfter(HttpCall request)
    {
        // Assumes failure, so that each exit below leaves ERROR unless a valid answer replaces it
        // with READY.
        State = LogWriterState.ERROR;
        if (request.Error != null || request.Status >= 400)
        {
            Debug.LogError(request.Error ?? $"{request.Status} {(System.Net.HttpStatusCode)request.Status}");
            return false;
        }
        string text = Encoding.UTF8.GetString(request.Body);
        try
        {
            var answer = JsonNode.Parse(text);
            if (answer?["status"]?.ToString() != "200")
            {
                Debug.LogWarning($"[VUdozid] initSpreadsheet() not inited : {text}\n and retry.");
                return true;
            }
            (spreadsheetID, State) = (answer["id"]?.ToString() ?? "", LogWriterState.READY);
            // Must follow the assignment of spreadsheetID, which the upload reads to address its
            // row.
            _ = new MSpreadsheetWriteItem(scriptURL, MLogSystemInfoData.ToJSON(), MSpreadsheetWriteItem.ItemType.ADDITION);
            MCoroutiner.StartCoroutine(SendWaiting());
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException) { Debug.LogError(error); }
        return false;
    }

    private IEnumerator SendWaiting()
    {
        while (true)
        {
            // The limit is tested first, so a record stays queued while 50 uploads are in
            // progress. At most one is taken per frame.
            if (MSpreadsheetWriteItem.writingItemNum < MaxSendingItemNum && _waiting.TryDequeue(out string? record))
                _ = new MSpreadsheetWriteItem(scriptURL, record, MSpreadsheetWriteItem.ItemType.LOG);
            yield return null;
        }
    }
}
