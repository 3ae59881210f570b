using R3;

namespace Vorna;

/// <summary>
/// Tracks a stage's score by category. Points in one category are also added to others: normally to the total, and from the start of
/// the last bonus on to the last bonus first.
/// </summary>
public sealed class DScoreSystem(DInGameController controller)
{
    public enum Enum_Score { Match, ComboBonus, LastBonus, Total, Max }

    private static readonly Enum_Score[][] NormalChain = [[Enum_Score.Total], [Enum_Score.Total], [], []];
    private static readonly Enum_Score[][] LastBonusChain = [[Enum_Score.LastBonus], [Enum_Score.LastBonus], [Enum_Score.Total], []];

    private readonly ReactiveProperty<int>[] _scoreReActProps = [new(0), new(0), new(0), new(0)];
    private Enum_Score[][] _scoreChain = NormalChain;

    public DInGameController InGameController { get; } = controller;

    public int TotalScore => ReactiveTotalScore.Value;
    public int LastBonus => ReactiveLastBonus.Value;
    public ReactiveProperty<int> ReactiveTotalScore => GetScoreReActProps(Enum_Score.Total);
    public ReactiveProperty<int> ReactiveMatchScore => GetScoreReActProps(Enum_Score.Match);
    public ReactiveProperty<int> ComboBonus => GetScoreReActProps(Enum_Score.ComboBonus);
    public ReactiveProperty<int> ReactiveLastBonus => GetScoreReActProps(Enum_Score.LastBonus);
    public ReactiveProperty<int> GetScoreReActProps(Enum_Score kind) => _scoreReActProps[(int)kind];

    public void Process(IScore item)
    {
        if (InGameController.IsCurrState<DInGameState_LastBonus>()) _scoreChain = LastBonusChain;
        int value = item.Calculate(this);
        item.Apply(this, value);
        item.InvokeUI(value);
    }

    public void IncreaseScoreByType(Enum_Score kind, int value)
    {
        Add(GetScoreReActProps(kind), value);
        foreach (var next in _scoreChain[(int)kind]) IncreaseScoreByType(next, value);
    }

    public void AddToTotal(int value) => Add(ReactiveTotalScore, value);

    // Clamped, because a very good player's score can overflow an int.
    private static void Add(ReactiveProperty<int> score, int value) =>
        score.Value = (int)Math.Clamp((long)score.Value + value, int.MinValue, int.MaxValue);

    // Agreed names that nothing uses at present.
    public void Reset()
    {
        foreach (var score in _scoreReActProps) score.Value = 0;
    }
}

/// <summary>Points that have just been earned.</summary>
public interface IScore
{
    int Calculate(DScoreSystem scoreSystem);
    void Apply(DScoreSystem scoreSystem, int value);
    void InvokeUI(int value);
}
