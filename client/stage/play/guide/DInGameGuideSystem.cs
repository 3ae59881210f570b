/*
 * Chooses a swipe to hint at and keeps track of whether the hint is on show. FindSwipe simulates
 * the four swipes on copies of the board and hands the outcomes to the chasers in turn. PlayGuide
 * passes the winner to the effect manager, or clears the hint when there is none. Init must run
 * first, as it creates both the effect manager and the chasers.
 */
using Vorna.Engine;
using VornaGuide;

namespace Vorna;

/// <summary>Finds the best swipe and shows it.</summary>
public sealed class DInGameGuideSystem : Component, IInGameComponent
{
    private List<DInGameGuideChaser> _chasers = [];
    private DInGameGuideEffectManager _effectManager = null!;

    public bool IsPlaying { get; private set; }

    public void Init(DInGameController controller)
    {
        InitEffectManager(controller);
        InitChasers(controller.BoardManager);
    }

    public void InitEffectManager(DInGameController controller)
    {
        _effectManager = new GameObject("InGameGuideArrowManager", Transform).Add<DInGameGuideEffectManager>();
        _effectManager.Init(controller);
    }

    /// <summary>
    /// The order is the priority, because FindSwipe stops at the first suggestion: a swipe that
    /// feeds one block to the toy machine beats one that merges three normal blocks.
    /// </summary>
    public void InitChasers(DBoardManager boardManager) => _chasers =
    [
        new DInGameGuideChaser_ToyMachine(boardManager), new DInGameGuideChaser_NormalBlock_ToyMachineColor(boardManager),
        new DInGameGuideChaser_NormalBlock_ExceptToyMachineColor(boardManager), new DInGameGuideChaser_Random(boardManager)
    ];

    public void Link(DInGameController controller) { }
    public void Dispose() { }

    public void PlayGuide(DBoardManager boardManager)
    {
        if (FindSwipe(boardManager) is { } result)
        {
            _effectManager.PlayGuide(result);
            IsPlaying = true;
        }
        else StopGuide();
    }

    /// <summary>
    /// The first suggestion that any chaser makes. Null without a toy machine, because the arrow runs along its rows or columns.
    /// </summary>
    public DInGameGuideChaserResult? FindSwipe(DBoardManager boardManager)
    {
        if (boardManager.CurrentDusty == null) return null;
        var blocks = boardManager.GetBoardBlocks(true);
        var simulators = new Dictionary<Enum_Direction, DInGameBoardSimulator>(4);
        for (var direction = Enum_Direction.Left; direction < Enum_Direction.Count; direction++)
        {
            // Each direction has its own simulator, and AddBlocks copies the blocks, so no swipe
            // disturbs another or the real board.
            var simulator = new DInGameBoardSimulator();
            simulator.Init(boardManager.InGameData.TotalRows, boardManager.InGameData.TotalColumns);
            simulator.AddBlocks(blocks);
            simulator.Swipe(direction);
            simulators.Add(direction, simulator);
        }
        // The chasers share these four simulators, so a chaser must only read them.
        foreach (var chaser in _chasers)
            if (chaser.Chase(simulators) is { Direction: not Enum_Direction.None } result)
                return result;
        return null;
    }

    public void StopGuide()
    {
        _effectManager.StopGuide();
        IsPlaying = false;
    }
}
