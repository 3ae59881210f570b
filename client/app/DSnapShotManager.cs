using Vorna.Engine;

namespace Vorna;

/// <summary>Takes pictures of objects.</summary>
public sealed class DSnapShotManager : Component, IVornaComponent
{
    public void Init() { }
}
