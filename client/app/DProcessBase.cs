
namespace Vorna;

/// <summary>
/// Runs steps in the order of their keys. Each step calls <see cref="UpdateProcess"/> once when it is done; keys without a step are
/// passed over. There is one of each kind.
/// </summary>
public abstract class DProcessBase<T> where T : DProcessBase<T>, new()
{
    private readonly Dictionary<int, Action?> _processDict = [];
    private int _currProcessKey = -1;

    public static T Instance => field ??= new();

    /// <summary>Keys run from 0 to one below this.</summary>
    protected int processCount { get; set; }
    public Action? OnComplete { get; set; }

    /// <summary>Begins anew, without the steps of a run that was left before its end.</summary>
    public virtual void Initialize()
    {
        ClearAllProcess();
        _currProcessKey = -1;
    }

    public void AddProcess(int key, Action? onSubscribeAction) => _processDict.Add(key, onSubscribeAction);

    public void StartProcess(Action? onComplete)
    {
        OnComplete = onComplete;
        if (processCount != 0) UpdateProcess();
    }

    public void UpdateProcess()
    {
        do _currProcessKey++;
        while (_currProcessKey < processCount && _processDict.Count > 0 && !_processDict.ContainsKey(_currProcessKey));
        if (_processDict.Count == 0 || _currProcessKey >= processCount) CompleteProcess();
        else _processDict[_currProcessKey]?.Invoke();
    }

    public void ClearAllProcess() => _processDict.Clear();

    protected virtual void CompleteProcess()
    {
        ClearAllProcess();
        OnComplete?.Invoke();
    }
}
