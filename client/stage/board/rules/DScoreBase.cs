/*
 * Shares the toy machine formula, the fever multiplier and the visibility check among the kinds of
 * points. Subclasses combine them in Calculate, whose result goes on to Apply and InvokeUI.
 */
namespace Vorna;

/// <summary>The formulas that several kinds of points share.</summary>
public abstract class DScoreBase(DBoardManager boardManager) : IScore
{
    protected DBoardManager _boardManager = boardManager;

    public abstract int Calculate(DScoreSystem scoreSystem);
    public abstract void Apply(DScoreSystem scoreSystem, int value);
    public abstract void InvokeUI(int value);

    protected int BlockScore(Enum_BlockColor color) => _boardManager.GameManager.GetCharacterInfo(color)?.BlockScore ?? 0;

    protected int ToyMachineScore(Enum_BlockColor color, List<DBlockProperty>? absorbed)
    {
        if (absorbed is not { Count: > 0 }) return 0;
        // With the default factors, a block score of 100 and absorbed steps 1 and 2, this is (100
        // * 4 * 1.5) squared, or 360000; the result is then 360100 / 100 = 3601.
        float fed = MathF.Pow(BlockScore(color) * (absorbed.Sum(block => block.Step) + 1) * DInGameFactor.DUSTY_MERGING_SCORE_FACTOR_A,
            DInGameFactor.DUSTY_MERGING_SCORE_FACTOR_B);
        return Floor((fed + DInGameFactor.DUSTY_MERGING_SCORE_FACTOR_C) / DInGameFactor.DUSTY_MERGING_SCORE_FACTOR_D);
    }

    /// <summary>
    /// Multiplies as long, so a large product is capped instead of wrapping around.
    /// </summary>
    protected int InFever(int value) =>
        _boardManager.FactorManager.IsFever() ? (int)Math.Min((long)value * (DInGameFactor.FEVER_SCORE_RATE / 100), int.MaxValue) : value;

    /// <summary>Clamps to int.MaxValue.</summary>
    protected static int Floor(float value) => value >= int.MaxValue ? int.MaxValue : (int)MathF.Floor(value);

    protected static bool IsThere(DBlockActor block) => block is { IsDestroyed: false, GameObject.ActiveInHierarchy: true };
}
