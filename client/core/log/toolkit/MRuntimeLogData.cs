using System.Globalization;
using System.Text.RegularExpressions;
using M;
using Vorna.Engine;

namespace VUdozid;

/// <summary>A parsed message of the engine's log. Only errors, warnings and exceptions have a text.</summary>
public sealed partial class MRuntimeLogData
{
    public readonly LogKind type;
    public readonly List<MLogStackData> stackDataList = [];

    public MRuntimeLogData(string condition, string stackTrace, LogKind type)
    {
        this.type = type;
        if (type is LogKind.Error or LogKind.Warning) GetRuntimeComplieResultData(condition);
        else if (type == LogKind.Exception) GetRuntimeExceptionData(condition, stackTrace);
    }

    public string message { get; private set; } = "";

    private void GetRuntimeComplieResultData(string condition)
    {
        message = condition;
        if (CompilerMessage().Match(condition) is not { Success: true } match) return;
        stackDataList.Add(new(Path.Combine(MUtilRuntime.ProjectFolder, match.Groups["file"].Value), "Compiler", LineOf(match)));
        if (match.Groups["text"].Length > 0) message = match.Groups["text"].Value;
    }

    private void GetRuntimeExceptionData(string condition, string stackTrace)
    {
        message = condition;
        foreach (Match match in StackLine().Matches(stackTrace))
            stackDataList.Add(new(match.Groups["file"].Value, match.Groups["method"].Value, LineOf(match)));
    }

    private static int LineOf(Match match) =>
        int.TryParse(match.Groups["line"].Value, CultureInfo.InvariantCulture, out int line) ? line : 0;

    [GeneratedRegex(@"^(?<file>[^:(]+)\((?<line>\d+),[^:]*:(?<text>.*)", RegexOptions.Singleline)]
    private static partial Regex CompilerMessage();

    [GeneratedRegex(@"^ +at (?<method>.+?\))( in (?<file>.+):line (?<line>\d+))?\r?$", RegexOptions.Multiline)]
    private static partial Regex StackLine();
}
