/*
 * Drives an enumerator through the states of COROUTINE_STATE. Subclasses supply Steps, either
 * before Start or in StartAdditional, and each MoveNext advances either the pending child or Steps
 * by one. A registered routine is stepped by MCoroutineManager; a yielded one is started
 * unregistered and stepped by the routine that waits for it.
 */
using System.Collections;
using Vorna.Engine;

namespace M;

/// <summary>Steps a sequence. It waits for a yielded routine, sequence or web request, and one step for anything else.</summary>
public abstract class MCoroutine : IMCoroutine, IEnumerator, IDisposable
{
    private MCoroutine? _childCoroutine;

    public bool IsDone => state == COROUTINE_STATE.DONE;
    public bool IsRegisted { get; private set; }
    public COROUTINE_STATE state { get; private set; }
    public Action<IMCoroutine>? DoneHandler { get; set; }
    public object? Current => Steps?.Current;

    protected IEnumerator? Steps { get; set; }
    protected bool IsProcessing => state == COROUTINE_STATE.PROCESSING;

    public IMCoroutine OnComplete(Action<IMCoroutine> handler)
    {
        DoneHandler = handler;
        return this;
    }

    public IMCoroutine Start(bool isRegist = true)
    {
        // A running routine keeps its registration, so yielding one that the manager already steps
        // doesn't step it twice.
        if (IsProcessing) return this;
        (state, IsRegisted) = (COROUTINE_STATE.PROCESSING, isRegist);
        if (isRegist) MCoroutineManager.Instance?.Add(this);
        StartAdditional();
        return this;
    }

    public IMCoroutine ReStart()
    {
        Stop();
        return Start();
    }

    public void Stop()
    {
        // The child and the hook matter only while running, but the state becomes STOP in any
        // case, even after DONE.
        if (IsProcessing)
        {
            IsRegisted = false;
            _childCoroutine?.Dispose();
            _childCoroutine = null;
            StopAdditional();
        }
        state = COROUTINE_STATE.STOP;
    }

    public bool MoveNext()
    {
        if (IsProcessing && Steps == null) Stop();
        // Only DONE returns false; a stopped routine, or one not yet started, still returns true.
        if (!IsProcessing) return !IsDone;
        if (_childCoroutine is { } child)
        {
            if (child is { IsProcessing: true, IsRegisted: false }) child.MoveNext();
            // A child that was stopped releases its parent just like one that is done. The
            // parent's own next step follows on the next call.
            if (!child.IsProcessing) _childCoroutine = null;
            return true;
        }
        if (!Steps!.MoveNext())
        {
            (Steps, state) = (null, COROUTINE_STATE.DONE);
            // The state is already DONE here, so a handler may call Start without being turned
            // away as still processing.
            DoneHandler?.Invoke(this);
            return false;
        }
        // MCoroutine is an IEnumerator too, so its case has to come first, or the routine would be
        // wrapped in another one.
        _childCoroutine = Current switch
        {
            MCoroutine routine => (MCoroutine)routine.Start(isRegist: false),
            IEnumerator steps => MCoroutiner.StartCoroutine(steps, null, isRegist: false),
            HttpCall request => MCoroutiner.StartCoroutine(Until(() => request.IsDone), null, isRegist: false),
            _ => null,
        };
        return true;
    }

    public void Reset() => ReStart();

    public virtual void Dispose()
    {
        Stop();
        (Steps, DoneHandler) = (null, null);
    }

    protected virtual void StartAdditional() { }
    protected virtual void StopAdditional() { }

    protected static IEnumerator Until(Func<bool> condition)
    {
        while (!condition()) yield return null;
    }
}
