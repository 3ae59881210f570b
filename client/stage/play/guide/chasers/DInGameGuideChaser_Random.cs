using VornaGuide;

namespace Vorna;

/// <summary>The fallback when nothing merges: any swipe that moves a block brings new ones.</summary>
public sealed class DInGameGuideChaser_Random(DBoardManager boardManager) : DInGameGuideChaser(boardManager)
{
    public override DInGameGuideChaserResult Chase(Dictionary<Enum_Direction, DInGameBoardSimulator> simulators)
    {
        List<Enum_Direction> possible = [.. simulators.Keys.Where(direction => simulators[direction].HasMoved)];
        if (possible.Count == 0) return new();
        return Chase(_boardManager.CurrentDusty!.Pivot!, DCollectionUtil.GetRandomElement(possible), 2, new());
    }
}
