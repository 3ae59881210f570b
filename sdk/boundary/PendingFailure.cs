namespace Vorna.Sdk;

/// <summary>
/// An exception can't cross the boundary. A library reports it through a callback during the call instead, and it is stored here per
/// thread until the wrapper throws it after the call.
/// </summary>
internal sealed class PendingFailure(Type entryClass)
{
    private readonly ThreadLocal<Exception?> _pendingException = new();
    private volatile int _numExceptionsPending;

    public bool Pending => _numExceptionsPending > 0 && _pendingException.Value != null;

    public void Check()
    {
        if (Pending) throw Retrieve()!;
    }

    public void Set(Exception failure)
    {
        if (_pendingException.Value is { } earlier)
        {
            throw new ApplicationException(
                $"FATAL: An earlier pending exception from unmanaged code was missed and thus not thrown ({earlier})", failure);
        }
        _pendingException.Value = failure;
        lock (entryClass)
            _numExceptionsPending++;
    }

    public Exception? Retrieve()
    {
        if (!Pending) return null;
        var failure = _pendingException.Value;
        _pendingException.Value = null;
        lock (entryClass)
            _numExceptionsPending--;
        return failure;
    }

    public void SetArgument(string? message, string? paramName) => Set(new ArgumentException(message, paramName, Retrieve()));

    public void SetArgumentNull(string? message, string? paramName) => Set(new ArgumentNullException(paramName, WithEarlier(message)));

    public void SetArgumentOutOfRange(string? message, string? paramName) =>
        Set(new ArgumentOutOfRangeException(paramName, WithEarlier(message)));

    private string? WithEarlier(string? message) => Retrieve() is { } earlier ? $"{message} Inner Exception: {earlier.Message}" : message;
}
