using Vorna.Engine;

namespace Vorna;

/// <summary>The publisher's services, as the game uses them.</summary>
public sealed class DQuibServiceProxy : DSingleton<DQuibServiceProxy>
{
    public bool IsInitialized() => false;

    /// <summary>Asks for a new sign-in of the player.</summary>
    public void Refresh() { }
    public void SendOrvuLog(LogKind logType, string errorCode, string message, string location) { }
}
