using Vorna.Engine;

namespace Vorna;

/// <summary>One of the application's systems. It has no behaviour.</summary>
public sealed class DHighScoreControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
