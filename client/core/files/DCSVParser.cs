/*
 * Splits a CSV text into a grid of strings that is read by row and column and converted on each
 * access. Parse must run first, and a later call replaces the grid.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna;

/// <summary>Parses a CSV table. The first two lines are headers, so row 0 is the third line.</summary>
public sealed class DCSVParser
{
    public const int HEADER_ROW = 1;
    /// <summary>
    /// Matches a comma only if an even number of quotes follows it, so commas inside quoted fields
    /// don't split.
    /// </summary>
    public const string CSV_REGEX_PATTERN = """,(?=(?:[^"]*"[^"]*")*[^"]*$)""";

    private string[,] _fileContents = new string[0, 0];
    private int _row, _column;

    /// <summary>
    /// Of five lines, _row counts the four after the first, and Row gives the three data rows.
    /// </summary>
    public int Row => Math.Max(0, _row - HEADER_ROW);
    public int Column => _column;

    public bool Parse(string text)
    {
        // Blank lines are dropped before counting and don't shift the row numbers.
        string[] lines = text.Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries);
        _row = Math.Max(0, lines.Length - 1);
        // The first line only sets the number of columns.
        _column = lines.Length == 0 ? 0 : Regex.Split(lines[0], CSV_REGEX_PATTERN).Length;
        _fileContents = new string[_row, _column];
        for (int i = 0; i < _row; i++)
        {
            string[] fields = Regex.Split(lines[i + 1], CSV_REGEX_PATTERN);
            // Short lines are filled up with empty strings and surplus fields are ignored. Quotes
            // turn into spaces, of which Trim removes those at the ends.
            for (int j = 0; j < _column; j++) _fileContents[i, j] = j < fields.Length ? fields[j].Replace('"', ' ').Trim() : "";
        }
        return true;
    }

    public string GetDataString(int row, int column) => _fileContents[row + HEADER_ROW, column];
    public int GetDataInt(int row, int column) => int.Parse(GetDataString(row, column), CultureInfo.InvariantCulture);

    // Agreed names that nothing uses at present.
    public bool Load(string fileName) => Resources.Find<TextAsset>("Table/" + fileName) is { } text && Parse(text.Text);
    public float GetDataFloat(int row, int column) => (float)double.Parse(GetDataString(row, column), CultureInfo.InvariantCulture);
    public bool GetDataBool(int row, int column) => GetDataInt(row, column) != 0;
}
