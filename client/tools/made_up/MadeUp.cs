/*
 * Holds the base that the feature methods build on: a player with currencies and four toys, a
 * single toy, and a simple item reward. Player loads the tables and then pushes each kind of data
 * into the shared User, replacing what a previous call set there. Toy looks up its row in those
 * tables, so it needs them loaded, whereas Item needs nothing.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Fake server data for the tests, the gallery and the tools, with one file for each feature.</summary>
public static partial class MadeUp
{
    /// <summary>Sets up a player with some toys, and gives the game its tables.</summary>
    public static void Player(int equipped = 5, int coins = 12400)
    {
        // Must precede the toys below, which read the character table.
        LocalTables.Apply();
        var user = User;
        // levelProgress is the percentage of exp in maxExp, 340 of 500 being 68, so change the
        // three together.
        user.UpdateData(new UserInfo { level = 27, exp = 340, maxExp = 500, levelProgress = 68, scoreBonus = 54 });
        user.UpdateData(new HeartInfo { count = 4, maxCount = 99, chargeMaxCount = 5, remainTime = 372, intervalTime = 600 });
        user.UpdateData(new CoinInfo { count = coins });
        user.UpdateData(new RubyInfo { count = 85 });
        user.UpdateData(new TicketInfo { characterExpTicketDict = [], characterSkillExpTicketDict = [], boosterItemTicketDict = [] });
        var toys = new List<Character> { Toy(1, 8), Toy(2, 15), Toy(5, 12), Toy(7, 3) };
        // The equipped toy is the same object as in the list. An id other than 1, 2, 5 or 7 finds
        // nothing and leaves it null.
        user.UpdateData(new CharacterInfo { characterList = toys, equippedCharacter = toys.Find(toy => toy.id == equipped) });
    }

    /// <summary>
    /// The skill and the home are taken from the toy's row, the first skill in its list being used.
    /// The block score grows by 5 with each level, so level 8 has 140.
    /// </summary>
    public static Character Toy(int id, int level)
    {
        var row = GameData.CharacterDescriptorManager.Get(id);
        return new()
        {
            id = id,
            curLevel = level,
            maxLevel = 20,
            curExp = 60,
            maxExp = 140,
            blockScore = 100 + level * 5,
            grade = VORNA_ENUM_CharacterGrade.N1,
            skill = new() { id = row.SkillDataList[0].SkillId, curLevel = 1, maxLevel = 3, maxExp = 100 },
            diorama = new() { id = row.DioramaId, curStep = 1, maxStep = 5, elementId = 11, needElementCount = 6 },
            skillLevelDict = [],
        };
    }

    public static Reward Item(int id, int amount = 1) => new() { rewardType = VORNA_ENUM_Reward.ITEM, idValue = id, rewardAmount = amount };
}
