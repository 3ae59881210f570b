using R3;
using VORNA.Network;
using VornaFigure;

namespace Vorna;

/// <summary>A character as it takes part in a stage. Its colour is that of its blocks.</summary>
public class DInGameCharacterInfo : ICaster
{
    public const int DEFAULT_SKILL_ID = 1010140600;

    /// <summary>The player owns it.</summary>
    public bool IsOwned { get; init; }
    public DBlockColorDescriptor? ColorDescriptor { get; init; }
    public int SlotId { get; init; }
    public DCharacterDescriptor? CharacterDescriptor { get; init; }
    /// <summary>What one of its blocks is worth.</summary>
    public int BlockScore { get; init; } = DInGameFactor.NO_CHARACTER_DEFAULT_BLOCK_SCORE;
    /// <summary>It is the one that the player plays with.</summary>
    public bool IsEquipped { get; init; }
    public int Id { get; init; }
    public int Level { get; init; }
    public DSkillDescriptor? SkillDescriptor { get; init; }
    /// <summary>The skill points that fill its gauge.</summary>
    public int MaxSp { get; init; }
    public ReactiveProperty<int> ReactiveSkillGauge { get; } = new(0);
    public DCharacterSlot? Slot { get; set; }
    /// <summary>Only the player's own character casts.</summary>
    public DSkill? Skill { get; private set; }

    public DInGameCharacterInfo() { }

    public DInGameCharacterInfo(AppearCharacterInGame character, bool isEquipped)
    {
        IsOwned = character.isOwned;
        ColorDescriptor = GameData.BlockDescriptorManager.GetBlockColor(character.colorId);
        SlotId = character.slot;
        CharacterDescriptor = GameData.CharacterDescriptorManager.Get(character.characterId, ColorDescriptor);
        BlockScore = character.blockScore;
        var record = User.GetCharacter(character.characterId) ?? User.GetUknownedCharacter(character.characterId);
        (Id, Level, MaxSp) = (character.characterId, record.curLevel, record.skill.maxSp);
        SkillDescriptor = GameData.SkillDescriptorManager.Find(record.skill.id);
        IsEquipped = isEquipped;
    }

    /// <summary>For a stage without a server.</summary>
    public DInGameCharacterInfo(Enum_BlockColor color, int characterId, int slotId, bool isEquipped)
    {
        ColorDescriptor = GameData.BlockDescriptorManager.GetBlockColor(color);
        SlotId = slotId;
        CharacterDescriptor = GameData.CharacterDescriptorManager.Get(characterId);
        SkillDescriptor = GameData.SkillDescriptorManager.Find(DEFAULT_SKILL_ID) ?? CharacterDescriptor.SkillList[0].SkillDescriptor;
        MaxSp = CharacterDescriptor.SkillList[0].MaxSp;
        (IsEquipped, Id) = (isEquipped, characterId);
    }

    public void CreateSkill(DInGameController inGameController)
    {
        if (SkillDescriptor is { } row) Skill = DSkillProcessor.CreateSkillByType(row.SkillType);
    }

    /// <summary>Creates a new skill object for each cast, because the previous one may still be queued, playing or in effect.</summary>
    public void InitSkill(DInGameController inGameController)
    {
        CreateSkill(inGameController);
        Skill?.Initialize(inGameController, SkillDescriptor!, this);
    }

    public DNormalFieldActor? GetPivot() => null;
    public void PublishInGameLog(DInGameController inGameController, int skillId) =>
        inGameController.PublishInGameFigure(new DInGameFigure_SkillInfo_Character(skillId));
}
