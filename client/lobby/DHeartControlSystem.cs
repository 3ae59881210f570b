using Vorna.Engine;

namespace Vorna;

/// <summary>Counts the hearts and the time until the next one.</summary>
public sealed class DHeartControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
