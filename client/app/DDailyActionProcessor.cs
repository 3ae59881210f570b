namespace Vorna;

/// <summary>Decides when the day may begin anew.</summary>
public sealed class DDailyActionProcessor : IDisposable
{
    public void Dispose() { }
}
