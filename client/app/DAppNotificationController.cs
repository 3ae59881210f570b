using Vorna.Engine;

namespace Vorna;

/// <summary>Reminds the player while the game is closed.</summary>
public sealed class DAppNotificationController : Component, IVornaComponent
{
    public void Init() { }
}
