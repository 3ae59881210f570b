/*
 * Keeps the stage's cast and the colour of the current toy machine. Init builds the cast from the
 * shared stage data; after that, PickNextDustySlot draws who comes next from a rotation queue, and
 * SpawnNextDusty has the board's factory make the block and records its colour.
 * SetOrderCharacterInfos sorts the cast into a separate list. Each character needs a
 * ColorDescriptor, as the lookups read it without a check.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The characters of a stage, whose turn it is at the toy machine, and the coins.</summary>
public sealed class DGameManager : Component, IInGameComponent
{
    public static float DANGER_TIME = 5;

    private DInGameController _inGameController = null!;

    public List<DInGameCharacterInfo> CharacterInfos { get; private set; } = [];
    /// <summary>The characters as the board lines up their blocks.</summary>
    public List<DInGameCharacterInfo>? OrderCharacterInfos { get; private set; }
    public ReactiveProperty<int> Coin { get; } = new(0);
    public Enum_BlockColor CurrentDustyColor { get; private set; } = Enum_BlockColor.None;
    /// <summary>The hint was shown when the last toy machine went.</summary>
    public bool IsPlayGuideBeforeDeadDusty { get; set; }
    /// <summary>Where the last toy machine stood.</summary>
    public List<DNormalFieldActor> PrevToyMachineFields { get; set; } = [];

    private static DInGameData InGameData => DDataManager.Instance.InGameData;

    public void Init(DInGameController controller)
    {
        _inGameController = controller;
        // A copy, so that inserting the equipped character below leaves NPCInfoList as it was.
        CharacterInfos = [.. InGameData.NPCInfoList];
        if (InGameData.EquippedCharacterInfo is { } equipped)
        {
            CharacterInfos.Insert(0, equipped);
            CurrentDustyColor = equipped.ColorDescriptor!.ColorName;
        }
    }

    public void Link(DInGameController controller) { }
    public void Dispose() { }

    public void ThrowSkillGauge(int skillPoint, Vector3 startPos) { }
    public void ReturnSkillGauge(DThrowSkillGauge gauge) { }

    public Enum_BlockColor GetRandomColor() => DCollectionUtil.GetRandomElement(CharacterInfos).ColorDescriptor!.ColorName;

    /// <summary>
    /// Null when nobody in the stage has that colour; if two share it, the one nearer the front
    /// wins, which favours the equipped character.
    /// </summary>
    public DInGameCharacterInfo? GetCharacterInfo(Enum_BlockColor color)
    {
        foreach (var info in CharacterInfos)
            if (info.ColorDescriptor!.ColorName == color) return info;
        return null;
    }

    public DInGameCharacterInfo PickNextDustySlot()
    {
        // Refilled only once it has run dry, so one round is used up before the next shuffle.
        if (InGameData.DustyRotationQueue.Count == 0) InGameData.ShuffleAndFillRotationQueue(CharacterInfos, CurrentDustyColor);
        return InGameData.DustyRotationQueue.Dequeue();
    }

    public DDustyBlockActor? SpawnNextDusty(Enum_BlockColor color, Func<DBoardManager, DBlockProperty, List<DNormalFieldActor>> fieldSelector)
    {
        var dusty = _inGameController.BoardManager.BlockFactory.CreateDustyBlock(color, fieldSelector);
        CurrentDustyColor = color;
        return dusty;
    }

    public void SetOrderCharacterInfos()
    {
        var color = _inGameController.BoardManager.GetCurrentDustyBlockColor();
        // False sorts before true, hence the descending order on the two tests. An NPC of the
        // current colour at level 1 stands before an equipped character of another colour, who
        // stands before a level 9 NPC of a third.
        OrderCharacterInfos = [.. CharacterInfos.OrderByDescending(info => info.ColorDescriptor!.ColorName == color).ThenByDescending(info => info.IsEquipped)
            .ThenByDescending(info => info.Level).ThenByDescending(info => info.BlockScore)];
    }
}
