namespace Vorna.Server;

/// <summary>A clock that starts at another time and runs on from there.</summary>
sealed class MovedClock(DateTimeOffset start) : TimeProvider
{
    private readonly TimeSpan _shift = start - System.GetUtcNow();

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + _shift;
}
