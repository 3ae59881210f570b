/*
 * Holds the registered routines and, once a frame, steps them and then drops those that are done
 * or no longer registered.
 */
using Vorna;

namespace M;

/// <summary>Steps every registered routine once a frame.</summary>
internal sealed class MCoroutineManager : DSingleton<MCoroutineManager>
{
    private readonly List<MCoroutine> _routines = [];

    public void Add(MCoroutine routine)
    {
        if (!_routines.Contains(routine)) _routines.Add(routine);
    }

    protected override void OnFrame()
    {
        // A step may start another routine, which adds to the list, so the loop runs over a copy.
        foreach (var routine in _routines.ToArray())
        {
            try
            {
                if (routine.IsRegisted) routine.MoveNext();
            }
            catch (Exception error) { Debug.LogError(error); }
        }
        _routines.RemoveAll(routine => !routine.IsRegisted || routine.IsDone);
    }
}
