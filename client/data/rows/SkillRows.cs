/*
 * Declares the row shapes for skills, their effects, and the tables that generate, combine and
 * upgrade them. A skill row nests its keep and target settings as objects, while combine and
 * upgrade rows nest lists of smaller entries. Nested objects and lists are created with the row,
 * so readers need no null check for a part that was left unset. The key fields differ in name and
 * spelling from one table to the next.
 */
namespace Vorna;

public sealed class SkillData : TextTable<SkillData.Skill>
{
    public sealed class Skill
    {
        public int Index, Id;
        public string SkillType = "", RangeInfo = "";
        /// <summary>
        /// An unset part shows as an empty Type and a Value of 0, not as null, so test the fields
        /// and not the reference.
        /// </summary>
        public Keep KeepSkill = new();
        public Target TargetInfo = new();
        public double OrderDelayTime;
        public string SkillEffect = "";
        public bool IncludeCP;
        /// <summary>
        /// The values are told apart only by their position, so their order in the table matters
        /// and a reader must check Count before indexing.
        /// </summary>
        public List<int> SkillValues = [];
        public string SkillDescKey = "", SkillDescKey_2 = "", SkillScene = "", BundleName = "", SkillSound = "";
    }

    public sealed class Keep
    {
        public string Type = "";
        public double Value;
    }

    public sealed class Target
    {
        public string Type = "", BlockType = "";
        public int BlockColorSelectionId, Count;
    }
}

public sealed class SkillEffectData : TextTable<SkillEffectData.SkillEffect>
{
    public sealed class SkillEffect
    {
        /// <summary>
        /// Has no numeric id; GroupName is the field that names a row.
        /// </summary>
        public int Index;
        public string GroupName = "", Block = "", Dusty = "", Field = "", All = "", Upside = "", DownSide = "",
            Score = "", FeverGauge = "", SkillGauge = "", Time = "", Combo = "", Character = "",
            Trail = "";
    }
}

public sealed class SkillGenerateGroupData : TextTable<SkillGenerateGroupData.SkillGenerateGroup>
{
    public sealed class SkillGenerateGroup
    {
        public int Index, GroupId, BundleId;
        public string SelectionType = "";
        public int BlockID, ColorSelectionID, Count;
    }
}

public sealed class SkillCombineData : TextTable<SkillCombineData.SkillCombine>
{
    public sealed class SkillCombine
    {
        /// <summary>
        /// With no Index or Id, the group id is the only identifying number in this row.
        /// </summary>
        public int GroupId;
        public string CombineType = "";
        public int RandomPickNum;
        /// <summary>
        /// The spelling of this name is part of the field as it stands; code that refers to it must
        /// use exactly the same letters.
        /// </summary>
        public List<Individual> IndicidualSkillInfo = [];
    }

    public sealed class Individual
    {
        public int Id, OrderNo;
        public double Delay;
        public int RandomRate;
    }
}

public sealed class SkillUpgradeGroupData : TextTable<SkillUpgradeGroupData.SkillUpgradeGroup>
{
    public sealed class SkillUpgradeGroup
    {
        /// <summary>
        /// Spelled GroupID here but GroupId in the generate and combine rows.
        /// </summary>
        public int Index, GroupID, ColorCondition, Count;
        /// <summary>
        /// Each entry pairs one UpgradeValue with its Rate; nothing here checks what the rates add
        /// up to.
        /// </summary>
        public List<Result> UpgradeResult = [];
    }

    public sealed class Result
    {
        public int UpgradeValue, Rate;
    }
}
