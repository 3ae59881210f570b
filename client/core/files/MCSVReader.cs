using System.Text;

namespace M;

/// <summary>Reads rows that end with a carriage return; fields in quotes may hold commas and line ends.</summary>
public sealed class MCSVReader
{
    private readonly string _rawStr;
    private int _index = -1;
    private bool _isQuotation;

    public List<List<string>> resultData { get; } = [];

    private MCSVReader(string text) => _rawStr = text;

    public static MCSVReader Parse(string csvStr)
    {
        if (string.IsNullOrEmpty(csvStr)) throw new ArgumentException("csvStr is null or empty");
        var reader = new MCSVReader(csvStr);
        reader.Read();
        return reader;
    }

    private char Next() => ++_index < _rawStr.Length ? _rawStr[_index] : '\0';

    private void Read()
    {
        var field = new StringBuilder();
        var row = new List<string>();
        void EndField()
        {
            row.Add(field.ToString());
            field.Clear();
        }
        void EndRow()
        {
            EndField();
            resultData.Add(row);
            row = [];
        }

        while (Next() is not '\0' and var c)
            switch (c)
            {
                case '\r':
                    char feed = Next();
                    if (_isQuotation) field.Append(c).Append(feed);
                    else EndRow();
                    break;
                case '"' when !_isQuotation:
                    _isQuotation = true;
                    break;
                case '"':
                    char after = Next();
                    _isQuotation = after is not ('\r' or ',' or '\0');
                    if (after == ',') EndField();
                    else if (after == '\r')
                    {
                        Next();
                        EndRow();
                    }
                    else if (after != '\0') field.Append(after);
                    break;
                case ',' when !_isQuotation:
                    EndField();
                    break;
                default:
                    field.Append(c);
                    break;
            }
        if (field.Length > 0) EndField();
        if (row.Count > 0) resultData.Add(row);
    }
}
