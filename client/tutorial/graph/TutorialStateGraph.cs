using Vorna.Engine;

namespace Vorna;

/// <summary>A tutorial: the nodes on the objects below it, in their order, of which one is current.</summary>
public sealed class TutorialStateGraph : Component
{
    private List<TutorialBaseNode>? _nodes;

    public List<TutorialBaseNode> Nodes => _nodes ??= GetAllBelow<TutorialBaseNode>();

    /// <summary>A node that was left stays current until another one is entered.</summary>
    public TutorialBaseNode? Current { get; set; }

    public void InitializeTutorial()
    {
        Current = Nodes.Find(node => node.Step == 1);
        if (Current == null) Log.Warning($"The tutorial '{GameObject.Name}' has no first step.");
        Current?.OnEnter();
    }

    public TutorialBaseNode? EntryOf(int step) => Nodes.Find(node => node.Step == step && node.SubStep == 0);

    public void UpdateTutorial(float delta) => Current?.UpdateNode(delta);
    public void MoveNext() => Current?.MoveNext();
    public void MoveSubNext() => Current?.MoveSubNext();
    public void MovePrev() => Current?.MovePrev();
    public void MoveStepFirst() => Current?.MoveStepFirst();
}
