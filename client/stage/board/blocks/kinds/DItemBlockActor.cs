using VornaFigure;

namespace Vorna;

/// <summary>A coloured block that contains an item, which is awarded when the toy machine swallows it.</summary>
public sealed class DItemBlockActor : DBlockActor
{
    public override void MergedBy(DBlockActor instigator, Enum_Direction direction, SweepResult.SweepStepInfo contactInfo)
    {
        base.MergedBy(instigator, direction, contactInfo);
        if (instigator is not DDustyBlockActor dusty) return;
        dusty.Swallow(this);
        ReserveDestroy();
    }

    public override void OnEnter_Destroy()
    {
        base.OnEnter_Destroy();
        Act();
        _boardManager.PublishInGameFigure(new DInGameFigure_NormalMergeInfoAtOnce_NormalBlockCount(ColorId, GetMatchWeight()));
        Delete();
    }

    public override void Return() => _boardManager.ActorManager.Return(this);
}
