namespace Vorna.Content;

static class Files
{
    /// <summary>Writes atomically, through a temporary file, so that a reader never sees a partial file.</summary>
    public static void Write(string file, byte[] bytes) => Write(file, stream => stream.Write(bytes));

    public static void Write(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string beside = $"{file}.{Environment.ProcessId}";   // two builds may write the same file at once
        using (var stream = File.Create(beside)) write(stream);
        File.Move(beside, file, overwrite: true);
    }
}
