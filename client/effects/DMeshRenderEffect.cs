using Vorna.Engine;

namespace Vorna;

/// <summary>A mesh or a trail of an effect.</summary>
public sealed class DMeshRenderEffect : DEffectBase
{
    private int _orderInLayer;

    /// <summary>Its own drawing order, applied only to its first renderer.</summary>
    [Wired]
    public int OrderInLayer
    {
        get => _orderInLayer;
        set
        {
            _orderInLayer = value;
            if (GameObject != null && ((Renderer?)Get<MeshRenderer>() ?? Get<Trail>()) is { } renderer) renderer.Order = value;
        }
    }
}
