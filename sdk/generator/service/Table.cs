using System.Text.RegularExpressions;

namespace Vorna.Sdk.Generator;

/// <summary>One row of the service layer's tables, including its continuation lines.</summary>
sealed record Row(string Kind, string Text, string Place)
{
    /// <exception cref="FormatException">The row doesn't match the pattern.</exception>
    public GroupCollection Read(string pattern) => Regex.Match(Text, $"^{pattern}$") is { Success: true } match
        ? match.Groups
        : throw new FormatException($"{Place}: error: This is not a row of the kind '{Kind}'.");
}

static class Table
{
    /// <summary>A row begins at the left edge with its kind; indented lines continue the row above.</summary>
    public static IEnumerable<Row> Rows(string file)
    {
        var rows = new List<Row>();
        foreach (var (index, line) in File.ReadLines(file).Index())
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            if (line.StartsWith(' ') && rows.Count > 0)
                rows[^1] = rows[^1] with { Text = $"{rows[^1].Text} {string.Join(' ', words)}" };
            else
                rows.Add(new Row(words[0], string.Join(' ', words[1..]), $"{file}({index + 1})"));
        }
        return rows;
    }

    public static string[] Items(string list) => list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The names in "int offset, int limit".</summary>
    public static string[] Names(string parameters) => [.. Items(parameters).Select(parameter => parameter.Split(' ')[1])];
}
