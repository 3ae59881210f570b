using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps the buffs that last.</summary>
public sealed class DBuffControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
