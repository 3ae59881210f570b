using Vorna.Engine;

namespace Vorna;

/// <summary>Knows what is new among the missions.</summary>
public sealed class DMissionControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
