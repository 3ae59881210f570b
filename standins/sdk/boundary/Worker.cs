using System.Collections.Concurrent;

namespace Vorna.StandIn;

/// <summary>
/// The stand-in's own thread. An operation starts inside its entry and continues here after each await, always holding
/// <see cref="Objects.Gate"/>, so services need no locks. Receivers are also called here, in order, without the lock.
/// </summary>
sealed class Worker : SynchronizationContext, IDisposable
{
    private static int _lastNumber;

    private readonly BlockingCollection<Action> _queue = [];
    private readonly Lock _counting = new();
    private readonly Troubles _troubles;
    private readonly Action<bool>? _onBusy;
    private readonly Thread _thread;
    private int _open;
    private bool _isStopped;

    public Worker(Troubles troubles, Action<bool>? onBusy)
    {
        (_troubles, _onBusy) = (troubles, onBusy);
        _thread = new Thread(Run) { Name = "SDK stand-in", IsBackground = true };
        _thread.Start();
    }

    public static Worker Running => LocalSdk.Current?.Worker ?? throw new InvalidOperationException("The SDK has ended.");

    public static int NextNumber() => ++_lastNumber;

    public void Answer(string operation, Action work, Action<Loan, Error?> notify) => Answer(operation, () =>
    {
        work();
        return Task.CompletedTask;
    }, notify);

    public void Answer(string operation, Func<Task> work, Action<Loan, Error?> notify) => Answer(operation, async () =>
    {
        await work();
        return true;
    }, (Loan loan, bool _, Error? error) => notify(loan, error));

    public void Answer<T>(string operation, Func<T> work, Action<Loan, T?, Error?> notify) =>
        Answer(operation, () => Task.FromResult(work()), notify);

    /// <summary>Calls the receiver exactly once, on success or failure, unless a failure is simulated for the operation.</summary>
    public void Answer<T>(string operation, Func<Task<T>> work, Action<Loan, T?, Error?> notify) => Begin(async () =>
    {
        var trouble = _troubles.Take(operation);
        if (trouble?.Kind == TroubleKind.Silent) return;
        var (answer, error) = await Attempt(work, trouble);
        Notify(loan => notify(loan, answer, error));
        if (trouble?.Kind == TroubleKind.Twice)
            Notify(loan => notify(loan, answer, error));
    });

    /// <summary>Begins work that nobody waits for.</summary>
    public void Begin(Func<Task> work)
    {
        var callers = Current;
        SetSynchronizationContext(this);
        _ = Guarded(work);
        SetSynchronizationContext(callers);
    }

    /// <summary>Queues a call of a receiver.</summary>
    public void Notify(Action<Loan> call) => Enqueue(() =>
    {
        using var loan = new Loan();
        call(loan);
    });

    /// <summary>Awaits external work and counts as busy meanwhile. Not for questions to the player.</summary>
    public async Task<T> WhileBusy<T>(Func<Task<T>> work)
    {
        Count(1);
        try
        {
            return await Task.Run(work);
        }
        finally
        {
            Count(-1);
        }
    }

    public override void Post(SendOrPostCallback d, object? state) => Enqueue(() =>
    {
        lock (Objects.Gate)
            d(state);
    });

    public void Dispose()
    {
        lock (_counting)
        {
            _isStopped = true;
            _queue.CompleteAdding();
        }
        _thread.Join(TimeSpan.FromSeconds(1));   // a caller's receiver may hang
        if (_open > 0)
            _onBusy?.Invoke(false);
    }

    private static async Task<(T? Answer, Error? Error)> Attempt<T>(Func<Task<T>> work, Trouble? trouble)
    {
        try
        {
            if (trouble?.Kind == TroubleKind.Error)
                return (default, new Error(trouble.Number, "This error was asked for."));
            if (trouble?.Kind == TroubleKind.Delay)
                await Task.Delay(TimeSpan.FromSeconds(trouble.Number));
            return (await work(), null);
        }
        catch (Refusal refusal)
        {
            return (default, refusal.Error);
        }
        catch (Exception failure)
        {
            Caller.Ignore(failure);
            return (default, new Error((int)ApiError.ApiUnknownError, failure.Message));
        }
    }

    private static async Task Guarded(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception failure)
        {
            Caller.Ignore(failure);
        }
    }

    private void Enqueue(Action action)
    {
        lock (_counting)
        {
            if (_isStopped) return;
            Count(1);
            _queue.Add(action);
        }
    }

    private void Count(int change)
    {
        lock (_counting)
        {
            if (_isStopped) return;
            bool wasBusy = _open > 0;
            _open += change;
            if (wasBusy != _open > 0)
                _onBusy?.Invoke(!wasBusy);
        }
    }

    private void Run()
    {
        SetSynchronizationContext(this);
        foreach (var action in _queue.GetConsumingEnumerable())
        {
            try
            {
                action();
            }
            catch (Exception failure)
            {
                Caller.Ignore(failure);
            }
            Count(-1);
        }
    }
}
