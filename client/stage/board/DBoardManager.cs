/*
 * Sets up the board and holds the state that the other parts of the class share: the field grid,
 * the toy machine and the flags of the current swipe. Init stores the controller, creates the
 * helpers, then builds and links the fields. Whatever is reached through the controller, such as
 * GameManager or FactorManager, works only after that. Swipes go on to BlockCoach, while messages,
 * figures and guide requests go back to the controller.
 */
using System.Numerics;
using Vorna.Engine;
using VornaFigure;

namespace Vorna;

/// <summary>
/// The board: its fields, pools and toy machine, and queries about them.
/// </summary>
public sealed partial class DBoardManager : Component, IInGameComponent
{
    /// <summary>
    /// Indexed by row, then column. FindField checks this array's own bounds, but IsValidField
    /// checks the totals of InGameData and then indexes directly, so the two sizes must agree.
    /// </summary>
    private DNormalFieldActor[][] _fields = [];
    private DInGameController _inGameController = null!;
    private readonly DBoardInfo _boardInfo = new();
    /// <summary>
    /// Bridges the two calls of MaintainDusty that remove the old toy machine and spawn the next,
    /// so that GetCurrentDustyBlockColor has an answer meanwhile. None makes MaintainDusty pick a
    /// colour.
    /// </summary>
    private Enum_BlockColor _nextToyMachineColor = Enum_BlockColor.None;

    public DBlockCoach BlockCoach { get; private set; } = null!;
    public DActorManager ActorManager { get; private set; } = null!;
    public DBlockFactory BlockFactory { get; private set; } = null!;
    /// <summary>All fields, row by row.</summary>
    public List<DNormalFieldActor> BoardFields { get; } = [];

    /// <summary>How many normal blocks of the toy machine's colour have merged away since the board was idle.</summary>
    public int MergeNormalBlockCountAtOnce { get; set; }
    /// <summary>Normal blocks have merged with each other since the board was idle.</summary>
    public bool IsNormalBlockEachMerge { get; set; }
    /// <summary>The last swipe has fed the toy machine.</summary>
    public bool IsMatchDustyBlock { get; set; }
    /// <summary>Spawns new blocks when the reaction is over.</summary>
    public Action? Spawner { get; set; }
    public bool IsValidCreateNextBlock { get; set; } = true;
    /// <summary>
    /// Can still hold a dead toy machine, so IsBoardDustyReady tests IsDead too. SpawnDustyBlock
    /// does nothing until this is null.
    /// </summary>
    public DDustyBlockActor? CurrentDusty { get; set; }

    // These callbacks are set by the stage's configuration.
    public Func<DBoardManager, bool>? MaintainToyMachine { get; set; }
    public Func<DGameManager, Enum_BlockColor>? NextBlockColorGenerator { get; set; }
    public Action<DBlockActor>? ClickCallback { get; set; }
    public Action? DustyMatchCallback { get; set; }

    public DGameManager GameManager => _inGameController.GameManager;
    public DInGameUIManager? InGameUI => _inGameController.InGameUI;
    public DFactorManager FactorManager => _inGameController.FactorManager;
    public DSkillSystem SkillSystem => _inGameController.SkillSystem;
    public DInGameEventManager EventManager => _inGameController.EventManager;
    public DGameData GameData => DDataManager.Instance.GameData;
    public DInGameData InGameData => DDataManager.Instance.InGameData;

    public void Init(DInGameController controller)
    {
        DCoord.ResetPool();
        (Transform.LocalPosition, Transform.LocalScale) = (new(0, 0.82f, 0), new(1.25f, 1.25f, 0));
        _inGameController = controller;
        BlockFactory = new DBlockFactory(this);
        // CreateFields needs both the field properties from here and the ActorManager created
        // next, which lends the field actors.
        _boardInfo.Initialize(new(InGameData.TotalRows, InGameData.TotalColumns));
        ActorManager = new DActorManager(this);
        CreateFields();
        BlockCoach = new DBlockCoach(this);
    }

    public void Link(DInGameController controller) { }
    public void Dispose() { }

    private void CreateFields()
    {
        var parent = new GameObject("FieldParent", Transform).Transform;
        // Shifts the parent left by half the span from the first to the last column: 5 columns
        // give 2 column distances.
        parent.LocalPosition = new Vector3(-(InGameData.TotalColumns - 1) * DCoord.CoordDistance.X / 2, 1.07f, 2);
        _fields = Array.ConvertAll(_boardInfo.FieldProperties, row => Array.ConvertAll(row, property =>
        {
            var field = ActorManager.Rent<DNormalFieldActor>()!;
            field.Initialize(property, parent, 1);
            BoardFields.Add(field);
            return field;
        }));
        // A second pass, because _fields is assigned only once all rows are converted; until then
        // FindField can't see the new fields. At the edge, the neighbour beyond the board is null.
        foreach (var field in BoardFields)
            for (var direction = Enum_Direction.Left; direction < Enum_Direction.Count; direction++)
            {
                var way = DCoord.GetDirectionCoord(direction)!;
                field.SetAdjoiningField(direction, FindField(field.Row + way.Row, field.Column + way.Column));
            }
    }

    public bool Swipe(Enum_Direction direction) => BlockCoach.Swipe(direction);

    public void PublishMessage<T>(T message) => _inGameController.MessageBroker.Publish(message);
    public void PublishInGameFigure(IInGameFigure figure) => _inGameController.PublishInGameFigure(figure);
    public void StopAndReservePlayGameGuide() => _inGameController.StopAndReservePlayGuide();
    public void StopGuide() => _inGameController.StopGuide();
    public bool IsPlayingGuide() => _inGameController.IsPlayingGuide();

    // Agreed names that nothing uses at present.
    public static Enum_Direction GetInverseDirection(Enum_Direction direction) => DInGameDefine.OppositeDirection(direction);
}
