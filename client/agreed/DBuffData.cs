/*
 * Keeps a buff's values together with the keys of its texts. The texts themselves are looked up
 * elsewhere and handed in through the two Link methods.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>A buff with its texts in the player's language.</summary>
public sealed class DBuffData(int id, string buffNameKey, VORNA_ENUM_Buff buffType, VORNA_ENUM_BuffDuration durationType,
    int duration, int buffValue, string buffIcon, string buffDesKey)
{
    public int Id = id;
    public string BuffNameKey = buffNameKey;
    public VORNA_ENUM_Buff BuffType = buffType;
    public VORNA_ENUM_BuffDuration DurationType = durationType;
    public int Duration = duration;
    public int BuffValue = buffValue;
    public string BuffIcon = buffIcon;
    public string BuffDesKey = buffDesKey;

    /// <summary>
    /// Empty, not null, until linked, so a screen can show it at any time.
    /// </summary>
    public string Name { get; private set; } = "";
    public string Description { get; private set; } = "";

    public void LinkName(string name) => Name = name;
    public void LinkDescription(string description) => Description = description;
}
