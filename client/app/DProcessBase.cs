
namespace Vorna;

/// <summary>
/// A singleton that runs steps in the order of their keys, skipping missing keys. Each step calls <see cref="UpdateProcess"/> once when
/// it is done.
/// </summary>
public abstract class DProcessBase<T> where T : DProcessBase<T>, new()
{
    private readonly Dictionary<int, Action?> _processDict = [];
    private int _currProcessKey = -1;

    public static T Instance => field ??= new();

    /// <summary>Keys range from 0 to processCount - 1.</summary>
    protected int processCount { get; set; }
    public Action? OnComplete { get; set; }

    /// <summary>Resets the process, dropping the steps of an unfinished run.</summary>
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
