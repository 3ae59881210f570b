using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Bench;

/// <summary>Statistics collected while a stage is played.</summary>
sealed class PlayedStage
{
    private readonly DInGameController _stage;
    private readonly List<int> _empty = [];
    private double _last;
    private bool _isOver;

    public double Score, Coins, LongestCombo, Seconds, Gained, DeadTime, Combos, Fevers, BigBites, Bubbles, Rainbows, Casts, LastBonus;
    /// <summary>What the player owns after the stage.</summary>
    public double Level, ToyLevel, Purse, Stones;
    public double Empty => _empty.DefaultIfEmpty().Average();

    /// <summary>Create it when the stage starts to accept input.</summary>
    public PlayedStage(DInGameController stage)
    {
        _stage = stage;
        _last = Clock.Time;
        stage.MessageBroker.Receive<IInGameFigure>().Subscribe(Note);
        Observable.EveryUpdate().TakeWhile(_ => !_isOver).Subscribe(_ => Look());
    }

    private void Note(IInGameFigure figure)
    {
        if (_isOver) return;
        switch (figure)
        {
            case DInGameFigure_FeverInfo: Fevers++; break;
            case DInGameFigure_SkillInfo_NormalMode or DInGameFigure_SkillInfo_FeverMode: Casts++; break;
            case DInGameFigure_BigMatch: BigBites++; break;
            case DInGameFigure_RainbowBlockDustyMergeInfo rainbow: Rainbows += rainbow.Count; break;
            case DInGameFigure_DustyMergeInfoAtOnce or DInGameFigure_Block_Use:
                Combos++;
                Bubbles += figure is DInGameFigure_Block_Use ? 1 : 0;
                Happen();
                break;
            case DInGameFigure_NormalMergeInfoAtOnce: Happen(); break;
        }
    }

    private void Happen()
    {
        DeadTime = Math.Max(DeadTime, Clock.Time - _last);
        _last = Clock.Time;
    }

    private void Look()
    {
        _empty.Add(_stage.BoardManager.BoardFields.Count(field => field.IsEmpty()));
        if (!_stage.FactorManager.ConditionSystem.TimeUp) return;
        _isOver = true;
        Happen();
        Seconds = _stage.FactorManager.GetElapsedConditionValue();
    }

    public void End()
    {
        Score = _stage.FactorManager.GetCurrScore();
        LastBonus = _stage.FactorManager.GetLastBonusScore().CurrentValue;
        Gained = Seconds - _stage.FactorManager.GetInitialConditionValue();
        Coins = _stage.GameManager.Coin.Value;
        LongestCombo = _stage.FactorManager.GetMaxCombo().CurrentValue;
    }
}
