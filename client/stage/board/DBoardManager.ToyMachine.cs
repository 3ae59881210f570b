using VornaFigure;

namespace Vorna;

// Spawning and replacing the toy machine.
public sealed partial class DBoardManager
{
    public void SpawnDustyBlock(Enum_BlockColor color, Func<DBoardManager, DBlockProperty, List<DNormalFieldActor>> fieldSelector)
    {
        if (CurrentDusty != null) return;
        CurrentDusty = GameManager.SpawnNextDusty(color, fieldSelector);
        GameManager.SetOrderCharacterInfos();
    }

    /// <summary>
    /// Replaces an expired toy machine over two calls: the first removes it, and the second spawns the new one in its place. Returns
    /// whether a toy machine is ready.
    /// </summary>
    public bool MaintainDusty()
    {
        if (CurrentDusty is { IsDead: true, IsPlayingDead: false })
        {
            _nextToyMachineColor = PickNextColor();
            RemoveDustyBlock();
            return false;
        }
        if (CurrentDusty == null)
        {
            if (_nextToyMachineColor == Enum_BlockColor.None) _nextToyMachineColor = PickNextColor();   // it was removed by other code
            SpawnDustyBlock(_nextToyMachineColor, static (board, property) =>
                board.GameManager.PrevToyMachineFields is { Count: > 0 } old ? old : FirstPlace(board, property));
            _nextToyMachineColor = Enum_BlockColor.None;
            SetBlockAlignOrder();
            FactorManager.ComboSystem?.ResetAvailableTime?.Invoke();
            if (GameManager.IsPlayGuideBeforeDeadDusty) _inGameController.PlayGuideImmediate();
            else _inGameController.ReservePlayGuide();
        }
        return IsBoardDustyReady;
    }

    private static List<DNormalFieldActor> FirstPlace(DBoardManager board, DBlockProperty property) =>
        board.GetValidDustyBlockFieldRangeInfo(property.Size)!.Fields;

    private Enum_BlockColor PickNextColor() => GameManager.PickNextDustySlot().ColorDescriptor!.ColorName;

    public void RemoveDustyBlock()
    {
        if (CurrentDusty is not { } dusty) return;
        PublishInGameFigure(new DInGameFigure_Block_Remove(typeof(DDustyBlockActor), dusty.Id, dusty.ColorId, dusty.Step));
        dusty.RemoveForce();
    }
}
