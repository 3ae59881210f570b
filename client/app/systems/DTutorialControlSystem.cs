using Vorna.Engine;

namespace Vorna;

/// <summary>Gives access to the tutorial system, and has no behaviour of its own.</summary>
public sealed class DTutorialControlSystem : Component, IVornaComponent
{
    public DTutorialSystem TutorialSystem => DTutorialSystem.Instance;

    public void Init() { }
}
