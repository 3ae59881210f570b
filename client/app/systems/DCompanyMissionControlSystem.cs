using Vorna.Engine;

namespace Vorna;

/// <summary>Follows the mission that all players share.</summary>
public sealed class DCompanyMissionControlSystem : Component, IVornaComponent
{
    public void Init() { }
}
