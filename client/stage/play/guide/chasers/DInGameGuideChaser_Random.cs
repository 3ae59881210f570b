using VornaGuide;

namespace Vorna;

/// <summary>The fallback when nothing merges: any swipe spawns new blocks.</summary>
public sealed class DInGameGuideChaser_Random(DBoardManager boardManager) : DInGameGuideChaser(boardManager)
{
    public override DInGameGuideChaserResult Chase(Dictionary<Enum_Direction, DInGameBoardSimulator> simulators) =>
        Chase(_boardManager.CurrentDusty!.Pivot!, CalculateDirection([]), 2, new());

    protected override Enum_Direction CalculateDirection(Dictionary<Enum_Direction, DInGameBoardSimulatorResult> simulatorResults) =>
        DCollectionUtil.GetRandomElement(
            (IReadOnlyList<Enum_Direction>)[Enum_Direction.Left, Enum_Direction.Top, Enum_Direction.Right, Enum_Direction.Bottom]);
}
