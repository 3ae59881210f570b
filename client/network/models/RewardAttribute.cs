/*
 * Parses the character details of a reward when it is converted, and turns a reward model back
 * into its message.
 */
using Vorna.Protocol;

namespace VORNA.Network;

/// <summary>Extra details of a reward; only character rewards have any.</summary>
public class RewardAttribute;

public class CharacterRewardAttribute : RewardAttribute
{
    public GachaCharacter? character;
}

public partial class Reward
{
    public RewardAttribute? rewardAttribute;
}

public static partial class VORNA_ST_RewardConverter
{
    /// <summary>
    /// The reward type decides; for other types the text is left unparsed and the attribute is
    /// null.
    /// </summary>
    static partial void Finish(VORNA_ST_Reward message, Reward model) =>
        model.rewardAttribute = model.rewardType == VORNA_ENUM_Reward.CHARACTER
            ? AttributeText.Read<CharacterRewardAttribute>(message.rewardAttribute)
            : null;
}

public static class RewardConverter
{
    /// <summary>
    /// Copies the id, type and amount but not rewardAttribute, so character details are lost on the
    /// way back.
    /// </summary>
    public static VORNA_ST_Reward Convert(Reward reward) =>
        new() { rewardId = reward.rewardId, rewardType = (int)reward.rewardType, rewardAmount = reward.rewardAmount };
}
