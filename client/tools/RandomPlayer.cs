/*
 * Drives a stage by simulated touches and advances the game loop itself, so nothing moves between
 * its calls. Play waits for the board to rest after each gesture; PlayImpatiently mostly does not,
 * to mix input with moving blocks. Both rely on WaitUntilIdle, which runs Check once the board is
 * at rest. A stuck stage or a broken rule ends the run with an exception that shows the board.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Plays random swipes and taps with simulated input, and checks after each that the board is consistent.</summary>
public sealed class RandomPlayer(DInGameController controller, float frameTime = 0.1f)
{
    /// <summary>
    /// Limits the frames of one wait, and in PlayImpatiently the average number of tries for each
    /// swipe.
    /// </summary>
    private const int LongestReaction = 100;

    private readonly DBoardManager _board = controller.BoardManager;

    /// <summary>How many swipes have moved something.</summary>
    public int Swipes { get; private set; }
    public int Frames { get; private set; }

    public void Play(int swipes)
    {
        for (int i = 0; i < swipes; i++)
        {
            if (_board.GetBoardBlocksByType<DBubbleBlockActor>(true) is { Count: > 0 } bubbles && Chance.Next(4) == 0) Tap(bubbles[0]);
            if (ReadyButton is { } button) Tap(button);
            Swipe((Enum_Direction)Chance.Next(4));
        }
    }

    /// <summary>
    /// Swipes, taps and presses the trick button at random while blocks are still moving, and only sometimes waits for the board.
    /// </summary>
    public void PlayImpatiently(int swipes)
    {
        // Counts swipes that were taken, not gestures made, unlike Play, whose number is that of
        // its attempts.
        for (int goal = Swipes + swipes, tries = 1; Swipes < goal; tries++)
        {
            // For 20 swipes the 2001st try fails, which ends a loop that could otherwise run
            // forever.
            if (tries > swipes * LongestReaction) throw Failure("no swipe is taken any more");
            if (_board.GetBoardBlocksByType<DBubbleBlockActor>(true) is [var bubble, ..] && Chance.Next(3) == 0) Touch(bubble);
            else if (ReadyButton is { } button && Chance.Next(2) == 0) Touch(button);
            else Stroke((Enum_Direction)Chance.Next(4));

            do
            {
                // Only the change from no direction to some direction counts, so a swipe that is
                // held over several frames is counted once.
                bool wasSwiped = controller.InputDirection != Enum_Direction.None;
                Step(Chance.Next(0.01f, frameTime));
                if (!wasSwiped && controller.InputDirection != Enum_Direction.None) Swipes++;
            } while (Input.Touches.Count > 0);
            // Now and then the board must come to rest, because Check cannot judge it while blocks
            // are moving.
            if (tries % 40 == 0) WaitUntilIdle();
        }
        WaitUntilIdle();
    }

    /// <summary>
    /// Null without a stage UI as well as while the button is not ready, so callers need a single
    /// test.
    /// </summary>
    private DInGameSkillButton? ReadyButton => controller.InGameUI?.SkillButton is { IsReady: true } button ? button : null;

    /// <summary>Performs the gesture without waiting for the board.</summary>
    public static void Stroke(Enum_Direction direction)
    {
        var way = DCoord.GetDirectionCoord(direction)!;
        var from = new Vector2(Screen.Width / 2, Screen.Height / 3);
        Input.Press(from);
        // Rows count downwards but the screen's y goes up, hence the minus: a way of column 0 and
        // row 1 moves the finger by (0, -100).
        Input.Move(from + new Vector2(way.Column, -way.Row) * 100);
        Input.Release(from);
    }

    public void Swipe(Enum_Direction direction)
    {
        Stroke(direction);
        Step();
        Step();
        // After two frames, a swipe that moved nothing has left the stage idle and is not counted.
        if (!controller.IsCurrState<DInGameState_Idle>()) Swipes++;
        WaitUntilIdle();
    }

    public void Tap(Component thing)
    {
        Touch(thing);
        WaitUntilIdle();
    }

    private static void Touch(Component thing)
    {
        var place = Camera.Main!.WorldToScreen(thing.Transform.Position);
        Input.Press(place);
        Input.Release(place);
    }

    /// <summary>Runs frames until the board accepts input again.</summary>
    public void WaitUntilIdle()
    {
        int from = Frames;
        do
        {
            // Steps before testing, so that the gesture just made is read first. With the default
            // frame time the limit of 100 frames is about 10 seconds of game time.
            Step();
            if (Frames - from > LongestReaction)
                throw Failure($"the stage is stuck in {controller.GetCurrState()?.GetType().Name}");
        } while (Input.Touches.Count > 0 || !controller.IsCurrState<DInGameState_Idle>() || !_board.IsBoardDustyReady
            || !_board.IsCheckAllBlockState<DBlockState_Idle>() || controller.SkillSystem.IsWaiting);
        Check();
    }

    private void Step(float? seconds = null)
    {
        Loop.Advance(1, seconds ?? frameTime);
        Frames++;
    }

    /// <summary>
    /// Tests the links between blocks and fields from both sides, since either can go stale alone:
    /// the board's blocks, then each field's block, then each block actor's fields.
    /// </summary>
    private void Check()
    {
        var onBoard = _board.GetBoardBlocks(true);
        foreach (var block in onBoard)
        {
            if (!block.GameObject.ActiveInHierarchy)
                throw Failure($"{block} stands on the board but is in its pool");
            // A block covers a square, so size 2 needs 4 fields.
            if (block.Fields.Count != block.Size * block.Size)
                throw Failure($"{block} has {block.Fields.Count} fields");
            if (Vector3.Distance(block.Transform.Position, block.GetFieldsCenterPosition()) > 0.5f)
                throw Failure($"{block} is seen beside its field");
        }
        foreach (var field in _board.BoardFields)
            if (field.Block is { } block && !block.IsMyField(field))
                throw Failure($"{field} holds a block that is elsewhere");
        // Starts from the actors rather than the board, to find blocks that are still shown though
        // no field leads to them.
        foreach (var block in _board.ActorManager.GetActorsConsiderDependType<DBlockActor>())
        {
            if (!onBoard.Contains(block))
                throw Failure($"{block} has left the board but not the picture");
            foreach (var field in block.Fields)
                if (field.Block != block) throw Failure($"{block} has lost {field}");
        }
        if (_board.GetBoardBlocksByType<DDustyBlockActor>(true).Count != 1)
            throw Failure("there is not one toy machine");
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that the throw stays visible at each place
    /// of use.
    /// </summary>
    private InvalidOperationException Failure(string what) => new($"After {Swipes} swipes {what}.\n{BoardText.Write(_board)}");
}
