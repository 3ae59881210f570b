using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A level of any character.</summary>
public sealed class DCharacterLevelDescriptor(int id, GameCharacterLevel row) : Descriptor<int>(id)
{
    public int Level => Id;
    /// <summary>Experience from here to the next level.</summary>
    public int Exp { get; } = row.exp;
    /// <summary>The coins needed to pass this level; 0 if it has no level gate.</summary>
    public int LevelUpUnlockCoin { get; } = row.levelUpUnlockCoin;

    public sealed class Manager : DescriptorManager<int, DCharacterLevelDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) =>
            Fill(((GameCharacterLevelInfo)message).characterLevelDict, (id, row) => new(id, row));

        /// <summary>The level reached by adding experience, and the remaining experience; null past the last level.</summary>
        public (DCharacterLevelDescriptor Level, int Exp)? Get(Character character, int addExp)
        {
            int exp = character.curExp + addExp;
            foreach (var row in Values())
            {
                if (row.Level < character.curLevel) continue;
                bool isLocked = row.Level >= character.maxLevel && row.LevelUpUnlockCoin > 0;
                if (isLocked || exp < row.Exp) return (row, exp);
                exp -= row.Exp;
            }
            return null;
        }

        public int MaxLevel()
        {
            int highest = 0;
            foreach (var row in Values()) highest = Math.Max(highest, row.Level);
            return highest;
        }
    }

    // Agreed names that nothing uses at present.
    public DCharacterLevelDescriptor(int id, CharacterLevelData.CharacterLevelInfo row)
        : this(id, new GameCharacterLevel { exp = row.Exp, levelUpUnlockCoin = row.LevelUpUnlockCoin }) { }
}
