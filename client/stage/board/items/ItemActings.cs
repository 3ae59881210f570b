/*
 * Implements what an item can award, with the amount taken from Data.Value. Depending on the
 * class, Act changes the board's state, publishes a figure, passes the award to the carrying actor
 * through Acting, or combines these. Initialize must have run before, because Act reads
 * BoardManager and Data.
 */
using VornaFigure;

namespace Vorna;

public sealed class DItemActing_Time : DItemActing
{
    public override void Act(DActor? actor)
    {
        BoardManager!.FactorManager.IncreaseCondition(Data.Value);
        // A direct award has no actor, so there is nobody to notify.
        actor?.Acting(this, Data);
    }
}

public sealed class DItemActing_Coin : DItemActing
{
    public override void Act(DActor? actor)
    {
        BoardManager!.GameManager.Coin.Value += Data.Value;
        BoardManager.InGameUI?.UpdateCoin();
        // The figure depends on the carrier. With a null actor the coins are still added, but no
        // figure is published.
        if (actor is DItemBlockActor) BoardManager.PublishInGameFigure(new DInGameFigure_CoinInfo_ByItemBlockCount(Data.Value));
        else if (actor is DBubbleBlockActor) BoardManager.PublishInGameFigure(new DInGameFigure_CoinInfo_ByBubbleBlockCount(Data.Value));
        actor?.Acting(this, Data);
    }
}

/// <summary>The carrying block scores the points; without one they are added directly to the total.</summary>
public sealed class DItemActing_Score : DItemActing
{
    public override void Act(DActor? actor)
    {
        if (actor != null) actor.Acting(this, Data);
        else BoardManager!.FactorManager.AddToTotalScore(Data.Value);
    }
}

public sealed class DItemActing_ExpUser : DItemActing
{
    public override void Act(DActor? actor)
    {
        // The experience is not added here; it goes out as a figure.
        BoardManager!.PublishInGameFigure(new DInGameFigure_IncreaseUserExpByItemActing(Data.Value));
        actor?.Acting(this, Data);
    }
}

public sealed class DItemActing_ExpCharacter : DItemActing
{
    /// <summary>
    /// Publishes the figure whether or not there is an actor, and does not notify one.
    /// </summary>
    public override void Act(DActor? actor) =>
        BoardManager!.PublishInGameFigure(new DInGameFigure_IncreaseCharacterExpByItemActing(Data.Value));
}

/// <summary>Does nothing; kept because older tables name it.</summary>
public sealed class DItemActing_Exp : DItemActing
{
    public override void Act(DActor? actor) { }
}
