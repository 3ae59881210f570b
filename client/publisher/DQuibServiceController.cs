namespace Vorna;

/// <summary>Starts the publisher's services and signs the player in.</summary>
public sealed class DQuibServiceController : DSingleton<DQuibServiceController>
{
    public void Dispose() { }
}
