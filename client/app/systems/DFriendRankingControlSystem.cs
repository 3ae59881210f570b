using Vorna.Engine;

namespace Vorna;

/// <summary>Knows when the ranking has to be fetched again.</summary>
public sealed class DFriendRankingControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
