using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>
/// One action of a tutorial. Steps follow one another by their numbers, the sub-steps of a step along <see cref="exit"/>. A graph is
/// created once, so state that entering a node doesn't reset survives from run to run.
/// </summary>
public abstract class TutorialBaseNode : Component
{
    /// <summary>The nodes that follow as sub-steps.</summary>
    public List<TutorialBaseNode> exit = [];
    public int Step, SubStep;

    /// <summary>Whether completing the node reports <see cref="GameFlow"/> to the publisher's analytics, once.</summary>
    public bool IsGameFlow;
    public VORNA_ENUM_GameFlow GameFlow;

    private bool _isSendFlow;

    public int MaxStep => Graph.Nodes.Max(node => node.Step);
    public int SubMaxStep => Graph.Nodes.Where(node => node.Step == Step).Max(node => node.SubStep);

    /// <summary>The popup in front of all others, not counting those that are closing.</summary>
    protected static DPopupBase? FrontPopup =>
        PopupManager.ActivePopupList.Where(popup => !popup.IsClosed).MaxBy(popup => popup.CanvasSortingOrder);

    protected bool IsCurrent => TutorialSystem.CurrentNode == this;

    private TutorialStateGraph Graph => GameObject.GetAbove<TutorialStateGraph>()!;
    private int CurrentStep => (Graph.Current ?? this).Step;

    public bool IsLastStep() => Step == MaxStep;

    protected override void OnCreated() => Init();

    /// <summary>Called when the graph is loaded.</summary>
    protected virtual void Init() => _isSendFlow = false;

    public void OnEnter()
    {
        Graph.Current = this;
        OnEnterState();
    }

    /// <summary>Does nothing: sub-steps are entered through <see cref="OnEnter"/> like steps.</summary>
    public virtual void OnSubEnter() { }

    protected virtual void OnEnterState() { }
    public virtual void UpdateNode(float delta) { }
    public virtual void OnExit() => Release();

    /// <summary>Undoes its changes outside the overlay. Called at its exit, and when the graph is dropped while it is current.</summary>
    public virtual void Release() { }

    public void MoveNext()
    {
        var target = Graph.EntryOf(CurrentStep + 1);
        CheckInflowLog();
        Graph.Current?.OnExit();
        if (IsLastStep() && SubStep == SubMaxStep) TutorialSystem.FinishTutorial();
        else target?.OnEnter();
    }

    public void MovePrev() => MoveTo(CurrentStep - 1);
    public void MoveStepFirst() => MoveTo(CurrentStep);

    private void MoveTo(int step)
    {
        Graph.Current?.OnExit();
        Graph.EntryOf(step)?.OnEnter();
    }

    public void MoveSubNext()
    {
        CheckInflowLog();
        Graph.Current?.OnExit();
        if (IsLastStep()) return;
        foreach (var node in exit) node.OnEnter();
    }

    public void CheckInflowLog()
    {
        if (TutorialSystem.IsOptionPopup || !IsGameFlow || _isSendFlow) return;
        _isSendFlow = true;
        Publisher.UserInflowIndex(GameFlow);
    }

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;

    /// <summary>The nodes whose exit leads here.</summary>
    public IEnumerable<TutorialBaseNode> enter => Graph.Nodes.Where(node => node.exit.Contains(this));
}
