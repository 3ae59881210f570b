/*
 * Finds a text by key and fills in its values. GetString asks the system table first and, once the
 * table bundle has its text resource, the bundle table and then the mission table; the first text
 * that isn't empty wins. GetValidString then formats it, but only if the number of places equals
 * the number of arguments. GetCommonString takes the same path with a key from a fixed list.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna;

/// <summary>Every shown text, by key, in the player's language.</summary>
public sealed partial class DStringDescriptorManager : IDisposable
{
    /// <summary>
    /// GetCommonString uses the number of a COMMON_STRING_KEY as the index here, so the order must
    /// match that enum. An entry inserted in the middle shifts the ones after it.
    /// </summary>
    private static readonly string[] CommonKeys =
    [
        "All_Popup_Ok", "All_Button_Cancel", "All_Common_Button_Close", "All_Common_Button_Quit",
        "All_Common_Button_Select", "All_Common_Button_Permission",
        "All_Common_Button_Deny", "All_Common_Button_Heart_buy", "All_Button_Heart_req", "Manage_Characters_Button_Back",
        "All_Common_Words_PlaceHolder",
        "All_Common_Words_Max", "All_Common_Words_Min", "All_Common_Words_Full", "All_Common_Words_Lv",
        "All_Common_Title_Guide", "All_Common_Words_Score",
        "All_Common_Words_LevelUp", "All_Common_Words_Request", "All_Common_Words_On", "All_Common_Words_Off",
        "All_Common_Words_Go", "All_Common_Words_Level",
        "All_Common_Words_Reward", "All_Common_Words_Get", "All_Common_Title_Alert"
    ];

    [GeneratedRegex(@"\{\d")] private static partial Regex Placeholder { get; }

    public DSystemStringDescriptorManager SystemStringDescriptorManager { get; } = new();
    public DBundleStringDescriptorManager BundleStringDescriptorManager { get; } = new();
    public DBundleMissionStringDescriptorManager BundleMissionStringDescriptorManager { get; } = new();
    public List<DStringDataDescriptor.Manager> DescriptorManagerList { get; }

    /// <summary>
    /// Dispose walks this list, while GetString names the three tables itself, so a new table has
    /// to be added in both places.
    /// </summary>
    public DStringDescriptorManager() =>
        DescriptorManagerList = [SystemStringDescriptorManager, BundleStringDescriptorManager, BundleMissionStringDescriptorManager];

    public string GetString(string key, params object?[] args) => GetString(key, EDLanguageType.NONE, args);

    /// <summary>Without this overload, the compiler would convert a constant 0 to a language.</summary>
    public string GetString(string key, int first, params object?[] rest) => GetString(key, EDLanguageType.NONE, [first, .. rest]);

    /// <summary>
    /// The text with its placeholders filled. A missing key returns the key itself, or an empty string before the downloaded texts are
    /// loaded.
    /// </summary>
    public string GetString(string key, EDLanguageType type, params object?[] args)
    {
        string text = SystemStringDescriptorManager.GetString(key, type);
        if (text == "" && ResourceSystem.TextResource.Has(EDAssetBundle.Table, ""))
        {
            text = BundleStringDescriptorManager.GetString(key, type);
            if (text == "") text = BundleMissionStringDescriptorManager.GetString(key, type);
            if (text == "")
            {
                // While the bundle table holds no keys, a miss isn't logged.
                if (!string.IsNullOrEmpty(key) && BundleStringDescriptorManager.Keys().Count > 0) Log.Missing($"text '{key}'");
                return key;
            }
        }
        return GetValidString(key, text, args);
    }

    /// <summary>Null for an unknown key.</summary>
    public string? GetCommonString(COMMON_STRING_KEY commonStringKey) =>
        (uint)commonStringKey < (uint)CommonKeys.Length ? GetString(CommonKeys[(int)commonStringKey]) : null;

    public void Dispose() => DescriptorManagerList.ForEach(table => table.Dispose());

    /// <summary>
    /// Counts occurrences, not distinct numbers: "{0}/{1}" gives 2, and so does "{0} {0}".
    /// </summary>
    public static int CountPlaces(string text) => Placeholder.Count(text);

    // A placeholder that appears twice needs two arguments.
    private static string GetValidString(string key, string contents, object?[] args)
    {
        // Without arguments the text skips string.Format, so its braces are shown as written.
        if (args.Length == 0) return contents;
        // Equal counts don't prove that the numbers fit. "{1}" with one argument passes this test,
        // then string.Format throws, and the marker text below is returned.
        if (CountPlaces(contents) == args.Length)
            try { return string.Format(CultureInfo.InvariantCulture, contents, args); }
            catch (FormatException) { }
        // An empty text comes here when the system table lacks the key and the table bundle isn't
        // there yet. It isn't logged, but with arguments it still gives the marker text.
        if (contents != "") Log.Missing($"places for {args.Length} values in the text '{key}'");
        return $"Check TextFormat : '{key}' ";
    }
}
