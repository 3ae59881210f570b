namespace Vorna.StandIn;

/// <summary>Ends an operation that answers later: its receiver gets an error with this code.</summary>
sealed class Refusal(Enum code, string message) : Exception(message)
{
    public Error Error { get; } = new((int)(object)code, message);
}
