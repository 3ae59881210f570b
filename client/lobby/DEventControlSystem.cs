using Vorna.Engine;

namespace Vorna;

/// <summary>Knows which events are on.</summary>
public sealed class DEventControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
