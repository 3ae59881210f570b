/*
 * Plays the tutorial for the tests that derive from it: FollowTutorial takes one step that the
 * screen asks for, FollowTutorialUntil repeats it up to a condition, and RandomInputs disturbs it.
 * Graph, Node and Front tell where the game stands and are read afresh at each use. On the server
 * side, Adjust turns the tutorial on and registers the arranger through which Arrange changes the
 * player.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Server;

namespace Vorna.Tests;

/// <summary>A new player on a server with the tutorial, who uses only the pointer and follows the instructions on screen.</summary>
public abstract class TutorialTest : PlayerTest
{
    /// <summary>
    /// In order of preference: where a popup has several of these buttons, the earliest name wins,
    /// so Choose goes before Close.
    /// </summary>
    private static readonly string[] Wanted =
    [
        "Choose", "FirstToy", "Go", "Following", "Continue", "Done", "Close", "Yes", "Build", "Back",
    ];
    /// <summary>
    /// An animation that is missing here counts as a tap, through the default in ShownWays.
    /// </summary>
    private static readonly Dictionary<string, Vector2[]> Ways = new()
    {
        ["swipe_Left"] = [-Vector2.UnitX],
        ["swipe_LeftTop"] = [-Vector2.UnitX, Vector2.UnitY],
        ["swipe_Round"] = [-Vector2.UnitX, Vector2.UnitY, Vector2.UnitX, -Vector2.UnitY],
    };

    /// <summary>
    /// Static, so it runs on across calls and tests and picks the ways in turn: with the four of
    /// swipe_Round, a count of 5 gives index 1, upwards.
    /// </summary>
    private static int _swipes;

    /// <summary>
    /// Holds one change: Arrange assigns Next, so a second call before the first is applied
    /// replaces it.
    /// </summary>
    private readonly Arranger _arranger = new();
    /// <summary>
    /// The fixed seed gives each test the same sequence of numbers in every run.
    /// </summary>
    private readonly Random _random = new(3);

    /// <summary>
    /// Nodes hang directly under their graph, so the parent's name is that of the graph. It is
    /// empty, not null, while no node is current.
    /// </summary>
    protected static string Graph => TutorialSystem.CurrentNode?.Transform.Parent!.GameObject.Name ?? "";
    protected static string Node => TutorialSystem.CurrentNode?.GameObject.Name ?? "";
    protected static DPopupBase? Front => PopupManager.ActivePopupList.LastOrDefault();

    protected override ServerOptions Adjust(ServerOptions options) =>
        options with { SkipsTutorial = false, Features = [.. options.Features, _arranger] };

    /// <summary>Changes the player before their next request.</summary>
    private protected void Arrange(Action<Turn> change) => _arranger.Next = change;

    /// <summary>Follows the tutorial's finger, and dismisses popups.</summary>
    protected static void FollowTutorialUntil(Func<bool> condition)
    {
        // Gives up after 300 rounds of up to 12 frames at 0.05 seconds, 180 seconds besides the
        // gestures. The condition is read before each round and each frame, and again for the
        // assertion.
        for (int i = 0; i < 300 && !condition(); i++)
        {
            FollowTutorial();
            for (int frame = 0; frame < 12 && !condition(); frame++) Loop.Advance(1, 0.05f);
        }
        Assert.True(condition(), $"Stuck in {Scenes.Active.Name} at '{Graph}/{Node}', before '{Front?.PopupName}'.");
    }

    protected static void FollowTutorial()
    {
        // The finger goes before popups, and popups before the stage. An open popup with none of
        // the wanted buttons is left alone, and then the stage is not touched either.
        if (TutorialSystem.Finger.ActiveSelf)
        {
            var ways = ShownWays;
            DragFromGlove(ways[_swipes++ % ways.Length]);
        }
        else if (Front is { IsOpenComplete: true } popup)
        {
            var buttons = popup.GetAllBelow<Button>();
            var button = Wanted.Select(name => buttons.Find(known => known.GameObject.Name == name)).OfType<Button>().FirstOrDefault();
            if (button != null) Hand.Tap(Hand.MiddleOf(button.Transform));
        }
        else if (App.InGameConfigure is DInGameConfigure_PlayTutorialStage)
            Find.First<DInGameController>()?.FactorManager?.DecreaseCondition(10);
    }

    /// <summary>The swipes that the glove shows; a single zero for a tap.</summary>
    protected static Vector2[] ShownWays => Ways.GetValueOrDefault(TutorialSystem.Overlay.FingerAnimation, [Vector2.Zero]);

    protected static void DragFromGlove(Vector2 way)
    {
        var tip = Hand.MiddleOf(TutorialSystem.Overlay.FingerImage.Transform);
        // A zero way ends where it starts, which makes a tap.
        Hand.Drag(tip, tip + 150 * way);
    }

    /// <summary>Random taps, double taps and swipes, and Escape to open and close the quit question.</summary>
    protected void RandomInputs(int moves, Func<bool>? asLongAs = null)
    {
        Vector2 Anywhere() => new(_random.Next(640), _random.Next((int)Screen.Height));
        // Without asLongAs all moves are made, because null differs from false.
        for (int i = 0; i < moves && asLongAs?.Invoke() != false; i++)
        {
            var place = Anywhere();
            // Of the ten kinds, 0 to 2 swipe, 3 to 6 tap once and 7 to 9 tap twice; 3 also presses
            // Escape two times.
            int kind = _random.Next(10);
            Hand.Drag(place, kind < 3 ? Anywhere() : place);
            if (kind > 6) Hand.Tap(place);
            for (int press = 0; kind == 3 && press < 2; press++)
            {
                Hand.PressKey(Key.Escape);
                Loop.Advance(4, 0.1f);
            }
            Loop.Advance(_random.Next(4), 0.05f);
        }
    }
}
