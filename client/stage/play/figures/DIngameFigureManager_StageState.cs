/*
 * Totals the coin and experience increases. Coins come from IncreaseCoin and not from the CoinInfo
 * figures the log uses, so a gain must be published as both to appear in both.
 */
using Vorna.Protocol;

namespace VornaFigure;

/// <summary>What the player has gained so far.</summary>
public sealed class DIngameFigureManager_StageState(DFigurePublisher<IInGameFigure> publisher)
    : DInGameFigureManager<VORNA_ST_StageState>(publisher)
{
    protected override VORNA_ST_StageState Process() => new()
    {
        gainCoin = GetFigures<DInGameFigure_IncreaseCoin>().Total(coins => coins.IncreaseDelta),
        gainBlockExp = GetFigures<DInGameFigure_IncreaseUserExpByItemActing>().Total(exp => exp.IncreaseDelta)
    };
}
