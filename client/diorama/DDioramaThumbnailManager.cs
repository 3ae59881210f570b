using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps small pictures of dioramas.</summary>
public sealed class DDioramaThumbnailManager : Component, IVornaComponent
{
    public void Init() { }
}
