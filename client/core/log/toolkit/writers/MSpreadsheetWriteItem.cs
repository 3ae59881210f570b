using System.Collections;
using System.Net;
using System.Text;
using M;
using Vorna.Engine;

namespace VUdozid;

/// <summary>The upload of one row of the spreadsheet. It starts when it is created.</summary>
public sealed class MSpreadsheetWriteItem
{
    public enum ItemType { LOG, ADDITION }

    public const int MaxRetryNum = 5;
    public const float TimeoutDelay = 10;

    /// <summary>The number of uploads in progress.</summary>
    public static int writingItemNum { get; private set; }

    public MSpreadsheetWriteItem(string url, string logData, ItemType type)
    {
        writingItemNum++;
        MCoroutiner.StartCoroutine(SendLog(url, logData, type), _ => writingItemNum--);
    }

    private static IEnumerator SendLog(string url, string logData, ItemType type)
    {
        string id = MLogSpreadsheetWriter.spreadsheetID;
        byte[] form = Encoding.UTF8.GetBytes($"id={WebUtility.UrlEncode(id)}&logData={WebUtility.UrlEncode(logData)}&type={type}");
        for (int attempt = 0; attempt < MaxRetryNum; attempt++)
        {
            if (attempt > 0) Log.Message($"[SpreadsheetWriteItem] sendLog() retry : {attempt}\n _logData : {logData}");
            var request = Http.Post(url, form, TimeoutDelay, ("Content-Type", "application/x-www-form-urlencoded"));
            yield return request;
            // While the sheet is busy, the script's error contains the sheet's id.
            bool isBusy = request.Status >= 400 && Encoding.UTF8.GetString(request.Body).Contains(id);
            if (request is { Error: null, Status: < 400 }) yield break;
            if (!request.IsTimeout && !isBusy) break;
        }
        // Not a warning: that would become a record and cause another upload.
        Log.Message($"[SpreadsheetWriteItem] sendLog() gave up\n _logData : {logData}");
    }
}
