using System.Diagnostics;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>One log record, as it is passed to the loggers.</summary>
public sealed class MLogData
{
    public readonly DateTime date = DateUtil.LocalNow;
    public readonly string message;
    public readonly MLogLevel level;
    public readonly LogCategory category;
    /// <summary>The object that the message is about.</summary>
    public readonly IDestroyable? context;
    /// <summary>The logged object, if it was not a string.</summary>
    public readonly object? instance;
    /// <summary>It came from the engine's log.</summary>
    public readonly bool isRuntimeWarn, isRuntimeError;
    /// <summary>The innermost frame comes first.</summary>
    public readonly List<MLogStackData> stackDataList;
    public Exception? exception;

    public MLogData(object? message, MLogLevel level, LogCategory category, IDestroyable? context)
    {
        (this.level, this.category, this.context) = (level, category, context);
        if (message is MRuntimeLogData runtime)
        {
            (this.message, stackDataList) = (runtime.message, runtime.stackDataList);
            (isRuntimeWarn, isRuntimeError) = (runtime.type == LogKind.Warning, runtime.type == LogKind.Error);
            return;
        }
        this.message = Vorna.Debug.Text(message);
        instance = message is string ? null : message;
        var callers = new StackTrace(fNeedFileInfo: true).GetFrames().SkipWhile(IsLoggingFrame);
        stackDataList = [.. callers.Select(frame => new MLogStackData(frame))];
    }

    /// <summary>The message, or the exception in a record that has one.</summary>
    public string Text => exception == null ? message : $"{exception.GetType().Name}: {exception.Message}";

    private string Time => date.ToString("HH:mm:ss.ffff", CultureInfo.InvariantCulture);
    private IEnumerable<string> StackLines =>
        stackDataList.Select((frame, depth) => $"{new string('-', depth)}{frame.filePath} Line:{frame.line} - {frame.fullMethodName}");

    public string ToJSONString(int index) => JsonLine(
        ("index", index), ("level", level), ("time", Time), ("category", category), ("message", Text),
        ("stack", string.Concat(StackLines.Select(line => line + "\n"))));

    public string ToXMLString(int index) =>
        $"<log index=\"{index}\" level=\"{level}\" time=\"{Time}\" category=\"{category}\">{Xml(Text)}"
        + string.Concat(StackLines.Select(line => $"\t<stack>{Xml(line)}</stack>\n")) + "</log>";

    internal static string JsonLine(params (string Name, object Value)[] members) =>
        "{ " + string.Join(", ", members.Select(member => $"\"{member.Name}\":\"{Json(Vorna.Debug.Text(member.Value))}\"")) + " }";

    private static string Json(string text) =>
        JsonEncodedText.Encode(string.Concat(text.EnumerateRunes()), JavaScriptEncoder.UnsafeRelaxedJsonEscaping).Value;

    // XML has no way to write most control characters.
    private static string Xml(string text) =>
        new XText(string.Concat(text.EnumerateRunes().Where(rune => !rune.IsBmp || XmlConvert.IsXmlChar((char)rune.Value)))).ToString();

    private static bool IsLoggingFrame(StackFrame frame) =>
        frame.GetMethod()?.DeclaringType is { } type && (type == typeof(MLogData) || type == typeof(Vorna.Debug));

    // Agreed names that nothing uses at present.
    public string dateStr => date.ToString("mm:ss\nffff", CultureInfo.InvariantCulture);
}
