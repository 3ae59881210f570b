/*
 * Adds Values[0] to the coins, then updates the display and publishes the gain; effects follow
 * only when a block is the caster.
 */
using VornaFigure;

namespace Vorna;

/// <summary>Adds to the stage's coins.</summary>
public sealed class DSkill_GetCoin : DSkill
{
    public override void Invoke()
    {
        _inGameController.GameManager.Coin.Value += Values[0];
        _inGameController.InGameUI?.UpdateCoin();
        _inGameController.PublishInGameFigure(new DInGameFigure_CoinInfo_BySkillCountGetCoin(Values[0]));

        if (Caster is not DBlockActor block) return;
        Lift(block);
        if (BoardManager.CurrentDusty is { } toyMachine) PlayEffect(Effects.Block, toyMachine.Transform.Position, 80);
    }
}
