using Vorna.Engine;

namespace Vorna;

/// <summary>A mesh or a trail of an effect.</summary>
public sealed class DMeshRenderEffect : DEffectBase
{
    private int _orderInLayer;

    /// <summary>A place in the order of its own; only the first of its renderers takes it.</summary>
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
