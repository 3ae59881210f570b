/*
 * Checks how TutorialStateGraph moves between its nodes. Node creates a component under the graph
 * and names its object step.subStep, so the name of Current tells where a run stands. Both tests
 * build their nodes first, then call InitializeTutorial, and then move by hand or by
 * UpdateTutorial.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class TutorialGraphTests : EngineTest
{
    private readonly TutorialStateGraph _graph = new GameObject("Graph").Add<TutorialStateGraph>();

    private T Node<T>(int step, int subStep = 0) where T : TutorialBaseNode, new()
    {
        var node = new GameObject($"{step}.{subStep}", _graph.Transform).Add<T>();
        (node.Step, node.SubStep) = (step, subStep);
        return node;
    }

    [Theory]
    [InlineData("prev", "1.0")]
    [InlineData("sub", "1.2")]
    [InlineData("sub first", "1.0")]
    [InlineData("sub next", "2.0")]
    [InlineData("next prev", "1.0")]
    [InlineData("next sub", "2.0")]
    public void Steps_follow_their_numbers_and_sub_steps_their_exits_except_on_the_last_step(string moves, string reached)
    {
        // Step 1 has two exits, and sub leads to the second, 1.2. Step 2 has an exit to 2.1, yet
        // sub stays at 2.0 because no step 3 follows.
        Node<TutorialTimerNode>(1).exit = [Node<TutorialTimerNode>(1, 1), Node<TutorialTimerNode>(1, 2)];
        Node<TutorialTimerNode>(2).exit = [Node<TutorialTimerNode>(2, 1)];
        Dictionary<string, Action> known = new()
        {
            ["prev"] = _graph.MovePrev,
            ["next"] = _graph.MoveNext,
            ["sub"] = _graph.MoveSubNext,
            ["first"] = _graph.MoveStepFirst,
        };
        _graph.InitializeTutorial();
        foreach (string move in moves.Split(' ')) known[move]();
        Assert.Equal(reached, _graph.Current!.GameObject.Name);
    }

    [Fact]
    public void Objects_are_switched_and_popups_waited_for()
    {
        var lamp = new GameObject("Lamp", new GameObject("Room").Transform);
        // The first entry names a parent that does not exist, which must not keep the second from
        // switching Lamp off.
        Node<TutorialObjectNode>(1).Objects = [new() { ParentName = "Nowhere" }, new() { ParentName = "Room", ChildName = "Lamp" }];
        // IsActive keeps its default here, and the step passes while ShopPopup is closed; step 3
        // waits for it to open.
        Node<TutorialIsPopupActiveNode>(2).PopupName = "ShopPopup";
        var waiting = Node<TutorialIsPopupActiveNode>(3);
        (waiting.PopupName, waiting.IsActive) = ("ShopPopup", true);
        Node<TutorialTimerNode>(4);
        _graph.InitializeTutorial();
        // Five seconds in all. The popup does not open, so the timer of step 4 must not be
        // reached.
        for (int i = 0; i < 20; i++) _graph.UpdateTutorial(0.25f);
        Assert.False(lamp.ActiveSelf);
        Assert.Same(waiting, _graph.Current);
    }
}
