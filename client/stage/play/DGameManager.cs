using System.Numerics;
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VornaFigure;

namespace Vorna;

/// <summary>Manages a stage's characters and their turns at the toy machine, its coins, and its start and end.</summary>
public sealed class DGameManager : Component, IInGameComponent
{
    /// <summary>The last seconds, in which the clock warns.</summary>
    public static float DANGER_TIME = 5;

    private DObjectPool<DThrowSkillGauge> _throwSkillGaugePool = null!;
    private DInGameController _inGameController = null!;

    /// <summary>The player's own first, then the others by slot.</summary>
    public List<DInGameCharacterInfo> CharacterInfos { get; private set; } = [];
    /// <summary>The characters in the order in which the board lines up their blocks; null before the first toy machine.</summary>
    public List<DInGameCharacterInfo>? OrderCharacterInfos { get; private set; }
    public ReactiveProperty<int> Coin { get; } = new(0);

    // These callbacks are set by the stage's configuration.
    public Action? StartDirector { get; set; }
    public Action? GameOver { get; set; }

    /// <summary>A hint was showing when the last toy machine was removed.</summary>
    public bool IsPlayGuideBeforeDeadDusty { get; set; }
    /// <summary>Seconds that were bought and not yet added.</summary>
    public int ContinueAddtionTime { get; set; }
    public Enum_BlockColor CurrentDustyColor { get; set; } = Enum_BlockColor.None;
    /// <summary>Where the last toy machine stood.</summary>
    public List<DNormalFieldActor> PrevToyMachineFields { get; set; } = [];

    public Queue<DInGameCharacterInfo> DustyRotationQueue => InGameData.DustyRotationQueue;
    public DFactorManager FactorManager => _inGameController.FactorManager;

    public void Init(DInGameController controller)
    {
        _inGameController = controller;
        var equipped = InGameData.EquippedCharacterInfo;
        CharacterInfos = equipped == null ? [.. InGameData.NPCInfoList] : [equipped, .. InGameData.NPCInfoList];
        CurrentDustyColor = GetEquippedCharacterColor();
        // left over from another stage
        if (DustyRotationQueue.Any(character => !CharacterInfos.Contains(character))) DustyRotationQueue.Clear();
        _throwSkillGaugePool = new(AssetManager.ThrowSkillGauge!, null);

        int previous = 0;
        Coin.Subscribe(coin =>
        {
            controller.PublishInGameFigure(new DInGameFigure_IncreaseCoin(coin - previous));
            previous = coin;
        });
        controller.PublishInGameFigure(new DInGameFigure_CharacterInfo(equipped ?? new(), [.. InGameData.NPCInfoList]));
        controller.PublishInGameFigure(new DInGameFigure_BoosterBuffInfo(InGameData.BuffList.ConvertAll(buff => buff.buffId)));
    }

    public void Link(DInGameController controller)
    {
        foreach (var character in CharacterInfos)
            if (character.IsEquipped) character.CreateSkill(controller);
    }

    public void Dispose() { }

    public void StartGame()
    {
        InGameData.IsDetermineContinue = false;
        InGameData.IsAlreadyContinue = false;
        StartDirector?.Invoke();
    }

    /// <summary>Sends skill points flying to the skill button.</summary>
    public void ThrowSkillGauge(int skillPoint, Vector3 startPos)
    {
        if (_inGameController.InGameUI?.SkillButton is { } button)
            _throwSkillGaugePool.Rent().Initialze(this, button, skillPoint, startPos);
    }

    public void ReturnSkillGauge(DThrowSkillGauge gauge) => _throwSkillGaugePool.Return(gauge);

    public List<Enum_BlockColor> GetAppearColors() => CharacterInfos.ConvertAll(character => character.ColorDescriptor!.ColorName);
    public Enum_BlockColor GetRandomColor() => DCollectionUtil.GetRandomElement(CharacterInfos).ColorDescriptor!.ColorName;

    public Enum_BlockColor GetEquippedCharacterColor() =>
        CharacterInfos.Find(character => character.IsEquipped)?.ColorDescriptor?.ColorName ?? Enum_BlockColor.None;

    /// <summary>The first of that colour, or null.</summary>
    public DInGameCharacterInfo? GetCharacterInfo(Enum_BlockColor color)
    {
        foreach (var character in CharacterInfos)
            if (character.ColorDescriptor!.ColorName == color) return character;
        return null;
    }

    public DCharacterSlot? GetCharacterSlot(Enum_BlockColor color) => GetCharacterInfo(color)?.Slot;

    /// <summary>The character of the next toy machine. Each gets one turn per round, and never two in a row.</summary>
    public DInGameCharacterInfo GetNextDustySlot()
    {
        if (DustyRotationQueue.Count == 0 && InGameData.ShuffleAndFillRotationQueue(CharacterInfos, CurrentDustyColor).Count == 0)
            DustyRotationQueue.Enqueue(CharacterInfos[0]);   // a single character keeps its turn
        return DustyRotationQueue.Peek();
    }

    public DInGameCharacterInfo PickNextDustySlot()
    {
        GetNextDustySlot();
        return DustyRotationQueue.Dequeue();
    }

    /// <summary>The colour changes even if there is no room for the toy machine.</summary>
    public DDustyBlockActor? SpawnNextDusty(Enum_BlockColor color,
        Func<DBoardManager, DBlockProperty, List<DNormalFieldActor>> fieldSelector)
    {
        var toyMachine = _inGameController.BoardManager.BlockFactory.CreateDustyBlock(color, fieldSelector);
        ChangeDustyBlockColorCharacter(color);
        return toyMachine;
    }

    public void ChangeDustyBlockColorCharacter(Enum_BlockColor color)
    {
        CurrentDustyColor = color;
        if (GetCharacterSlot(color) is { } slot) _inGameController.InGameUI?.ConveyerBelt?.PutOnDustySlot(slot);
        _inGameController.MessageBroker.Publish(new ChangeDustyColor(color));
    }

    /// <summary>
    /// Orders the characters: the toy machine's colour, then the equipped one, then owned ones, highest level and score first.
    /// </summary>
    public void SetOrderCharacterInfos()
    {
        var color = _inGameController.BoardManager.GetCurrentDustyBlockColor();
        OrderCharacterInfos = [.. CharacterInfos.OrderByDescending(character => character.ColorDescriptor!.ColorName == color)
            .ThenByDescending(character => character.IsEquipped)
            .ThenByDescending(character => character.IsOwned)
            .ThenByDescending(character => character.Level)
            .ThenByDescending(character => character.BlockScore)];
    }

    public VORNA_ST_StageScore GetCurrentStageScore() => new()
    {
        totalScore = FactorManager.ReactiveTotalScore.CurrentValue,
        matchScore = FactorManager.GetMatchScore().CurrentValue,
        maxCombo = FactorManager.GetMaxCombo().CurrentValue,
        comboBonus = FactorManager.GetComboBonus().CurrentValue,
        lastBonus = FactorManager.GetLastBonusScore().CurrentValue
    };

    // Agreed names that nothing uses at present.
    public DCharacterSlot? CurrentDustySlot => GetCharacterSlot(CurrentDustyColor);

    /// <summary>The experience that the score is worth.</summary>
    public int GainExp() => (int)MathF.Ceiling(FactorManager.ReactiveTotalScore.CurrentValue * 0.01f);
}
