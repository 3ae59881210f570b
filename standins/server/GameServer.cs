using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>Answers the game's requests, one after another. It knows nothing of how they come.</summary>
sealed class GameServer : IDisposable
{
    private readonly Lock _one = new();
    private readonly ServerOptions _options;
    private readonly Requests _requests = new();
    private readonly Random _chance;

    // Both take their time, and a game that has just been started has other things to do first.
    private readonly Task<Rules> _reading = Task.Run(() => new Rules());
    private readonly Task<PlayerStore> _opening;

    public GameServer(string folder, ServerOptions options)
    {
        _options = options;
        _opening = Task.Run(() => new PlayerStore(folder));
        _chance = new Random(options.Seed ?? System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
    }

    /// <summary>The answer to a request's bytes; to any bytes.</summary>
    /// <param name="name">What the request was sent as.</param>
    public byte[] Answer(string name, byte[] body)
    {
        try
        {
            var (header, request) = RequestReader.Read(name, body);
            lock (_one)
                return Answer(header, request);
        }
        catch (Refusal refusal)
        {
            return Error(refusal.Code, refusal.Message);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{name}: {error}");
            return Error(VORNA_ENUM_ErrCode.ERR_FAILED, "The server failed.");
        }
    }

    public void Dispose()
    {
        lock (_one)
        {
            ((Task)_opening).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
            if (_opening.IsCompletedSuccessfully)
                _opening.Result.Dispose();
        }
    }

    private byte[] Answer(VORNA_REQ_Header header, IMessage request)
    {
        if (!_requests.TryGet(request, out var handler))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_MESSAGE_NOT_FOUND, $"{request.GetName()} is not served yet.");

        var (rules, store) = (_reading.GetAwaiter().GetResult(), _opening.GetAwaiter().GetResult());
        using var transaction = store.Begin();
        var player = request is VORNA_REQ_Login login ? Account.Enter(store, login) : Known(store, header);
        var turn = new Turn(player, _options.Time.GetUtcNow(), rules, _chance, store, _options);
        long? key = handler.Key?.Invoke(request);
        byte[]? given = key != null ? store.Answered(player.UserNo, request.GetName(), key.Value) : null;
        Calendar.CatchUp(turn);
        var before = PlayerState.Of(turn);

        var answer = new MessageWriter();
        if (given != null)
        {
            // The answer was lost on its way. What the player owns may have changed since.
            given.CopyTo(answer.Take(given.Length));
            turn.TellsAll = true;
        }
        else
        {
            var main = handler.Answer(turn, request);
            new VORNA_RES_Header { errMessage = "" }.Save(answer);
            answer.SaveFrame(main);
        }
        foreach (var table in turn.Tables)
            answer.SaveFrame(table);
        foreach (var (state, old) in PlayerState.Of(turn).Zip(before))
        {
            if (turn.TellsAll || !MessageWriter.Bytes(state).SequenceEqual(MessageWriter.Bytes(old)))
                answer.SaveFrame(state);
        }
        foreach (var message in turn.Along)
            answer.SaveFrame(message);

        byte[] written = answer.ToArray();
        store.Save(player);
        if (key != null && given == null)
            store.KeepAnswer(player.UserNo, request.GetName(), key.Value, written);
        transaction.Commit();
        return written;
    }

    private static Player Known(PlayerStore store, VORNA_REQ_Header header)
    {
        var player = store.Find(header.userNo);
        return player != null && Sessions.IsOf(player, header.sessionId)
            ? player
            : throw new Refusal(VORNA_ENUM_ErrCode.ERR_UNAUTHORIZED_USER);
    }

    /// <summary>An answer that says no more than what went wrong.</summary>
    public static byte[] Error(VORNA_ENUM_ErrCode code, string text) =>
        MessageWriter.Bytes(new VORNA_RES_Header { errCode = (int)code, errMessage = text });
}
