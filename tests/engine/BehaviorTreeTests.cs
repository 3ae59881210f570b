/*
 * Runs small behavior trees written as text and compares what their tasks record with an expected
 * string. Start turns a compact line into an indented tree text, loads it and hands the tree the
 * list Recorded as a variable. A Note finds that list through its tree and writes its name there
 * when it starts, and once more with "-cut" when it is ended early. Loop.Advance then drives the
 * tree frame by frame.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Records its calls in the tree's variable "Recorded".</summary>
public sealed class Note : BehaviorTask
{
    /// <summary>
    /// Updates in the current run. OnStart sets it back to zero because a task can be started more
    /// than once.
    /// </summary>
    private int _ticks;

    public string Name = "";
    public int Takes;
    public bool Fails;

    private List<string> Recorded => ((SharedVariable<List<string>>)Tree.GetVariable("Recorded")!).Value!;

    protected override void OnStart()
    {
        _ticks = 0;
        Recorded.Add(Name);
    }

    /// <summary>
    /// With Takes=2 the calls see 0, 1 and 2: two return Running, the third finishes and leaves
    /// _ticks at 3.
    /// </summary>
    protected override BehaviorStatus OnUpdate() => _ticks++ < Takes ? BehaviorStatus.Running : SuccessIf(!Fails);

    protected override void OnEnd()
    {
        // A finished run has _ticks at Takes + 1, so a smaller count means that the task was ended
        // while it was still running.
        if (_ticks <= Takes) Recorded.Add(Name + "-cut");
    }
}

/// <summary>A condition that resets its flag once it has seen it.</summary>
public sealed class Knocked : BehaviorTask
{
    public SharedVariable<bool> Knock = new();

    protected override BehaviorStatus OnUpdate()
    {
        // Read before the reset, so a second update without a new knock fails.
        bool knocked = Knock.Value;
        Knock.Value = false;
        return SuccessIf(knocked);
    }
}

public sealed class BehaviorTreeTests : EngineTest
{
    /// <param name="main">Lines separated by "|", with a dot for each level of indentation.</param>
    private BehaviorTree Start(string main)
    {
        var tree = new GameObject("tree").Add<BehaviorTree>();
        string text = "include other\ntree Main\n" + string.Join('\n', main.Split('|').Select(line => " " + line.Replace('.', ' ')));
        tree.Load("test", text, name => name == "other" ? "tree Other  # a remark\n  Note Name=\"an other\"" : null);
        tree.SetVariable("Recorded", Recorded);
        tree.SetVariable("Three", 3);
        tree.Start();
        return tree;
    }

    /// <summary>
    /// RandomSelector gets two notes of the same name because their order is random. Ten frames are
    /// shorter than the Pause of one second, so its last note is missing.
    /// </summary>
    [Theory]
    [InlineData("Sequence|.Note Name=a Takes=2|.Note Name=b Fails=true|.Note Name=c", "a b")]
    [InlineData("Selector|.Note Name=a Fails=true|.Note Name=b Takes=2|.Note Name=c", "a b")]
    [InlineData("RandomSelector|.Note Name=a Fails=true|.Note Name=a Fails=true", "a a")]
    [InlineData("Sequence|.Together|..Note Name=a|..Note Name=b Takes=3|.Note Name=c", "a b c")]
    [InlineData("Together|.Note Name=a Takes=5|.Note Name=b Takes=1 Fails=true", "a b a-cut")]
    [InlineData("Repeat Count=3|.Note Name=a", "a a a")]
    [InlineData("Sequence|.Invert|..Sometimes Share=0|.do Other", "an other")]
    [InlineData("Sequence|.Compare Number=$Three AtLeast=3|.Note Name=a|.Compare Number=$Three AtMost=2|.Note Name=b", "a")]
    [InlineData("Sequence|.Note Name=a|.Pause Seconds=1|.Note Name=b", "a")]
    public void Tasks_run_as_their_tree_says(string main, string expected)
    {
        Start(main);
        Assert.Empty(Recorded);
        Loop.Advance(10);
        Assert.Equal(expected, string.Join(' ', Recorded));
    }

    /// <summary>
    /// The walk is under way when the flag is set. Knocked clears the flag as it reads it, so
    /// asking twice before the branch runs would lose "answer".
    /// </summary>
    [Theory]
    [InlineData("Sequence", "walk walk-cut answer")]
    [InlineData("Undisturbed", "walk")]
    public void A_condition_cuts_a_later_branch_short_and_is_asked_once(string around, string expected)
    {
        var tree = Start($"Selector|.Sequence Interrupts=true|..Knocked Knock=$Door|..Note Name=answer|.{around}|..Note Name=walk Takes=9");
        Loop.Advance(2);
        tree.SetVariable("Door", true);
        Loop.Advance(1);
        Assert.Equal(expected, string.Join(' ', Recorded));
    }

    /// <summary>
    /// With Takes=1 a run needs two updates, so three frames finish one run and begin another. The
    /// disabled frames add nothing, and Stop cuts the second run short.
    /// </summary>
    [Fact]
    public void A_tree_begins_anew_holds_while_disabled_and_ends_its_tasks_when_stopped()
    {
        var tree = Start("Note Name=a Takes=1");
        tree.RestartWhenComplete = true;
        Loop.Advance(3);
        tree.Enabled = false;
        Loop.Advance(9);
        tree.Stop();
        Assert.Equal(["a", "a", "a-cut"], Recorded);
    }

    [Theory]
    [InlineData("Dance", "line 3: there is no task 'Dance'")]
    [InlineData("Sequence|.Note Colour=red", "line 4: Colour=red: there is no such field")]
    [InlineData("Note Takes=many", "not a whole number")]
    [InlineData("Invert", "can't have 0 tasks")]
    [InlineData("do Main", "includes itself")]
    [InlineData("do Nothing", "there is no tree 'Nothing'")]
    [InlineData("Sequence|.Knocked Knock=$A|.Compare Number=$A", "has another type")]
    public void A_wrong_text_says_where_and_why(string main, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => Start(main)).Message);
}
