using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public enum Enum_Skill { NONE = -1, REMOVE, GENERATE, CHANGE, DUSTY_ROCK, GET_COIN, TRANSFORM, COMBINE, ABSORPTION, ALIGN, UPGRADE, MAX }

public enum Enum_SkillTargetBlock { NONE = -1, NORMAL, DUSTY, SKILL, CONTROL_POINT, ALL, MAX }

public sealed class DSkillDescriptor(int id, GameSkill row) : Descriptor<int>(id)
{
    public Enum_Skill SkillType { get; } = DStringUtil.TryParseEnum(row.skillType, Enum_Skill.NONE);
    /// <summary>The name of its range; null if it has no range.</summary>
    public string? RangeInfo { get; } = row.rangeInfo.Trim() == "null" ? null : row.rangeInfo;
    public bool ExistRange => RangeInfo != null;
    public DSkillKeepInfo KeepInfo { get; } = new(row.keepSkill.type, (float)row.keepSkill.value);
    public DSkillTargetInfo TargetInfo { get; } = new(row.targetInfo);
    /// <summary>Seconds between the steps of its execution.</summary>
    public float OrderDelay { get; } = (float)row.orderDelayTime;
    public string SkillEffect { get; } = row.skillEffect;
    public bool IncludeCP { get; } = row.includeCP == "TRUE";
    /// <summary>Their meaning depends on the kind. For kinds that generate, cast or upgrade, the first is the group's id.</summary>
    public List<int> Values { get; } = row.skillValues;
    public string DescKey { get; } = row.skillDescKey;
    public string DescKey2 { get; } = row.skillDescKey2;
    public string Scene { get; } = row.skillScene;
    public string BundleName { get; } = row.bundleName;
    public string? SkillSound { get; } = DStringUtil.InvalidStringFilter(row.skillSound);

    /// <summary>The set that <see cref="SkillEffect"/> names; an empty one when there is none.</summary>
    public DSkillEffectDescriptor SkillEffectDescriptor { get; private set; } = null!;

    /// <summary>One of its two texts in the player's language. Its placeholders refer to the values by index.</summary>
    public string GetDescription(string descKey)
    {
        string text = StringDescriptor.GetString(descKey);
        foreach (var (place, value) in Values.Index()) text = text.Replace($"{{{place}}}", $"{value}");
        return text;
    }

    public sealed class Manager : DescriptorManager<int, DSkillDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) => Fill(((GameSkillInfo)message).skillDict, (id, row) => new(id, row));

        public override void Link(DGameData gameData)
        {
            LinkRows(gameData);
            var effects = gameData.SkillEffectDescriptorManager.Values().ToLookup(effect => effect.Name, StringComparer.OrdinalIgnoreCase);
            foreach (var row in Values())
                row.SkillEffectDescriptor = effects[row.SkillEffect].SingleOrDefault() ?? DSkillEffectDescriptor.None;
        }
    }

    // Agreed names that nothing uses at present.
    public DSkillDescriptor(int id, SkillData.Skill row) : this(id, new GameSkill
    {
        skillType = row.SkillType,
        rangeInfo = row.RangeInfo,
        bundleName = row.BundleName,
        keepSkill = new GameSkillKeepSkill { type = row.KeepSkill.Type, value = row.KeepSkill.Value },
        targetInfo = new GameSkillTargetInfo
        {
            type = row.TargetInfo.Type,
            blockType = row.TargetInfo.BlockType,
            blockColorSelectionId = row.TargetInfo.BlockColorSelectionId,
            count = row.TargetInfo.Count
        },
        orderDelayTime = row.OrderDelayTime,
        skillEffect = row.SkillEffect,
        includeCP = row.IncludeCP ? "TRUE" : "FALSE",
        skillValues = row.SkillValues,
        skillDescKey = row.SkillDescKey,
        skillDescKey2 = row.SkillDescKey_2,
        skillScene = row.SkillScene,
        skillSound = row.SkillSound
    })
    { }
}

/// <param name="Type">"INSTANT", "TIME" or "MOVE".</param>
/// <param name="Value">How long it stays in force, in seconds or turns.</param>
public readonly record struct DSkillKeepInfo(string Type, float Value);

public sealed class DSkillTargetInfo(GameSkillTargetInfo row)
{
    private readonly DSkillTargetChaser _targetChaser =
        DObjectUtil.CreateInstance<DSkillTargetChaser>(DStringUtil.ToTitleCase(row.type))
            ?? throw new InvalidDataException($"Skills can't find their targets by '{row.type}'.");

    public Enum_SkillTargetBlock BlockType { get; } = DStringUtil.TryParseEnum(row.blockType, Enum_SkillTargetBlock.NONE);
    public int BlockColorSelectionId { get; } = row.blockColorSelectionId;
    public int Count { get; } = row.count;

    /// <summary>Returns a new instance each time.</summary>
    public DSkillTargetChaser TargetChaser => _targetChaser.Clone();
}
