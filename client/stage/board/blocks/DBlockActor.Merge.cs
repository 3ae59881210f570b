/*
 * Keeps count of what a block gains from merges, and turns it into rewards. Merge count and purity
 * each have a total and a share for the swipe, while the merged blocks are kept as a list of
 * snapshots. ResetMergeFactors wipes the list and the swipe's shares but keeps the totals, so
 * ApplyMergeExpFactor, which reads the list, must run before it.
 */
using VornaFigure;

namespace Vorna;

// What a block has gained from merges: in this swipe ("at once") and in total.
public abstract partial class DBlockActor
{
    private readonly List<BlockMetaInfo> _mergedBlocks = new(8);

    public int TotalMergeCount { get; private set; }
    public int TotalMatchWeight { get; private set; }
    public int GainMergeCountAtOnce { get; private set; }
    public int TotalPurity { get; private set; }
    public int GainPurityAtOnce { get; private set; }

    public void AddMergeCount(int count)
    {
        TotalMergeCount += count;
        GainMergeCountAtOnce += count;
    }

    public void AddPurity(int purity)
    {
        TotalPurity += purity;
        GainPurityAtOnce += purity;
    }

    public void AddMatchWeight(int weight) => TotalMatchWeight += weight;

    /// <summary>
    /// The total weight grows here and survives the clearing of the list, whereas GetMatchWeight
    /// sums only what the list still holds.
    /// </summary>
    public void AddMergedBlock(BlockMetaInfo merged)
    {
        _mergedBlocks.Add(merged);
        AddMatchWeight(merged.OrigProperty.GetWeight());
    }

    /// <summary>
    /// Don't pass this block's own filled list from GetMergedBlocks: adding to it during the loop
    /// would throw. PopMergedBlocks returns a separate copy.
    /// </summary>
    public void AddMergedBlocks(IEnumerable<BlockMetaInfo> merged)
    {
        foreach (var block in merged) AddMergedBlock(block);
    }

    public List<BlockMetaInfo> GetMergedBlocks() => _mergedBlocks;

    /// <summary>Returns the merged blocks and clears the list.</summary>
    public List<BlockMetaInfo> PopMergedBlocks()
    {
        var merged = new List<BlockMetaInfo>(8);
        merged.AddRange(_mergedBlocks);
        _mergedBlocks.Clear();
        return merged;
    }

    public int GetMatchWeight() => GetMatchWeight(_mergedBlocks);

    public static int GetMatchWeight(List<BlockMetaInfo> merged)
    {
        int weight = 0;
        foreach (var block in merged) weight += block.OrigProperty.GetWeight();
        return weight;
    }

    public int GetPurity() => _property.Purity;

    public void ResetMergeFactors()
    {
        GainMergeCountAtOnce = GainPurityAtOnce = 0;
        _mergedBlocks.Clear();
    }

    public void ResetBlock()
    {
        ResetMergeFactors();
        ClearInstructions();
    }

    /// <summary>Gives the character of the block's colour experience for the coloured blocks that have merged.</summary>
    public void ApplyMergeExpFactor()
    {
        int exp = 0;
        foreach (var merged in _mergedBlocks)
            if (merged.OrigProperty.Colorable) exp += merged.OrigProperty.Step;
        // Coloured blocks of steps 1 and 2 merged into a block of step 3 give 1 + 2 + 3 = 6.
        // Without coloured ones, the block's own step earns nothing either.
        if (exp == 0 || _boardManager.GameManager.GetCharacterInfo(Color) is not { } character)
            return;
        _boardManager.PublishInGameFigure(new DInGameFigure_CharacterIncreaseExp(character.Id, exp + Step));
    }

    /// <summary>Awards coins for a large merge.</summary>
    public void AcquireCoinByMerge(int weight)
    {
        var settings = GameData.GlobalDescriptorManager;
        float earned =
            MathF.Floor(MathF.Pow(DInGameFactor.COIN_FACTOR_A * weight, DInGameFactor.COIN_FACTOR_N) + DInGameFactor.COIN_FACTOR_Q);
        // The cap comes before the cast, so that a huge power can't overflow the int.
        int coins = (int)Math.Min(earned, settings.GetCoinMax);
        _boardManager.GameManager.Coin.Value += coins;
        _boardManager.InGameUI?.UpdateCoin();
        bool isLarge = coins > settings.GetCoinLargeEffectCondition;
        AttachEffect(isLarge ? DEffectSymbolsInGameCommon.CoinGet_L : DEffectSymbolsInGameCommon.CoinGet_S, 50);
        _boardManager.PublishInGameFigure(new DInGameFigure_CoinInfo_ByMeringCount(coins));
    }

    public void ApplyFeverPoint()
    {
        // Grows with the step: 2 fever points at step 3 add 6. A property without the interface
        // adds nothing.
        if (_property is IAffectFeverPoint fever) _boardManager.FactorManager.IncreaseFeverGauge(fever.FeverPoint * Step);
    }
}
