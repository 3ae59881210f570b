/*
 * Lets the exercises steer the running stage: its input, its board's callbacks and the toy beside
 * it. They share the controller that InitGameController stores, and each use checks that it is
 * still alive, so a call without a stage has no effect. LoadBoardData is static and works on the
 * controller it is given instead.
 */
using Vorna.Engine;

namespace Vorna;

// What the exercises do to the running stage.
public sealed partial class DTutorialSystem
{
    public const string IdleMotion = "idle_0", CheerMotion = "emo_0";

    public DInGameController? InGameController { get; private set; }

    /// <summary>The toy that stands beside the practice board.</summary>
    public SkeletonGraphic? InGameTutorialCharacter { get; set; }

    private DBoardManager? Board => InGameController.Alive()?.BoardManager;

    /// <summary>Sets the stage that the tutorial controls, or null.</summary>
    public void InitGameController(DInGameController? controller) => InGameController = controller;

    public void SetInputType(InputType type)
    {
        if (InGameController.Alive() is not { } stage) return;
        stage.InputDetector?.SetInputType(type);
        // None also locks the player's input, and any other type unlocks it again.
        stage.LockUserInput = type == InputType.None;
    }

    public void SetInGameCharacterMotion(string name)
    {
        // Idle loops and the cheer plays once; any other name is ignored.
        if (name is IdleMotion or CheerMotion) InGameTutorialCharacter.Alive()?.Player?.Set(0, name, loop: name == IdleMotion);
    }

    public void RemoveForceBlockAll() => Board?.RemoveForceBlockAll();
    /// <summary>
    /// The board holds one callback of each kind here, so registering replaces the previous one,
    /// and null removes it.
    /// </summary>
    public void RegisterDustyMatchCallBack(Action? callback) => Board?.DustyMatchCallback = callback;
    public void RegisterBlockClick(Action<DBlockActor> callback) => Board?.ClickCallback = callback;
    public void UnRegisterBlockClicks() => Board?.ClickCallback = null;

    /// <summary>Adds a prepared board's blocks to those that are there. One that has no room is left out.</summary>
    public static void LoadBoardData(DInGameController inGameController, string phase)
    {
        // Phase "2" reads Tutorial_InGame_2; if there is no such resource, the board stays as it
        // is.
        string name = $"Tutorial_InGame_{phase}";
        if (ResourceSystem.GetTextResource(EDAssetBundle.Tutorial, name) is not { } text) return;
        var board = inGameController.BoardManager;
        foreach (var block in JSON.FromJsonEx<BoardData>(text.Text).Blocks)
        {
            // The checks run in order: a known type, an existing field, then room for the block's
            // whole size. A failure skips only that block and logs a warning.
            if (PropertyOf(block) is { } property && board.FindField(block.Row, block.Column) is { } field
                && board.IsValidField(field.GetCoord(), property.Size))
                board.BlockFactory.CreateBlock(property, random: false);
            else
                Log.Warning($"{name}: no {block.Type} can stand in row {block.Row}, column {block.Column}.");
        }
    }

    /// <summary>
    /// Only a normal block takes the Step from the data. An unknown type gives null, which
    /// LoadBoardData treats like a block without room.
    /// </summary>
    private static DBlockProperty? PropertyOf(BlockData block) => block.Type switch
    {
        "NormalBlock" => new DNormalBlockProperty(block.Row, block.Column, block.Id, block.Step),
        "BubbleBlock" => new DBubbleBlockProperty(block.Row, block.Column, block.Id),
        "DustyBlock" => new DDustyBlockProperty(block.Row, block.Column, block.Id),
        "SkillBlock" => new DSkillBlockProperty(block.Row, block.Column, block.Id),
        "RainbowBlock" => new DRainbowBlockProperty(block.Row, block.Column, block.Id),
        _ => null
    };
}
