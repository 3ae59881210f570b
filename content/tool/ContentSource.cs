using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;

namespace Vorna.Content;

/// <summary>The content source folder. Paths are relative to it and use "/".</summary>
class ContentSource
{
    private readonly ConcurrentDictionary<string, byte[]> _hashes = [];

    public string Folder { get; }

    /// <summary>All source files, sorted.</summary>
    public string[] Files { get; }

    public ContentSource(string folder)
    {
        Folder = Path.GetFullPath(folder);
        Files = [.. Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Folder, file).Replace('\\', '/'))
            .Where(file => !file.StartsWith("tool/") && !Path.GetFileName(file).StartsWith('.'))
            .Order(StringComparer.Ordinal)];
    }

    /// <summary>The source files of the tool folder that builds a kind of asset. When they change, those assets are rebuilt.</summary>
    public IEnumerable<string> ToolSources(string folder) => !Directory.Exists(FullPath("tool/" + folder)) ? [] :
        Directory.GetFiles(FullPath("tool/" + folder), "*.cs", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal).Select(file => Path.GetRelativePath(Folder, file));

    public string FullPath(string file) => Path.Combine(Folder, file);
    public bool Has(string file) => File.Exists(FullPath(file));
    public IEnumerable<string> Below(string folder, string ending = "") =>
        Files.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal) && file.EndsWith(ending, StringComparison.Ordinal));
    public string Text(string file) => File.ReadAllText(FullPath(file));
    public string[] Lines(string file) => File.ReadAllLines(FullPath(file));

    /// <summary>A list file's lines, split into words, without comments ("#" at the start of a word) and empty lines.</summary>
    public IEnumerable<(int Number, string[] Words)> Rows(string file) =>
        Lines(file).Select((line, i) => (i + 1, (" " + line).Split(" #")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries)))
            .Where(row => row.Item2.Length > 0);

    public byte[] Bytes(string file) => File.ReadAllBytes(FullPath(file));

    /// <summary>Deserializes a JSON file, and reports a syntax error with its line.</summary>
    public T ReadJson<T>(string file, JsonSerializerOptions? options = null)
    {
        try { return JsonSerializer.Deserialize<T>(Text(file), options) ?? throw Error(file, 1, "it is empty"); }
        catch (JsonException e) { throw Error(file, (int)(e.LineNumber ?? 0) + 1, e.Message); }
    }

    public ContentException Error(string file, int line, string message) => new(FullPath(file), line, message);

    public byte[] Hash(string file) => _hashes.GetOrAdd(file, name => SHA256.HashData(Bytes(name)));
}
