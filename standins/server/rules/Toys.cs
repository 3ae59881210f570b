/*
 * Gives toys to players, raises their levels and skills, and describes them in protocol records. A
 * toy has two separate tracks: Grow adds level experience, which stops at LevelCap until that is
 * raised, and Practise adds skill experience, which Add gives for duplicates. Info and Skill only
 * read the toy and the tables, so Draw can call Info before and after Add to show what changed.
 * Level rows are found by key, skill rows by level minus one.
 */
using System.Text.Json;
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>How toys grow: by experience up to the next gate and by their skill.</summary>
static class Toys
{
    /// <summary>Gives a toy, or skill experience if the player already has it.</summary>
    public static Toy Add(Turn turn, int id)
    {
        var toy = turn.Player.Toys.Find(toy => toy.Id == id);
        if (toy != null)
        {
            // A duplicate is worth what skill level 1 needs, whatever level the skill has now.
            Practise(turn.Rules, toy, turn.Rules.SkillLevels[0].Exp);
            return toy;
        }
        // Starting from 0, the search finds the lowest level with an unlock price, which is the
        // first cap.
        toy = new Toy { Id = id, LevelCap = NextGate(turn.Rules, 0), Since = turn.Now };
        turn.Player.Toys.Add(toy);
        // 0 means that no toy is equipped, so a player's first toy is equipped at once.
        if (turn.Player.EquippedToy == 0)
            turn.Player.EquippedToy = id;
        // The features are told last, when the toy is already in the list and possibly equipped.
        foreach (var feature in turn.Features)
            feature.OnNewToy(turn, toy);
        return toy;
    }

    /// <summary>Gives a toy as <see cref="Add"/> does, and returns the result record.</summary>
    public static VORNA_ST_GachaCharacter Draw(Turn turn, int id)
    {
        // Add changes the same Toy object, so the old values must be copied into a record first.
        var before = turn.Player.Toys.Find(toy => toy.Id == id) is { } own ? Info(turn.Rules, own) : null;
        var after = Info(turn.Rules, Add(turn, id));
        // A new toy has no earlier state; its own values stand in, so that no level-up is
        // reported.
        var (was, skill) = ((before ?? after).skill, after.skill);
        return new VORNA_ST_GachaCharacter
        {
            id = id,
            isNew = before == null,
            isLevelUp = skill.curLevel > was.curLevel,
            preBlockScore = after.blockScore,
            curBlockScore = after.blockScore,
            gachaSkill = new VORNA_ST_GachaSkill
            {
                id = skill.id,
                preCurExp = was.curExp,
                preMaxExp = was.maxExp,
                preLevel = was.curLevel,
                curExp = skill.curExp,
                maxExp = skill.maxExp,
                curLevel = skill.curLevel,
                maxLevel = skill.maxLevel,
                maxSp = skill.maxSp,
            },
        };
    }

    /// <summary>
    /// Gives tickets for a duplicate toy whose skill is at its maximum. This is reported as an error, but the changes are committed.
    /// </summary>
    public static VORNA_ST_Reward GiveTicketsInstead(Turn turn, int characterId, VORNA_ENUM_ErrCode error)
    {
        // Doesn't check that the skill is at its maximum; that is up to the caller.
        var tickets = Rewards.Give(turn, turn.Rules.InsteadOfToy.RewardId, turn.Rules.InsteadOfToy.Amount);
        // Setting the error instead of throwing a Refusal lets the caller go on and receive the
        // tickets.
        turn.Error = (error, JsonSerializer.Serialize(new { characterId, reward = Rewards.ForErrorText(tickets) }));
        return tickets;
    }

    /// <summary>
    /// Adds experience. The gauge of a toy at a gate is full; what it gains beyond that counts as soon as the gate is paid for.
    /// </summary>
    public static VORNA_ST_CharacterLevelUpResult Grow(Turn turn, Toy toy, int exp)
    {
        var levels = turn.Rules.CharacterLevels;
        // Must be asked before the toy changes, so that the result reports a step up only if this
        // growth made it possible.
        bool couldStepUp = Homes.CanStepUp(turn, toy);
        var result = new VORNA_ST_CharacterResult
        {
            id = toy.Id,
            preLevel = toy.Level,
            preCurExp = toy.Exp,
            preMaxExp = levels[toy.Level].exp,
        };
        // The surplus kept at a gate goes back in here. Once LevelCap has been raised, even a call
        // with 0 experience turns it into levels.
        toy.Exp = (int)Math.Min((long)toy.Exp + toy.ExpBeyondGate + exp, int.MaxValue);
        // Take limits of 100 at level 4 and 120 at level 5, the cap. A toy at level 4 with 90
        // gains 150: 240 becomes level 5 with 140, and the loop stops at the cap.
        while (toy.Exp >= levels[toy.Level].exp && toy.Level < toy.LevelCap)
        {
            toy.Exp -= levels[toy.Level].exp;
            toy.Level++;
        }
        // In that example the surplus is 20, and Exp stays at 120, a full gauge. Below the cap it
        // is 0, as the loop ends only under the limit.
        int surplus = Math.Max(0, toy.Exp - levels[toy.Level].exp);
        toy.Exp -= surplus;
        // With the cap at the last level there is no gate left to open, so the surplus is lost.
        toy.ExpBeyondGate = toy.LevelCap < levels.Keys.Max() ? surplus : 0;

        result.curLevel = toy.Level;
        result.curExp = toy.Exp;
        result.maxExp = levels[toy.Level].exp;
        result.maxLevel = toy.LevelCap;
        // Level experience doesn't touch the skill, so the values before and after come from the
        // same record.
        var skill = Skill(turn.Rules, toy);
        result.skillResult = new VORNA_ST_SkillResult
        {
            id = skill.id,
            preCurExp = skill.curExp,
            preMaxExp = skill.maxExp,
            curExp = skill.curExp,
            maxExp = skill.maxExp,
            curLevel = skill.curLevel,
            maxLevel = skill.maxLevel,
        };
        var home = Homes.Info(turn.Rules, toy);
        result.dioramaResult = new VORNA_ST_DioramaResult
        {
            id = home.id,
            preStep = home.curStep,
            curStep = home.curStep,
            maxStep = home.maxStep,
        };
        return new VORNA_ST_CharacterLevelUpResult
        {
            isLevelUp = result.curLevel > result.preLevel,
            canDioramaStepUp = !couldStepUp && Homes.CanStepUp(turn, toy),
            characterResult = result,
        };
    }

