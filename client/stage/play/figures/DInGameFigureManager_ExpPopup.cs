/*
 * Makes one entry for each colour with a purity gain: the weight is the sum of those gains, and
 * the stones come from the first magic stone figure of that colour, or are 0 without one. A colour
 * that has stones but no purity gain gets no entry.
 */
using Vorna;

namespace VornaFigure;

/// <summary>What the toy machines of each colour have swallowed, as the experience popup shows it.</summary>
public sealed class DInGameFigureManager_ExpPopup(DFigurePublisher<IInGameFigure> publisher)
    : DInGameFigureManager<List<DCharacterExpBlockInfo>>(publisher)
{
    protected override List<DCharacterExpBlockInfo> Process() =>
    [
        .. GetFigures<DInGameFigure_DustyBlockInfo_PurityGainOnce>().SumBy(gain => gain.BlockColorId, gain => gain.Count)
            .Select(color => new DCharacterExpBlockInfo
        {
            ColorId = color.Key,
            BlockTotalWeight = color.Value,
            MagicStoneAmount = GetFigures<DInGameFigure_MagicStoneInfo>()
                .FirstOrDefault(stones => stones.BlockColorId == color.Key)?.MagicStoneCount ?? 0
        })
    ];
}
