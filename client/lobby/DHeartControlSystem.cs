using Vorna.Engine;

namespace Vorna;

/// <summary>Counts the hearts and the time until the next one.</summary>
public sealed class DHeartControlSystem : Component, IVornaComponent
{
    /// <summary>The hearts are asked for again when the player comes back to the window.</summary>
    public bool CanRefreshHeartInfoOfAppPause { get; set; }

    public void Init() { }
}
