using System.Diagnostics;

namespace VUdozid;

/// <summary>One frame of the stack behind a message.</summary>
public sealed class MLogStackData(string filePath, string methodName, int line)
{
    public readonly string filePath = filePath, fullMethodName = methodName;
    public readonly int line = line;
    public bool isShowSourceCode;

    public MLogStackData(StackFrame frame) : this(frame.GetFileName() ?? "", frame.GetMethod()?.Name + "()", frame.GetFileLineNumber()) { }

    /// <summary>Read from the file on first use.</summary>
    public string sourceCode => field ??= GetSourceCode(filePath, line, 2);
    public bool isEnableSourceCode => sourceCode != "";

    /// <summary>The numbered lines around the given line, which is marked. Empty if the file can't be read.</summary>
    public static string GetSourceCode(string filePath, int line, int extentionLine)
    {
        try
        {
            var lines = File.ReadLines(filePath).Select((text, i) => (Number: i + 1, Text: text))
                .Take(line + extentionLine).Skip(line - extentionLine - 1);
            return string.Join('\n', lines.Select(one =>
                one.Number == line ? $"{line}: <b><size=13><color=white>{one.Text}</color></size></b>" : $"{one.Number}: {one.Text}"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { return ""; }
    }

    // Agreed names that nothing uses at present.
    public string shortMethodName => fullMethodName.Split('(')[0].TrimEnd();
}
