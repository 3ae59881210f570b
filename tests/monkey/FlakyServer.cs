using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Tests;

/// <summary>
/// Makes a server delay, drop, cut off and refuse requests at random. The delays are in game time, so tests don't really wait.
/// </summary>
internal sealed class FlakyServer(int seed, Action<string> note)
{
    private static readonly string[] Breaks = ["dropped", "lost", "cut", "silent"];
    private static readonly VORNA_ENUM_ErrCode[] Refusals =
    [
        ERR_FAILED, ERR_NOT_ENOUGH_COIN, ERR_NOT_ENOUGH_RUBY, ERR_NOT_ENOUGH_HEART, ERR_EXCEED_MAX_COIN, ERR_EXCEED_MAX_ITEM,
        ERR_ALREADY_REWARDED, ERR_EVENT_FINISHED,
    ];

    private readonly Dictionary<string, Random> _randoms = [];
    private readonly HashSet<string> _broken = [];   // their retries are never refused: a real server repeats its first answer
    private readonly List<(double Until, TaskCompletionSource Gate)> _held = [];

    public bool IsOff { get; set; }

    public void Attach(Faults faults) => faults.Arriving = request =>
    {
        lock (_held)
        {
            var random = RandomFor(request);
            int mood = IsOff ? 100 : random.Next(100);
            string? fault = mood < 8 ? Breaks[random.Next(Breaks.Length)]
                : mood < 12 && !_broken.Contains(request) ? $"error:{(int)Refusals[random.Next(Refusals.Length)]}"
                : null;
            if (mood < 8) _broken.Add(request);
            else _broken.Remove(request);
            bool isLate = !IsOff && random.Next(4) == 0;
            note($"    {request} {fault} {(isLate ? "late" : "")}");
            if (fault != null) faults.Set($"{request}={fault} x1");
            return isLate ? Hold(random.NextDouble() * 4) : Task.CompletedTask;
        }
    };

    /// <summary>Releases the delayed requests that are due, or all of them.</summary>
    public void Release(bool all = false)
    {
        Loop.Advance(1);   // lets the requests already sent arrive
        lock (_held)
            foreach (var held in _held.FindAll(held => all || held.Until <= Clock.Time))
            {
                _held.Remove(held);
                Work.Begin();
                held.Gate.SetResult();
            }
    }

    private Task Hold(double seconds)
    {
        var gate = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _held.Add((Clock.Time + seconds, gate));
        Work.End();   // otherwise stepped frames would wait for the answer
        return gate.Task;
    }

    // One generator for each request name, since the requests of one frame arrive in any order.
    private Random RandomFor(string request)
    {
        if (!_randoms.TryGetValue(request, out var random))
            _randoms[request] = random = new Random(request.Aggregate(seed, (sum, letter) => unchecked(sum * 31 + letter)));
        return random;
    }
}
