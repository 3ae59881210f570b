/*
 * Makes a toy's data for a stage and the experience result that follows one. StageToy reads the
 * character table, so that must be loaded first, while Experience works from its arguments alone.
 */
using VORNA.Network;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>A toy as it takes part in a stage.</summary>
    public static DInGameCharacterInfo StageToy(int id)
    {
        var row = GameData.CharacterDescriptorManager.Get(id);
        // Takes the first block colour, so the row must list at least one.
        return new() { Id = id, CharacterDescriptor = row, ColorDescriptor = row.BlockColorList[0] };
    }

    /// <summary>
    /// The level-up flag comes from comparing the levels, but canGrow is passed on unchecked.
    /// </summary>
    public static CharacterLevelUpResult Experience(int id, int levelBefore, int level, int expBefore, int exp, bool canGrow = false) =>
        new()
        {
            isLevelUp = level > levelBefore,
            isDioramaLevelUp = canGrow,
            characterResult = new()
            {
                id = id,
                preLevel = levelBefore,
                curLevel = level,
                preCurExp = expBefore,
                preMaxExp = 100,
                curExp = exp,
                maxExp = 100,
                maxLevel = 20,
            }
        };
}
