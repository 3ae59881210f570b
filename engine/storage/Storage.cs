using System.Runtime.InteropServices;

namespace Vorna.Engine;

/// <summary>
/// The program's data folders. Files are written to a temporary file and then renamed, so a killed process loses nothing.
/// </summary>
public static partial class Storage
{
    private const int ForWriting = 2;

    private static string _data = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Vorna");

    public static string DataFolder => Folder(_data);
    public static string CacheFolder => Folder(Path.Combine(_data, "Cache"));

    /// <summary>Uses another folder from now on; the stored settings are read from there.</summary>
    public static void Use(string folder)
    {
        _data = Path.GetFullPath(folder);
        StoredSettings.ClearCache();
    }

    private static string Folder(string path)
    {
        Directory.CreateDirectory(path);
        return path;
    }

    public static void Write(string file, ReadOnlySpan<byte> bytes)
    {
        string beside = file + ".new";
        using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(beside, file, overwrite: true);
    }

    public static void Write(string file, string text) => Write(file, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Names of files below the data folder that the program can't do without.</summary>
    public static IReadOnlyList<string> NeededFiles { get; set; } = [];

    /// <summary>
    /// What keeps the program from saving: the data folder, if it is read-only or the disk is full, or a needed file that can't be
    /// written. Null if nothing does.
    /// </summary>
    public static string? FindUnwritable() =>
        CanWriteToFolder() ? NeededFiles.Select(name => Path.Combine(_data, name)).FirstOrDefault(path => !CanWrite(path)) : _data;

    private static bool CanWriteToFolder()
    {
        try
        {
            using var probe = File.Create(Path.Combine(DataFolder, "probe"), 0, FileOptions.DeleteOnClose);
            probe.Write(new byte[1 << 20]);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return false; }
    }

    private static bool CanWrite(string file)
    {
        if (Directory.Exists(file)) return false;
        if (!File.Exists(file)) return true;
        // Not by opening it: closing it again would release the lock that SQLite holds on its database.
        if (!OperatingSystem.IsWindows()) return Access(file, ForWriting) == 0;
        try { File.Open(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete).Dispose(); }
        catch (UnauthorizedAccessException) { return false; }
        catch (IOException) { }   // somebody else is writing it
        return true;
    }

    [LibraryImport("libc", EntryPoint = "access", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Access(string path, int mode);

    /// <summary>Renames an unreadable file, keeping it for inspection.</summary>
    public static void SetAside(string file, string why)
    {
        Log.Warning($"{Path.GetFileName(file)} can't be read and is set aside as {Path.GetFileName(file)}.bad: {why}");
        try { File.Move(file, file + ".bad", overwrite: true); }
        catch (IOException error) { Log.Warning(error.Message); }
    }
}
