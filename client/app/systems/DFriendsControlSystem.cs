using Vorna.Engine;

namespace Vorna;

/// <summary>Knows what is new among the friends.</summary>
public sealed class DFriendsControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
