/*
 * Gathers one stage's figures in two ways: Count reacts to the messages that the stage publishes,
 * and OnFrame samples the board on each update. Both stop once OnFrame finds that the time is up,
 * so what happens afterwards is not counted. End then reads the totals that the stage itself
 * keeps. The fields for the player's belongings are filled in by whoever plays the stage.
 */
using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Bench;

/// <summary>Statistics collected while a stage is played.</summary>
sealed class PlayedStage
{
    private readonly DInGameController _stage;
    private readonly List<int> _emptyFields = [];
    private double _lastActivity;
    private bool _isOver;

    public double Score, Coins, LongestCombo, Seconds, Gained, DeadTime, Combos, Fevers, BigBites, Bubbles, Rainbows, Casts, LastBonus;
    /// <summary>What the player owns after the stage.</summary>
    public double Level, ToyLevel, Purse, Stones;
    /// <summary>
    /// An average over the sampled frames, or 0 if there were none.
    /// </summary>
    public double EmptyFields => _emptyFields.DefaultIfEmpty().Average();

    /// <summary>Create it when the stage starts to accept input.</summary>
    public PlayedStage(DInGameController stage)
    {
        _stage = stage;
        _lastActivity = Clock.Time;
        stage.MessageBroker.Receive<IInGameFigure>().Subscribe(Count);
        Observable.EveryUpdate().TakeWhile(_ => !_isOver).Subscribe(_ => OnFrame());
    }

    private void Count(IInGameFigure figure)
    {
        // Keeps messages that arrive after the time is up out of the counts.
        if (_isOver) return;
        switch (figure)
        {
            case DInGameFigure_FeverInfo: Fevers++; break;
            case DInGameFigure_SkillInfo_NormalMode or DInGameFigure_SkillInfo_FeverMode: Casts++; break;
            case DInGameFigure_BigMatch: BigBites++; break;
            case DInGameFigure_RainbowBlockDustyMergeInfo rainbow: Rainbows += rainbow.Count; break;
            // Both kinds extend the combo, but only a used block counts as a bubble as well.
            case DInGameFigure_DustyMergeInfoAtOnce or DInGameFigure_Block_Use:
                Combos++;
                Bubbles += figure is DInGameFigure_Block_Use ? 1 : 0;
                NoteActivity();
                break;
            case DInGameFigure_NormalMergeInfoAtOnce: NoteActivity(); break;
        }
    }

    private void NoteActivity()
    {
        // Keeps the longest gap between two activities: with activity at 10, 12 and 17 it is 5.
        DeadTime = Math.Max(DeadTime, Clock.Time - _lastActivity);
        _lastActivity = Clock.Time;
    }

    private void OnFrame()
    {
        _emptyFields.Add(_stage.BoardManager.BoardFields.Count(field => field.IsEmpty()));
        if (!_stage.FactorManager.ConditionSystem.TimeUp) return;
        _isOver = true;
        // Closes the last gap, so idling until the end counts as dead time too.
        NoteActivity();
        Seconds = _stage.FactorManager.GetElapsedConditionValue();
    }

    public void End()
    {
        Score = _stage.FactorManager.GetCurrScore();
        LastBonus = _stage.FactorManager.GetLastBonusScore().CurrentValue;
        // Needs Seconds, which OnFrame sets when the time runs out, so End has to come after that.
        Gained = Seconds - _stage.FactorManager.GetInitialConditionValue();
        Coins = _stage.GameManager.Coin.Value;
        LongestCombo = _stage.FactorManager.GetMaxCombo().CurrentValue;
    }
}
