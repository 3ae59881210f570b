using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps the best scores to be shown.</summary>
public sealed class DHighScoreControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
