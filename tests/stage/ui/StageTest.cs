/*
 * Gives stage tests their scene, short ways to its managers and searches by object name. A test
 * calls Open to be there from the first frame, or Begin to skip the opening; until then Stage is
 * null and the other members fail. Either may be called again in one test to load a fresh stage.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>A stage in its whole scene, without a server.</summary>
public abstract class StageTest : EngineTest
{
    /// <summary>
    /// Frames in one second of play, as Loop.Advance counts frames.
    /// </summary>
    protected const int Second = 60;

    protected DInGameController Stage { get; private set; } = null!;
    protected DInGameUIManager UI => Stage.InGameUI!;
    protected DFactorManager Factors => Stage.FactorManager;

    /// <summary>Loads the stage and runs its first frame.</summary>
    protected void Open(int toy = 5, int strength = 0)
    {
        // Cleared first, so that on a second call the loop below waits for the new controller and
        // does not stop at the old one. After 100 frames it gives up and leaves Stage null.
        Stage = null!;
        LocalGameScene.Load(stage => Stage = stage, toy: toy, strength: strength);
        for (int i = 0; i < 100 && Stage == null; i++) Loop.Advance(1);
    }

    /// <summary>Loads the stage and runs until it accepts input.</summary>
    protected void Begin(int toy = 5, int strength = 0)
    {
        Open(toy, strength);
        // 132 frames, a little more than the opening takes; the check after it fails if input is
        // still locked.
        Loop.Advance((int)(2.2f * Second));
        Assert.False(Stage.LockUserInput);
    }

    protected T Part<T>() where T : class => UI.GetBelow<T>(inactive: true)!;
    protected GameObject Thing(string name) => Below(UI.Transform, name)!;

    /// <summary>
    /// Searches depth first, the object itself before its children, so the first match wins where
    /// names repeat. Inactive objects are found too, which lets tests ask whether a thing is
    /// hidden.
    /// </summary>
    private static GameObject? Below(Transform at, string name)
    {
        if (at.GameObject.Name == name) return at.GameObject;
        foreach (var child in at.Children)
            if (Below(child, name) is { } found) return found;
        return null;
    }

    protected string TextOf(string name) => Thing(name).Get<Label>()!.Text;
}
