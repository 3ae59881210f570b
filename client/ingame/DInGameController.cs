using Vorna.Engine;

namespace Vorna;

/// <summary>Runs a stage.</summary>
public sealed class DInGameController : Component
{
    public IEnumerator<Wait> Initialize() { yield break; }
}
