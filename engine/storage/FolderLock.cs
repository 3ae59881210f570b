namespace Vorna.Engine;

/// <summary>Marks a folder as in use by this process. The system releases the lock however the process ends.</summary>
public sealed class FolderLock : IDisposable
{
    // The error codes for a locked file on Windows, Linux and macOS.
    private static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    private readonly FileStream? _file;

    public FolderLock(string folder)
    {
        try { _file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Any other error means that the folder is read-only, so there is nothing to protect.
            IsHeldByAnother = HeldCodes.Contains(error.HResult);
        }
    }

    public bool IsHeldByAnother { get; }

    public void Dispose() => _file?.Dispose();
}
