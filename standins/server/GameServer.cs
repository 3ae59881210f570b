using System.Globalization;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>Answers the game's requests one at a time, independently of the transport.</summary>
sealed class GameServer : IDisposable
{
    private const int LongestKey = 64;

    private readonly Lock _gate = new();
    private readonly ServerOptions _options;
    private readonly Requests _requests;
    private readonly Random _chance;

    // Both are slow, so they load in the background while the game starts.
    private readonly Task<Rules> _reading = Task.Run(() => new Rules());
    private readonly Func<PlayerStore> _open;
    private Task<PlayerStore> _opening;

    /// <summary>Raised when a request throws anything but a <see cref="Refusal"/>. The game only gets a generic server error.</summary>
    public static event Action<string, Exception>? Failed;

    public GameServer(string folder, ServerOptions options)
    {
        Accounts = new AccountService(folder, options.Time);
        _options = options with { Accounts = Accounts };
        _requests = new Requests(options.Features);
        _open = () => PlayersFile.Open(folder, options.Features);
        _opening = Task.Run(_open);
        _chance = new Random(options.Seed ?? System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));
    }

    public AccountService Accounts { get; }

    private PlayerStore Store
    {
        get
        {
            if (_opening.IsFaulted)
                _opening = Task.Run(_open);   // what stood in its way may be gone
            return _opening.GetAwaiter().GetResult();
        }
    }

    /// <summary>Answers an encoded request. Malformed input gets an error answer.</summary>
    /// <param name="name">The request name that it was sent under.</param>
    /// <param name="idempotencyKey">The same for all retries of one request; null if the game sends none.</param>
    public byte[] Answer(string name, byte[] body, string? idempotencyKey = null)
    {
        try
        {
            var (header, request) = RequestReader.Read(name, body);
            if (idempotencyKey?.Length > LongestKey)
                throw new Refusal(VORNA_ENUM_ErrCode.ERR_REQUEST_PARAM_VALIDATE_FAIL);
            lock (_gate)
                return Answer(header, request, idempotencyKey);
        }
        catch (Refusal refusal)
        {
            return Error(refusal.Code, refusal.Message);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{name}: {error}");
            if (PlayersFile.IsFault(error))
                CloseAfter(error);
            Failed?.Invoke(name, error);
            return Error(VORNA_ENUM_ErrCode.ERR_FAILED, "The server failed.");
        }
    }

    /// <summary>Runs a change that has no player session, such as a store callback, in its own transaction between requests.</summary>
    public T Change<T>(Func<PlayerStore, Rules, T> change)
    {
        lock (_gate)
        {
            var store = Store;
            using var transaction = store.Begin();
            var result = change(store, _reading.GetAwaiter().GetResult());
            transaction.Commit();
            return result;
        }
    }

    public void Dispose()
    {
        lock (_gate)
            Close();
    }

    // The next request opens the file anew. Opened at once, a file that can't be written now would stay read-only for that request too.
    private void CloseAfter(Exception error)
    {
        lock (_gate)
        {
            Close();
            _opening = Task.FromException<PlayerStore>(error);
        }
    }

    private void Close()
    {
        ((Task)_opening).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        if (_opening.IsCompletedSuccessfully)
            PlayersFile.Close(_opening.Result);
    }

    private byte[] Answer(VORNA_REQ_Header header, IMessage request, string? idempotencyKey)
    {
        if (!_requests.Serves(request))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_MESSAGE_NOT_FOUND, $"{request.GetName()} is not served yet.");

        var (rules, store) = (_reading.GetAwaiter().GetResult(), Store);
        using var transaction = store.Begin();
        var player = request is VORNA_REQ_Login login ? Account.Enter(store, _options, login) : Known(store, header);
        var turn = new Turn(player, Calendar.Now(player, _options.Time.GetUtcNow()), rules, _chance, store, _options);
        UnknownToys.SortOut(turn);
        string? key = KeyOf(request, idempotencyKey);
        byte[]? given = key != null ? KeptAnswers.Find(turn, request.GetName(), key) : null;
        // A login gets the whole state. So does a retry, because the state may have changed since its answer was lost.
        var before = request is VORNA_REQ_Login || given != null ? null : PlayerState.Of(turn);
        Calendar.CatchUp(turn);

        var answer = new MessageWriter();
        if (given != null)
            given.CopyTo(answer.Take(given.Length));
        else
            WriteHead(answer, turn, _requests.Answer(turn, request));
        foreach (var message in turn.Tables.Concat(StateToSend(turn, before)).Concat(turn.ExtraMessages))
            answer.SaveFrame(message);

        byte[] written = answer.ToArray();
        turn.Save();
        if (key != null && given == null)
            KeptAnswers.Keep(turn, request.GetName(), key, written);
        transaction.Commit();
        return written;
    }

    // A login's answer holds the session, which mustn't be stored; and logging in twice does no harm.
    private string? KeyOf(IMessage request, string? idempotencyKey) =>
        request is VORNA_REQ_Login ? null : _requests.KeyOf(request)?.ToString(CultureInfo.InvariantCulture) ?? idempotencyKey;

    private static void WriteHead(MessageWriter answer, Turn turn, IMessage? main)
    {
        var (code, text) = turn.Error ?? (0, "");
        new VORNA_RES_Header { errCode = (int)code, errMessage = text }.Save(answer);
        if (main != null)
            answer.SaveFrame(main);
    }

    private static IMessage[] StateToSend(Turn turn, PlayerState? before)
    {
        var state = PlayerState.Of(turn);
        var untold = turn.Player.UntoldPushes;
        turn.Player.UntoldPushes = [];
        if (before == null || turn.SendsFullState) return state.Pushes;
        untold.UnionWith(state.ChangedSince(before));
        return Array.FindAll(state.Pushes, push => untold.Contains(push.GetID()));
    }

    private static Player Known(PlayerStore store, VORNA_REQ_Header header)
    {
        var player = store.Find(header.userNo);
        return player != null && Sessions.IsOf(player, header.sessionId)
            ? player
            : throw new Refusal(VORNA_ENUM_ErrCode.ERR_UNAUTHORIZED_USER);
    }

    /// <summary>An answer that contains only an error.</summary>
    public static byte[] Error(VORNA_ENUM_ErrCode code, string text) =>
        MessageWriter.Bytes(new VORNA_RES_Header { errCode = (int)code, errMessage = text });
}
