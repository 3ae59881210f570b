using System.Security.Cryptography;
using System.Text;

namespace Vorna.Server;

/// <param name="GuestSecret">With <paramref name="Messenger"/>, this guest is to be linked.</param>
/// <param name="UserKey">The account that was signed in before.</param>
/// <param name="KeepsCurrent">The player's choice between two accounts; null if they haven't been asked yet.</param>
public sealed record SignIn(string? GuestSecret = null, string? Messenger = null, string? UserKey = null, bool? KeepsCurrent = null);

/// <param name="Token">Null if the messenger account has another game account, <paramref name="UserKey"/>, and nobody has chosen.</param>
/// <param name="Created">Seconds since 1970, as is <paramref name="Expires"/>.</param>
public sealed record Grant(string UserKey, string? Token, long Created = 0, long Expires = 0);

/// <summary>
/// The publisher's accounts: the SDK gets its tokens here, and the game server validates them. A user key is public and proves nothing.
/// A guest's key is derived from the guest's secret, so no guest depends on this service's file.
/// </summary>
public sealed class AccountService
{
    private const int LongestName = 128, MostTokens = 1000, MostTokensOfAccount = 8, MostLinks = 1000;

    private static readonly TimeSpan TokenLife = TimeSpan.FromDays(30);

    private readonly Lock _gate = new();
    private readonly Func<AccountFile> _open;
    private readonly TimeProvider _time;
    private readonly Dictionary<string, string> _offered = [];
    private Task<AccountFile> _opening;

    internal AccountService(string folder, TimeProvider time)
    {
        _time = time;
        _open = () => new AccountFile(folder);
        _opening = Task.Run(() =>
        {
            // The first hash and the first JSON are slow, so they are warmed up before the game needs them.
            AccountText.WarmUp(GuestKey(RandomText(1)));
            return _open();
        });
    }

    private AccountFile File
    {
        get
        {
            if (_opening.IsFaulted)
                _opening = Task.Run(_open);   // what stood in its way may be gone
            return _opening.GetAwaiter().GetResult();
        }
    }

    private AccountState State => File.State;

    /// <param name="turn">Counts up when an installation's guest has been linked and it needs a new one.</param>
    public static string GuestKey(string secret, int turn = 0) => Hash($"guest {turn} {secret}")[..32];

    /// <summary>Null if the request has no valid credentials.</summary>
    /// <exception cref="IOException">The accounts can't be stored; nothing has changed.</exception>
    public Grant? SignIn(SignIn request)
    {
        var (secret, messenger, userKey, keepsCurrent) = request;
        if ((secret ?? messenger) == null || secret?.Length is 0 or > LongestName || messenger?.Length is 0 or > LongestName)
            return null;
        lock (_gate)
        {
            string? guest = secret == null ? null : GuestOf(secret, userKey);
            if (messenger == null) return Issue(guest!, State.Links);

            string? existing = State.Links.GetValueOrDefault(messenger);
            if (guest == null && userKey != null && userKey != existing)
                return null;   // meanwhile it was linked to another account
            if (existing == null && State.Links.Count >= MostLinks) return null;
            if (guest != null && existing != null && existing != guest && keepsCurrent == null)
            {
                _offered[guest] = existing;
                return new Grant(existing, null);
            }
            string chosen = (keepsCurrent == false ? existing ?? guest : guest ?? existing) ?? RandomText(32);
            return Issue(chosen, new(State.Links) { [messenger] = chosen });
        }
    }

    public void SignOut(string token)
    {
        lock (_gate)
            File.Save(State with { Tokens = [.. State.Tokens.Where(issued => issued.Hash != Hash(token))] });
    }

    /// <summary>Whether this token was issued for this account, and hasn't expired.</summary>
    public bool Confirms(string userKey, string token) => OwnerOf(token) == userKey;

    /// <summary>The user key for which this token was issued; null for one that wasn't, or has expired.</summary>
    public string? OwnerOf(string token)
    {
        string hash = Hash(token);
        long now = _time.GetUtcNow().ToUnixTimeSeconds();
        lock (_gate)
            return State.Tokens.FirstOrDefault(issued => issued.Hash == hash && now < issued.Expires)?.UserKey;
    }

    /// <summary>Whether this account is linked to a messenger account.</summary>
    public bool IsLinked(string userKey)
    {
        lock (_gate)
            return State.Links.ContainsValue(userKey);
    }

    /// <summary>Whether the first account has proved, in this run of the service, that the second is the same player's.</summary>
    public bool IsChoosingBetween(string guestKey, string existingKey)
    {
        lock (_gate)
            return _offered.GetValueOrDefault(guestKey) == existingKey;
    }

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private static string RandomText(int length) => RandomNumberGenerator.GetHexString(length, lowercase: true);

    /// <summary>The guest that was signed in before, if it is one of this secret's; else the first of them that isn't linked.</summary>
    private string GuestOf(string secret, string? before)
    {
        var guests = Enumerable.Range(0, State.Links.Count + 1).Select(turn => GuestKey(secret, turn)).ToList();
        return guests.Find(key => key == before) ?? guests.First(key => !State.Links.ContainsValue(key));
    }

    private Grant Issue(string userKey, Dictionary<string, string> links)
    {
        string token = RandomText(64);
        var now = _time.GetUtcNow();
        var issued = new IssuedToken(Hash(token), userKey, (now + TokenLife).ToUnixTimeSeconds());
        var older = State.Tokens.Where(other => other.UserKey == userKey).SkipLast(MostTokensOfAccount - 1);
        File.Save(new AccountState(links, [.. State.Tokens.Except(older).TakeLast(MostTokens - 1), issued]));
        return new Grant(userKey, token, now.ToUnixTimeSeconds(), issued.Expires);
    }
}
