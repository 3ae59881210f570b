/*
 * Gives the score formulas static access to numbers held by a component. The static properties
 * read the current instance, which starts out with the default values and is replaced by each
 * component that gets created.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The numbers in the formulas for points and coins, tuned in the scene.</summary>
public sealed class DInGameFactor : Component
{
    public const int NO_CHARACTER_DEFAULT_BLOCK_SCORE = 100;

    /// <summary>
    /// Each merged step above two adds this many percent to a normal merge.
    /// </summary>
    public float NormalMergingScoreFactor = 2;
    /// <summary>
    /// In the toy machine formula A multiplies, B is the exponent, C is added and D divides.
    /// </summary>
    public float DustyMergingScoreFactor_A = 1.5f, DustyMergingScoreFactor_B = 2, DustyMergingScoreFactor_C = 100,
        DustyMergingScoreFactor_D = 100;
    /// <summary>In percent; rounded down to whole hundreds.</summary>
    public int FeverScoreRate = 200;
    public float CoinFactor_A = 0.65f, CoinFactor_N = 1.95f, CoinFactor_Q = 1;

    /// <summary>
    /// Never null, so the factors can be read before a component exists.
    /// </summary>
    private static DInGameFactor _current = new();

    public static float NORMAL_MERGING_SCORE_FACTOR => _current.NormalMergingScoreFactor;
    public static float DUSTY_MERGING_SCORE_FACTOR_A => _current.DustyMergingScoreFactor_A;
    public static float DUSTY_MERGING_SCORE_FACTOR_B => _current.DustyMergingScoreFactor_B;
    public static float DUSTY_MERGING_SCORE_FACTOR_C => _current.DustyMergingScoreFactor_C;
    public static float DUSTY_MERGING_SCORE_FACTOR_D => _current.DustyMergingScoreFactor_D;
    public static int FEVER_SCORE_RATE => _current.FeverScoreRate;
    public static float COIN_FACTOR_A => _current.CoinFactor_A;
    public static float COIN_FACTOR_N => _current.CoinFactor_N;
    public static float COIN_FACTOR_Q => _current.CoinFactor_Q;

    protected override void OnCreated() => _current = this;
}