    public static void Practise(Rules rules, Toy toy, int exp)
    {
        toy.SkillExp += exp;
        // The increment comes after the index is read, so the limit of the old level is
        // subtracted. With limits of 3 and 5, 4 experience at level 1 gives level 2 with 1 left.
        while (toy.SkillLevel < rules.SkillLevels.Length && toy.SkillExp >= rules.SkillLevels[toy.SkillLevel - 1].Exp)
            toy.SkillExp -= rules.SkillLevels[toy.SkillLevel++ - 1].Exp;
        // The last skill level collects nothing, so its gauge stays at zero.
        if (toy.SkillLevel == rules.SkillLevels.Length)
            toy.SkillExp = 0;
    }

    /// <summary>The magic stone of a colour.</summary>
    public static int? StoneOf(Rules rules, int colorId)
    {
        // The first matching item wins; null means that no item belongs to the colour.
        foreach (var (id, item) in rules.Items)
        {
            if (item.itemType == (int)VORNA_ENUM_Item.DIORAMA_ELEMENT && item.itemParam == colorId)
                return id;
        }
        return null;
    }

    /// <summary>
    /// Level 1 has the plain blockScore: with 10 and an increase of 2, level 4 gives 16.
    /// </summary>
    public static int BlockScore(Rules rules, int id, int level) =>
        rules.Characters[id].blockScore + rules.Characters[id].scoreIncrease * (level - 1);

    /// <summary>
    /// Throws for a toy that the tables don't have; UnknownToys.SortOut takes those off the
    /// player's list.
    /// </summary>
    public static VORNA_ST_Character Info(Rules rules, Toy toy)
    {
        // The price is in the row of the cap, the level at which the toy has to wait.
        int gate = rules.CharacterLevels[toy.LevelCap].levelUpUnlockCoin;
        return new VORNA_ST_Character
        {
            id = toy.Id,
            grade = (int)Enum.Parse<VORNA_ENUM_CharacterGrade>(rules.Characters[toy.Id].grade),
            curExp = toy.Exp,
            maxExp = rules.CharacterLevels[toy.Level].exp,
            curLevel = toy.Level,
            maxLevel = toy.LevelCap,
            nextUnlockLevel = NextGate(rules, toy.LevelCap),
            blockScore = BlockScore(rules, toy.Id, toy.Level),
            // a price tells the game that the toy is waiting at a gate
            unlockLevelCoin = toy.Level == toy.LevelCap && NextGate(rules, toy.LevelCap) > toy.LevelCap ? gate : 0,
            acquireTimestamp = toy.Since.ToUnixTimeSeconds(),
            skill = Skill(rules, toy),
            diorama = Homes.Info(rules, toy),
            skillLevelDict = rules.SkillLevels.SkipLast(1).ToDictionary(level => level.Level, level => level.Exp),
        };
    }

    private static VORNA_ST_Skill Skill(Rules rules, Toy toy)
    {
        var strengths = rules.Characters[toy.Id].skillDataList;
        // Levels 1 and 2 use entry 0, levels 3 and 4 entry 1; past the end, the last entry stays
        // in use.
        var own = strengths[Math.Min((toy.SkillLevel - 1) / 2, strengths.Count - 1)];   // the skill changes at every second level
        var level = rules.SkillLevels[toy.SkillLevel - 1];
        // The total adds the limits of all levels already passed: with 3 and 5, level 3 with 2
        // gives 10. For maxSp, multiplying before the integer division keeps the percentage from
        // becoming 0.
        return new VORNA_ST_Skill
        {
            id = own.skillId,
            curExp = toy.SkillExp,
            maxExp = level.Exp,
            totalExp = toy.SkillExp + rules.SkillLevels.Take(toy.SkillLevel - 1).Sum(before => before.Exp),
            curLevel = toy.SkillLevel,
            maxLevel = rules.SkillLevels.Length,
            maxSp = own.maxSp * level.Gauge / 100,
        };
    }

    /// <summary>The next level that has an unlock price, or the last level.</summary>
    public static int NextGate(Rules rules, int level) =>
        rules.CharacterLevels.Where(row => row.Key > level && row.Value.levelUpUnlockCoin > 0).Select(row => row.Key)
            .DefaultIfEmpty(rules.CharacterLevels.Keys.Max()).Min();
}
