using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps downloaded pictures.</summary>
public sealed class DTextureCache : Component, IVornaComponent
{
    public void Init() { }

    /// <summary>Forgets them all.</summary>
    public void Dispose() { }
}
