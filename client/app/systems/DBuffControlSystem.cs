using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// Finds buffs by their kind: in a given list, or among those of the running stage. Of two of a kind the first one counts.
/// </summary>
public sealed class DBuffControlSystem : Component, IVornaComponent
{
    private static IEnumerable<Buff> StageBuffs => InGameData.BuffList ?? [];

    public void Init() { }   // nothing to set up

    public static Buff? Get(IEnumerable<Buff>? buffs, VORNA_ENUM_Buff type) =>
        buffs?.FirstOrDefault(buff => buff.Descriptor.BuffType == type);

    public static IEnumerable<Buff> Collect(IEnumerable<Buff> buffs, Func<Buff, bool> predicate) => buffs.Where(predicate);

    /// <summary>Runs one action with the buff, or the other one when it isn't there. With no buffs at all, neither runs.</summary>
    public static void Act(IEnumerable<Buff>? buffs, VORNA_ENUM_Buff type, Action<Buff>? positive, Action? negative) =>
        Act(buffs, type, static () => true, positive, negative);

    /// <summary>The same, but a buff that is there must also pass a test.</summary>
    public static void Act(IEnumerable<Buff>? buffs, VORNA_ENUM_Buff type, Func<bool> positivePredicate, Action<Buff>? positive,
        Action? negative)
    {
        if (buffs?.Any() == true) Choose(Get(buffs, type), positivePredicate, positive, negative);
    }

    public Buff? Get(VORNA_ENUM_Buff type) => Get(StageBuffs, type);
    public Buff? Get(Func<Buff, bool> predicate) => StageBuffs.FirstOrDefault(predicate);

    public void Act(VORNA_ENUM_Buff type, Func<bool> positivePredicate, Action<Buff>? positive, Action? negative) =>
        Choose(Get(type), positivePredicate, positive, negative);

    private static void Choose(Buff? found, Func<bool> positivePredicate, Action<Buff>? positive, Action? negative)
    {
        if (found == null) negative?.Invoke();
        else if (positive != null && positivePredicate()) positive(found);
    }

    // Agreed names that nothing uses at present.
    public bool IsApply(VORNA_ENUM_Buff type) => Get(type) != null;
    public bool IsApply(Func<Buff, bool> predicate) => Get(predicate) != null;
    public IEnumerable<Buff> Collect(Func<Buff, bool> predicate) => Collect(StageBuffs, predicate);

    /// <summary>Here a stage without any buffs lacks this one too, and <paramref name="negative"/> runs.</summary>
    public void Act(VORNA_ENUM_Buff type, Action<Buff>? positive, Action? negative) => Act(type, static () => true, positive, negative);
}
