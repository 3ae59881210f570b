/*
 * Owns the rule systems of a stage and forwards calls to them. Init creates them and Dispose drops
 * them; outside that span the references are null, and the forwarding methods do nothing or return
 * a default. OnFrame drives only the combo clock, since the countdown has its own frame
 * subscription.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The facade of the stage's rules: score, combos, time and fever. Before and after a stage its methods do nothing.</summary>
public sealed class DFactorManager : Component, IInGameComponent
{
    private DScoreSystem? _scoreSystem;

    /// <summary>
    /// Null before Init and after Dispose despite the non-nullable type, as are the two systems
    /// below. Code that reads them directly must run during a stage.
    /// </summary>
    public DConditionSystem ConditionSystem { get; private set; } = null!;
    public DFeverSystem FeverSystem { get; private set; } = null!;
    public DComboSystem ComboSystem { get; private set; } = null!;

    public void Init(DInGameController controller)
    {
        // The combo, condition and fever systems add themselves to the controller's timers when
        // constructed, so a second Init would register a second set.
        _scoreSystem = new DScoreSystem(controller);
        ComboSystem = new DComboSystem(controller);
        ConditionSystem = new DConditionSystem(controller);
        FeverSystem = new DFeverSystem(controller);
    }

    public void Link(DInGameController controller) { }

    public void Dispose()
    {
        // Disposed before its reference is dropped, because its countdown subscription would
        // otherwise go on running.
        ConditionSystem?.Dispose();
        (_scoreSystem, ComboSystem, ConditionSystem, FeverSystem) = (null, null!, null!, null!);
    }

    protected override void OnFrame() => ComboSystem?.Update();

    public void Score(IScore score) => _scoreSystem?.Process(score);
    public void IncreaseScore(DScoreSystem.Enum_Score type, int score) => _scoreSystem?.IncreaseScoreByType(type, score);
    /// <summary>
    /// Changes the total alone, whereas IncreaseScore also raises the categories chained to the
    /// given one.
    /// </summary>
    public void AddToTotalScore(int score) => _scoreSystem?.AddToTotal(score);
    public int GetCurrScore() => _scoreSystem?.TotalScore ?? 0;
    /// <summary>
    /// Outside a stage each call returns a new property holding 0 that no score will ever update.
    /// Subscribers must fetch it again after Init; the same goes for the similar getters below.
    /// </summary>
    public ReactiveProperty<int> ReactiveTotalScore => _scoreSystem?.ReactiveTotalScore ?? new(0);
    public ReactiveProperty<int> GetMatchScore() => _scoreSystem?.ReactiveMatchScore ?? new(0);
    public ReactiveProperty<int> GetComboBonus() => _scoreSystem?.ComboBonus ?? new(0);
    public ReactiveProperty<int> GetLastBonusScore() => _scoreSystem?.ReactiveLastBonus ?? new(0);

    /// <summary>Adds one to the combo; returns false outside a stage.</summary>
    public bool Combo()
    {
        ComboSystem?.SetCombo();
        return ComboSystem != null;
    }

    public ReactiveProperty<int> GetCurrCombo() => ComboSystem?.Combo ?? new(0);
    public ReactiveProperty<int> GetMaxCombo() => ComboSystem?.MaxCombo ?? new(0);
    public bool IsDropComboReward() => ComboSystem?.IsDropComboReward() ?? false;
    public int? UseComboRewardId() => ComboSystem?.UseComboRewardId();

    public float GetInitialConditionValue() => ConditionSystem?.InitialValue ?? 0;
    public float GetElapsedConditionValue() => ConditionSystem?.ElapsedValue ?? 0;
    public void ResetElapsedConditionValue() => ConditionSystem?.ResetElapsedValue();
    public void ResetConditionSystem() => ConditionSystem?.Reset();
    /// <summary>
    /// Returns null outside a stage, unlike the score and combo properties.
    /// </summary>
    public ReactiveProperty<float>? GetConditionValue() => ConditionSystem?.Value;
    public void IncreaseCondition(int seconds) => ConditionSystem?.Increase(seconds);
    public void DecreaseCondition(int seconds) => ConditionSystem?.Decrease(seconds);

    public void IncreaseFeverGauge(int amount) => FeverSystem?.IncreaseFeverGauge(amount);
    /// <summary>
    /// Also false during the last bonus, even if the fever has not finished.
    /// </summary>
    public bool IsFever() => FeverSystem?.IsFever() ?? false;
}

/// <summary>A part of the rules that runs in every frame.</summary>
public interface IInGameSystem
{
    void Update();
}
