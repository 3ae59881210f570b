using R3;
using VornaFigure;

namespace Vorna;

/// <summary>Removed blocks fill the fever gauge. Once it is full, fever starts at the next idle moment and multiplies the score.</summary>
public sealed class DFeverSystem : IInGameTimer
{
    public enum eFeverState { None, FeverGagueComplete, Fever }

    public const string Music = "BGM_Ingame_fever_1";

    private readonly DInGameController _inGameControl;

    public bool IsPause { get; private set; }
    public ReactiveProperty<eFeverState> FeverState { get; } = new(eFeverState.None);
    public ReactiveProperty<int> Gauge { get; } = new(0);
    /// <summary>The blocks to notify when the fever ends.</summary>
    public List<DBlockActor> AffectedBlocks { get; } = [];

    public DFeverSystem(DInGameController controller)
    {
        _inGameControl = controller;
        controller.AddTimer(this);
    }

    public void IncreaseFeverGauge(int amount)
    {
        if (amount <= 0 || FeverState.Value != eFeverState.None) return;
        Gauge.Value += amount;
        CheckFeverGauge();
    }

    private void CheckFeverGauge()
    {
        if (Gauge.Value >= InGameData.FeverMaxAmount) FillFeverGauge();
    }

    public void FillFeverGauge()
    {
        Gauge.Value = InGameData.FeverMaxAmount;
        FeverState.Value = eFeverState.FeverGagueComplete;
    }

    /// <summary>Starts the fever if the gauge is full and time is left, and returns whether it did.</summary>
    public bool CheckFeverState()
    {
        if (FeverState.Value != eFeverState.FeverGagueComplete || _inGameControl.FactorManager.ConditionSystem.TimeUp)
            return false;
        PlayFeverTime();
        return true;
    }

    public void PlayFeverTime()
    {
        FeverState.Value = eFeverState.Fever;
        _inGameControl.InGameUI?.PlayFeverTime();
        _inGameControl.FactorManager.ConditionSystem.Increase(InGameData.FeverTimeConditionAmount);
        _inGameControl.PublishInGameFigure(new DInGameFigure_FeverInfo());
        DSoundPlayer.PauseBGM(0);
        DSoundPlayer.PlaySound(Music);
    }

    /// <summary>Called by the gauge over the board, which counts the fever's seconds.</summary>
    public void FinishFeverTime()
    {
        Reset();
        foreach (var block in AffectedBlocks.ToArray()) block.FinishFever();
        DSoundPlayer.RePlayBGM(0);
        DSoundPlayer.StopSound(Music);
    }

    public static void StopMusic()
    {
        if (DSoundPlayer.IsPlaySound(Music)) DSoundPlayer.StopSound(Music);
    }

    public bool IsFever() => FeverState.Value == eFeverState.Fever && !_inGameControl.IsCurrState<DInGameState_LastBonus>();

    public void AddAffectedBlock(DBlockActor block) => AffectedBlocks.Add(block);
    public void RemoveAffectedBlock(DBlockActor block) => AffectedBlocks.Remove(block);

    public void Reset()
    {
        FeverState.Value = eFeverState.None;
        Gauge.Value = 0;
    }

    public void Pause() => IsPause = true;
    public void Resume() => IsPause = false;
}
