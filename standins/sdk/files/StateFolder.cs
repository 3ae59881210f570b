using System.Text;
using System.Text.Json;

namespace Vorna.StandIn;

/// <summary>The files kept between runs. Only the user can read them, and a killed process never leaves one half written.</summary>
sealed class StateFolder(StandInOptions options)
{
    private const int MaxLogSize = 1 << 20;

    /// <summary>Null if it isn't there or can't be read. Damaged text is set aside; a file that only can't be opened stays.</summary>
    public T? Load<T>(string name) where T : class
    {
        string path = Path.Combine(options.Folder, name);
        try
        {
            if (!File.Exists(path)) return null;
            string stored = File.ReadAllText(path);
            if (options.Unseal(stored) is { } text) return Json.Read<T>(text);
            var value = Json.Read<T>(stored);   // an earlier version stored it unencrypted
            Save(name, value);
            return value;
        }
        catch (JsonException)
        {
            Console.Error.WriteLine($"{path} can't be read; it is now {name}.damaged.");
            Try(() => File.Move(path, path + ".damaged", overwrite: true));
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{path} can't be opened: {failure.Message}");
            return null;
        }
    }

    public bool Has(string name) => Path.Exists(Path.Combine(options.Folder, name));

    /// <summary>False if it couldn't be written.</summary>
    public bool Save<T>(string name, T value) => Try(() =>
    {
        string path = Path.Combine(options.Folder, name);
        using (var file = Open(path + ".new", FileMode.Create))
        {
            file.Write(Encoding.UTF8.GetBytes(options.Seal(Json.Write(value))));
            file.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, overwrite: true);
    });

    public void Delete(string name) => Try(() => File.Delete(Path.Combine(options.Folder, name)));

    /// <summary>Appends timestamped lines to a log. A large log is rotated, and one old file is kept.</summary>
    public bool Append(string name, params IEnumerable<string> lines) => Try(() =>
    {
        string path = Path.Combine(options.Folder, name);
        if (new FileInfo(path) is { Exists: true, Length: > MaxLogSize })
            File.Move(path, path + ".old", overwrite: true);
        using var file = new StreamWriter(Open(path, FileMode.Append));
        foreach (string line in lines)
            file.Write($"{options.Time.GetUtcNow():yyyy-MM-dd HH:mm:ss} {line}\n");
    });

    private static FileStream Open(string path, FileMode mode)
    {
        var manner = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())   // on Windows, the user's folder is already private
            manner.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, manner);
    }

    private bool Try(Action change)
    {
        try
        {
            Directory.CreateDirectory(options.Folder);
            change();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{options.Folder} can't be written: {failure.Message}");
            return false;
        }
    }
}
