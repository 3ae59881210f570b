/*
 * Appends log records to a JSON or XML file. Init opens it and gives a new file its head and tail;
 * each Write then steps back over the tail and overwrites it with the record and a fresh tail.
 * Init has to run first, as Write drops records while no file is open, and logFileType must not
 * change in between because both methods derive the format from it.
 */
using System.Globalization;
using System.Text;
using Vorna;
using Vorna.Engine;

namespace VUdozid;

/// <summary>Writes to a file in the data folder, which is a complete document after every record.</summary>
public sealed class MLogFileWriter : MLogWriter, IDisposable
{
    public enum LogFileType { JSON, XML }

    private static readonly string StartTime = DateUtil.LocalNow.ToString("yyyy_MM_dd HH_mm_ss", CultureInfo.InvariantCulture);

    public string logPath = "$TIME";
    public LogFileType logFileType;

    private FileStream? _file;
    private int _index;

    private bool IsJson => logFileType == LogFileType.JSON;
    private string Head => IsJson ? "{\"root\":[\n" : "<root>\n";
    private string Tail => IsJson ? "]}" : "</root>";

    public override void SetDefault() => logPath = "$TIME";

    public override void Init()
    {
        Dispose();
        string path = Path.Join(Storage.DataFolder, Resolve(logPath, StartTime) + (IsJson ? ".json" : ".xml"));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        _file = new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite, bufferSize: 0);
        if (_file.Length < Head.Length + Tail.Length) _file.Write(Encoding.UTF8.GetBytes(Head + Tail));
    }

    public override void Write(MLogData data)
    {
        if (_file == null) return;
        _index++;
        bool needsComma = IsJson && _file.Length > Head.Length + Tail.Length;
        string record = IsJson ? data.ToJSONString(_index) : data.ToXMLString(_index);
        // Lengths in characters serve as byte counts because head and tail are ASCII. An empty
        // JSON file has 10 + 2 bytes; after a 20-byte record it has 33, so the next write starts
        // at 30, replacing the line break before the tail with a comma and a line break.
        _file.Seek(-Tail.Length - (needsComma ? 1 : 0), SeekOrigin.End);
        _file.Write(Encoding.UTF8.GetBytes($"{(needsComma ? ",\n" : "")}{record}\n{Tail}"));
    }

    public void Dispose()
    {
        _file?.Dispose();
        _file = null;
    }
}
