using Vorna.Engine;

namespace Vorna;

/// <summary>Knows whether there is mail.</summary>
public sealed class DMailControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
