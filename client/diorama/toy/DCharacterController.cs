using Vorna.Engine;

namespace Vorna;

/// <summary>Owns the skeleton of a toy.</summary>
public class DCharacterController : Component
{
    public DSpineObject Model { get; protected set; } = null!;

    // Agreed names that nothing uses at present.
    /// <summary>Creates a copy of the template at the controller's position.</summary>
    public DSpineObject? CreateModel(GameObject template)
    {
        var copy = template.Instantiate(Transform);
        copy.Transform.LocalPosition = default;
        return copy.Get<DSpineObject>();
    }
}
