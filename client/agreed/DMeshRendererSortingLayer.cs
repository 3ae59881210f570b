using Vorna.Engine;

namespace Vorna;

/// <summary>Placed in templates to give the meshes and trails of its object an order of their own.</summary>
public sealed class DMeshRendererSortingLayer : DEffectBase
{
    private int _orderInLayer;

    [Wired]
    public int OrderInLayer
    {
        get => _orderInLayer;
        set
        {
            _orderInLayer = value;
            if (GameObject == null) return;
            foreach (var renderer in GameObject.GetAll<Renderer>())
                if (renderer is MeshRenderer or Trail) renderer.Order = value;
        }
    }
}
