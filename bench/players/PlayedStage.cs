using R3;
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Bench;

/// <summary>What has happened in a stage, as seen over the player's shoulder.</summary>
sealed class PlayedStage
{
    readonly DInGameController stage;
    readonly List<int> empty = [];
    double last;
    bool isOver;

    public double Score, Coins, LongestCombo, Seconds, Gained, DeadTime, Combos, Fevers, BigBites, Bubbles, Rainbows;
    /// <summary>What the player owns when it is over.</summary>
    public double Level, ToyLevel, Purse, Stones;
    public double Empty => empty.DefaultIfEmpty().Average();

    /// <summary>From the moment when the player's turn begins.</summary>
    public PlayedStage(DInGameController stage)
    {
        this.stage = stage;
        last = Clock.Time;
        stage.MessageBroker.Receive<IInGameFigure>().Subscribe(Note);
        Observable.EveryUpdate().TakeWhile(_ => !isOver).Subscribe(_ => Look());
    }

    void Note(IInGameFigure figure)
    {
        if (isOver) return;
        switch (figure)
        {
            case DInGameFigure_FeverInfo: Fevers++; break;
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

    void Happen()
    {
        DeadTime = Math.Max(DeadTime, Clock.Time - last);
        last = Clock.Time;
    }

    void Look()
    {
        empty.Add(stage.BoardManager.BoardFields.Count(field => field.IsEmpty()));
        if (!stage.FactorManager.ConditionSystem.TimeUp) return;
        isOver = true;
        Happen();
        Seconds = stage.FactorManager.GetElapsedConditionValue();
    }

    public void End()
    {
        Score = stage.FactorManager.GetCurrScore();
        Gained = Seconds - stage.FactorManager.GetInitialConditionValue();
        Coins = stage.GameManager.Coin.Value;
        LongestCombo = stage.FactorManager.GetMaxCombo().CurrentValue;
    }
}
