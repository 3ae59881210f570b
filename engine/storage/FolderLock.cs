namespace Vorna.Engine;

/// <summary>Marks a folder as used by this process. The system takes the mark away when the process ends, however it does.</summary>
public sealed class FolderLock : IDisposable
{
    // A file that somebody else holds, as Windows, Linux and macOS say it.
    private static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    private readonly FileStream? _file;

    public FolderLock(string folder)
    {
        try { _file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Otherwise the folder can't be written, and then nobody spoils anything in it.
            IsHeldByAnother = HeldCodes.Contains(error.HResult);
        }
    }

    public bool IsHeldByAnother { get; }

    public void Dispose() => _file?.Dispose();
}
