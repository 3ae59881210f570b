/*
 * Repeats toy tricks and skill blocks on a fixed board so that their effects can be watched again
 * and again. Both base pages turn PlaysStage off and run an endless loop: write the board from
 * text, pause, set off the effect, give it time, and wait until touch is enabled again. The sealed
 * pages only pass a number to their base class. Swipe is shared by both loops.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>
/// Casts a toy's trick repeatedly on the same board. The word "strong" shows it at its highest level, "fever" during a fever.
/// </summary>
public abstract class TrickPage(int toy) : StageMomentPage
{
    /// <summary>
    /// Seven rows of seven cells, separated by spaces. The capital G's form a two-by-two square in
    /// rows five and six.
    /// </summary>
    private const string Board = """
        .  b  .  .  o  .  y
        y  .  .  g  .  .  .
        .  o  .  b  .  y  o
        b  .  .  .  o  .  .
        .  G  G  .  .  b  .
        o  G  G  y  .  .  g
        .  y  .  .  g  o  .
        """;

    public override string About => "a toy's trick, with its cut-in";

    /// <summary>
    /// Show reads this while loading the scene, so the words decide the level once for the whole
    /// visit: 2 with "strong", otherwise 0.
    /// </summary>
    protected override (int Toy, int Strength) Player => (toy, GamePopupPage.Words.Contains("strong") ? 2 : 0);
    protected override bool PlaysStage => false;

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        controller.InGameUI!.StartDirection.PlayImmediately();
        // Started once, ahead of the loop; later rounds do not start it again.
        if (GamePopupPage.Words.Contains("fever")) controller.FactorManager.FeverSystem.PlayFeverTime();
        while (true)
        {
            // Writing the whole board in each round gives the trick the same layout, whatever the
            // last trick and swipe moved or removed.
            BoardText.Read(controller.BoardManager, Board);
            yield return Wait.Seconds(0.5f);
            controller.InGameUI.SkillButton.OnClick();
            yield return Wait.Seconds(2);
            Swipe(controller, Enum_Direction.Right);
            yield return Wait.Seconds(3);
            while (!controller.IsEnableTouch()) yield return Wait.Frame;
        }
    }

    /// <summary>Swipes with simulated pointer input.</summary>
    internal static void Swipe(DInGameController controller, Enum_Direction direction)
    {
        // A swipe while touch is disabled is dropped, not postponed, and the calling loop carries
        // on with its next wait.
        if (controller.IsEnableTouch()) RandomPlayer.Stroke(direction);
    }
}

/// <summary>
/// The number is the toy that Player hands to the scene.
/// </summary>
public sealed class TrickNuboPage() : TrickPage(1);
public sealed class TrickSarviPage() : TrickPage(2);
public sealed class TrickWuliPage() : TrickPage(3);
public sealed class TrickZefiPage() : TrickPage(4);
public sealed class TrickRuloPage() : TrickPage(5);
public sealed class TrickMaunoPage() : TrickPage(6);
public sealed class TrickFabiPage() : TrickPage(7);
public sealed class TrickTizoPage() : TrickPage(8);
public sealed class TrickYopiPage() : TrickPage(9);
public sealed class TrickIksiPage() : TrickPage(10);
public sealed class TrickAmboPage() : TrickPage(11);
public sealed class TrickLentoPage() : TrickPage(12);

/// <summary>The toy machine swallows a skill block, which goes off where it stood.</summary>
public abstract class SkillBlockPage(int block) : StageMomentPage
{
    public override string About => "a skill block goes off";

    protected override bool PlaysStage => false;

    protected override IEnumerator<Wait> Play(DInGameController controller)
    {
        controller.InGameUI!.StartDirection.PlayImmediately();
        while (true)
        {
            // The page's number lands behind the exclamation mark: for 2, the fourth row starts "o
            // G G !2". The block thus stands directly to the right of the square of G's, and the
            // swipe to the left sends it that way.
            BoardText.Read(controller.BoardManager, $"""
                b  o  y  b  .  .  .
                o  y  b  o  y  b  .
                y  b  o  y  b  .  .
                o  G  G  !{block} .  .  .
                b  G  G  o  y  .  .
                y  o  b  y  o  b  .
                o  b  y  b  .  .  .
                """);
            yield return Wait.Seconds(0.5f);
            TrickPage.Swipe(controller, Enum_Direction.Left);
            yield return Wait.Seconds(2.5f);
            while (!controller.IsEnableTouch()) yield return Wait.Frame;
        }
    }
}

/// <summary>
/// Here the number goes into the board text and does not choose a toy; the toy stays at the base
/// page's default, 5.
/// </summary>
public sealed class SkillBlockRedPage() : SkillBlockPage(1);
public sealed class SkillBlockBluePage() : SkillBlockPage(2);
public sealed class SkillBlockGreenPage() : SkillBlockPage(3);
