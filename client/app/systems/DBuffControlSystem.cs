using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>Keeps the buffs that last.</summary>
public sealed class DBuffControlSystem : Component, IVornaComponent
{
    public void Init() { }

    /// <summary>The one buff of that kind, or none.</summary>
    public static Buff? Get(List<Buff>? buffs, VORNA_ENUM_Buff kind) => buffs?.Find(buff => buff.Descriptor.BuffType == kind);
}
