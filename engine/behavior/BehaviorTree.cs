namespace Vorna.Engine;

/// <summary>Runs a behaviour tree on its object, one tick per frame after all other frame hooks. Disabling it pauses the tree.</summary>
[FrameOrder(1000)]
public sealed class BehaviorTree : Component
{
    private Dictionary<string, SharedVariable> _variables = [];
    private BehaviorTask? _root;
    private BehaviorTask[] _tasks = [];

    [Wired] public bool RestartWhenComplete { get; set; }
    public bool IsRunning { get; private set; }

    /// <summary>Builds the tree from text; <see cref="BehaviorTreeReader"/> describes the format.</summary>
    /// <exception cref="FormatException">The text has an error; the message gives the line.</exception>
    public void Load(string name, string text, Func<string, string?> findText)
    {
        Stop();
        var reader = new BehaviorTreeReader(findText);
        _root = reader.Read(name, text);
        (_variables, _tasks) = (reader.Variables, [.. reader.Tasks]);
        foreach (var task in _tasks) task.Tree = this;
    }

    public void SetVariable<T>(string name, T value)
    {
        if (_variables.GetValueOrDefault(name) is SharedVariable<T> known) known.Value = value;
        else _variables[name] = new SharedVariable<T> { Value = value };
    }

    public SharedVariable? GetVariable(string name) => _variables.GetValueOrDefault(name);

    /// <summary>Restarts from the root on the next tick.</summary>
    public void Start()
    {
        Stop();
        IsRunning = _root != null;
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        _root!.End();
        Complete();
    }

    protected internal override void OnFrame()
    {
        if (!IsRunning || _root!.Tick() == BehaviorStatus.Running) return;
        IsRunning &= RestartWhenComplete;
        Complete();
    }

    protected internal override void OnLateFrame()
    {
        foreach (var task in _tasks)
            if (task.IsRunning) task.OnLateUpdate();
    }

    protected internal override void OnDestroyed() => Stop();

    private void Complete()
    {
        foreach (var task in _tasks) task.OnTreeComplete();
    }
}
