using Vorna.Engine;

namespace Vorna;

/// <summary>The way from the application to the tutorial.</summary>
public sealed class DTutorialControlSystem : Component, IVornaComponent
{
    public DTutorialSystem TutorialSystem => DTutorialSystem.Instance;

    public void Init() { }
}
