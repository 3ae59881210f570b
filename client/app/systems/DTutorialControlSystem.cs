using Vorna.Engine;

namespace Vorna;

/// <summary>Starts what the player has yet to learn.</summary>
public sealed class DTutorialControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
