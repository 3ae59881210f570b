namespace Vorna;

/// <summary>The lobby's notices, one after another.</summary>
public sealed class DLobbyNotifyControlSystem
{
    public bool IsProcessing => false;
}
