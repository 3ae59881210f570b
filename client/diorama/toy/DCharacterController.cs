using Vorna.Engine;

namespace Vorna;

/// <summary>Owns the skeleton of a toy.</summary>
public class DCharacterController : Component
{
    public DSpineObject Model { get; protected set; } = null!;

    /// <summary>A copy of the template, right where the controller is.</summary>
    public DSpineObject? CreateModel(GameObject template)
    {
        var copy = template.Instantiate(Transform);
        copy.Transform.LocalPosition = default;
        return copy.Get<DSpineObject>();
    }
}
