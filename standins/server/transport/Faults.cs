using System.Globalization;
using Microsoft.AspNetCore.Http;
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>
/// The failures to simulate, by request name. Written as "VORNA_REQ_PlayStage=lost", with a number where the kind needs one
/// ("=delay:8", "=error:20021") and, after an x, how often ("=lost x1"); otherwise each time.
/// </summary>
public sealed class Faults
{
    private readonly Dictionary<string, Fault> _faults = [];

    internal Faults(IEnumerable<string> faults)
    {
        foreach (string fault in faults)
            Set(fault);
    }

    /// <summary>Called first with each request's name. It may set a fault for it, and the request waits until its task ends.</summary>
    internal Func<string, Task> Arriving { get; set; } = _ => Task.CompletedTask;

    /// <summary>Called with a request's name, key and body and with its answer, also when a fault keeps that from the game.</summary>
    internal Action<string, string?, byte[], byte[]> Answered { get; set; } = (_, _, _, _) => { };

    public void Set(string fault)
    {
        string[] parts = fault.Split('=', ' ');
        string[] kind = parts.Length > 1 ? parts[1].Split(':') : [];
        int number = 0, times = int.MaxValue;
        if (kind.Length is not (1 or 2) || !Enum.TryParse<FaultKind>(kind[0], ignoreCase: true, out var what)
            || kind.Length == 2 && !int.TryParse(kind[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out number)
            || parts.Length > 2 && !int.TryParse(parts[2].TrimStart('x'), NumberStyles.None, CultureInfo.InvariantCulture, out times))
        {
            throw new ArgumentException(
                $"'{fault}' is no fault. Kinds: {string.Join(", ", Enum.GetNames<FaultKind>()).ToLowerInvariant()}.");
        }
        lock (_faults)
            _faults[parts[0]] = new Fault(what, number, times);
    }

    public void Clear()
    {
        lock (_faults)
            _faults.Clear();
    }

    internal Fault? Take(string request)
    {
        lock (_faults)
        {
            if (!_faults.TryGetValue(request, out var fault) || fault.Times < 1) return null;
            _faults[request] = fault with { Times = fault.Times - 1 };
            return fault;
        }
    }
}

enum FaultKind
{
    /// <summary>Answers after the given seconds. The game times out after seven.</summary>
    Delay,

    /// <summary>The request never arrives.</summary>
    Dropped,

    /// <summary>The request takes effect, but its answer doesn't arrive.</summary>
    Lost,

    /// <summary>The request is refused with this code.</summary>
    Error,

    /// <summary>The request takes effect, but the connection breaks in the middle of its answer.</summary>
    Cut,

    /// <summary>The request takes effect, and the answer is empty (status 202).</summary>
    Silent,

    /// <summary>The request takes effect, but its answer includes an unknown message.</summary>
    Unknown,
}

sealed record Fault(FaultKind Kind, int Number, int Times)
{
    /// <summary>Applies the fault and returns the bytes still to send, or null.</summary>
    public async Task<byte[]?> Answer(HttpContext context, Func<byte[]> answer)
    {
        switch (Kind)
        {
            case FaultKind.Delay:
                await Task.Delay(TimeSpan.FromSeconds(Number));
                return answer();
            case FaultKind.Lost:
                answer();
                context.Abort();
                return null;
            case FaultKind.Error:
                return GameServer.Error((VORNA_ENUM_ErrCode)Number, "asked for");
            case FaultKind.Cut:
                byte[] whole = answer();
                context.Response.ContentLength = whole.Length;
                await context.Response.Body.WriteAsync(whole.AsMemory(0, whole.Length / 2));
                await context.Response.Body.FlushAsync();
                context.Abort();
                return null;
            case FaultKind.Silent:
                answer();
                context.Response.StatusCode = StatusCodes.Status202Accepted;
                return null;
            case FaultKind.Unknown:
                return [.. answer(), 0, 0, 0, 4, 0, 0, 0, 7];
            default:
                context.Abort();
                return null;
        }
    }
}
