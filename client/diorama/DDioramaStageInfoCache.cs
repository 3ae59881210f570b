using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps the plans of dioramas.</summary>
public sealed class DDioramaStageInfoCache : Component, IVornaComponent
{
    public void Init() { }
}
