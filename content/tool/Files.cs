namespace Vorna.Content;

static class Files
{
    /// <summary>Writes beside the old file and swaps, so that a reader finds the one or the other, never a part.</summary>
    public static void Write(string file, byte[] bytes) => Write(file, stream => stream.Write(bytes));

    public static void Write(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var stream = File.Create(file + ".new")) write(stream);
        File.Move(file + ".new", file, overwrite: true);
    }
}
