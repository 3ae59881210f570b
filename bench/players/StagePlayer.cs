/*
 * Imitates a person at the screen. Play runs as a routine beside the stage: it waits until the
 * board takes input, then sends a touch for the trick button, a bubble or a swipe, in that order
 * of preference. Choose supplies the swipe's direction and is all that sets the kinds apart,
 * besides their speed. Touches go through the same Input that the game reads, so the stage handles
 * them as its own.
 */
using System.Numerics;
using Vorna.Engine;
using VornaGuide;

namespace Vorna.Bench;

/// <summary>
/// A simulated player at human speed: how it chooses the next swipe, how long that takes, and how soon it notices a bubble.
/// </summary>
sealed record StagePlayer(string Name, float Quickest, float Slowest, float BubbleDelay, Func<DInGameController, Enum_Direction> Choose)
{
    private const float FirstSwipeDelay = 1;

    public static readonly Enum_Direction[] Directions =
    [
        Enum_Direction.Left, Enum_Direction.Top, Enum_Direction.Right, Enum_Direction.Bottom,
    ];

    /// <summary>
    /// The quickest and slowest pause between actions come first, then the delay before a bubble is
    /// noticed. Kinds that share a Choose differ in speed alone, which shows what speed is worth.
    /// </summary>
    public static readonly StagePlayer[] All =
    [
        new("random", 0.5f, 1.2f, 3, _ => Directions[Chance.Next(4)]),
        new("circle", 0.7f, 1.4f, 1, Circle()),
        new("brisk circle", 0.45f, 0.88f, 1, Circle()),
        new("quick circle", 0.2f, 0.35f, 1, Circle()),
        new("first merge", 0.5f, 1.2f, 2, FirstMerge),
        new("hint", 0.7f, 1.4f, 1, stage => stage.InGameGuideSystem.FindSwipe(stage.BoardManager)?.Direction ?? Enum_Direction.Left),
        new("foresight", 0.7f, 1.4f, 1, Lookahead.Choose),
        new("quick foresight", 0.3f, 0.6f, 0.3f, Lookahead.Choose),
    ];

    /// <summary>Swipes until the stage ends.</summary>
    public IEnumerator<Wait> Play(DInGameController stage, bool casts)
    {
        double next = Clock.Time + FirstSwipeDelay, bubbleSeen = 0;
        while (stage.Alive() != null)
        {
            yield return Wait.Frame;
            if (stage.LockUserInput || !stage.IsEnableTouch() || !stage.BoardManager.IsBoardDustyReady)
                continue;
            var bubble = stage.BoardManager.GetBoardBlocksByType<DBubbleBlockActor>(true).Find(one => one.IsValidClick());
            // Holds the last moment without a bubble. It is updated before the pause is checked,
            // so a bubble that appears during a pause is already being noticed.
            if (bubble == null) bubbleSeen = Clock.Time;
            // Nothing is chosen before the pause is over, so Choose sees the board as it is at the
            // moment of the swipe.
            if (Clock.Time < next) continue;
            var button = stage.InGameUI!.SkillButton;
            if (casts && button.IsReady) Touch(Camera.Main!.WorldToScreen(button.Transform.Position), default);
            else if (bubble != null && Clock.Time - bubbleSeen > BubbleDelay)
            {
                Touch(Camera.Main!.WorldToScreen(bubble.Transform.Position), default);
                // Starts the delay again, so a bubble that is still there is not tapped at every
                // turn.
                bubbleSeen = Clock.Time;
            }
            else
            {
                var way = DCoord.GetDirectionCoord(Choose(stage))!;
                // A direction's row offset is negated because rows count against the vertical axis
                // of the touch. The swipe is 100 long, from the middle of the width.
                Touch(new(Screen.Width / 2, Screen.Height / 3), new Vector2(way.Column, -way.Row) * 100);
            }
            // The pause counts from the touch, not from its effect. The waits below let the touch
            // appear in Input and leave it again before another is made.
            next = Clock.Time + Chance.Next(Quickest, Slowest);
            while (Input.Touches.Count == 0) yield return Wait.Frame;
            while (Input.Touches.Count > 0) yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Each call has a counter of its own, so the circling kinds do not disturb each other. It is
    /// never reset, and a new stage goes on where the last one stopped.
    /// </summary>
    private static Func<DInGameController, Enum_Direction> Circle()
    {
        int swipes = 0;
        return _ => Directions[swipes++ % Directions.Length];
    }

    /// <summary>
    /// Without a way it is a tap: pressed and released at the same point, with no movement between.
    /// </summary>
    private static void Touch(Vector2 from, Vector2 way)
    {
        Input.Press(from);
        if (way != default) Input.Move(from + way);
        Input.Release(from + way);
    }

    /// <summary>Takes the first swipe that merges two blocks.</summary>
    private static Enum_Direction FirstMerge(DInGameController stage)
    {
        var blocks = stage.BoardManager.GetBoardBlocks(true);
        // A random start keeps the choice from favouring Left. From 2 the order is Right, Bottom,
        // Left, Top.
        int first = Chance.Next(4);
        for (int i = 0; i < 4; i++)
        {
            // Each direction gets a fresh simulator with the same blocks, so one trial does not
            // affect the next.
            var board = new DInGameBoardSimulator();
            board.Init(stage.BoardManager.InGameData.TotalRows, stage.BoardManager.InGameData.TotalColumns);
            board.AddBlocks(blocks);
            board.Swipe(Directions[(first + i) % 4]);
            if (board.GetToyMachineMatchResult().IsValid || board.GetNormalBlockToyMachineColorResults().IsValid
                || board.GetNormalBlockExceptToyMachineColorResults().IsValid)
                return Directions[(first + i) % 4];
        }
        // No swipe merges anything, so the random first direction is taken, whether or not it
        // moves a block.
        return Directions[first];
    }
}
