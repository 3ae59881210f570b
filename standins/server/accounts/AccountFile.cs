using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Vorna.Server;

/// <param name="Hash">The token itself isn't stored, so the file can't be used to log in.</param>
sealed record IssuedToken(string Hash, string UserKey, long Expires);

/// <param name="Links">The user key of each messenger account.</param>
sealed record AccountState(Dictionary<string, string> Links, IssuedToken[] Tokens);

/// <summary>"accounts.json", and a second copy to fall back on: without the links, a messenger account would start over.</summary>
sealed class AccountFile
{
    private readonly string _folder;
    private readonly string[] _copies;

    public AccountFile(string folder)
    {
        _folder = folder;
        _copies = [Path.Combine(folder, "accounts.json"), Path.Combine(folder, "accounts.copy.json")];
        State = _copies.Select(Read).FirstOrDefault(state => state != null) ?? new AccountState([], []);
    }

    public AccountState State { get; private set; }

    public void Save(AccountState state)
    {
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(state, AccountText.Default.AccountState);
        Directory.CreateDirectory(_folder);
        foreach (string path in _copies.Reverse())   // the first copy is the primary one, so it is written last
        {
            File.WriteAllBytes(path + ".new", text);
            File.Move(path + ".new", path, overwrite: true);
        }
        State = state;
    }

    private static AccountState? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            var state = JsonSerializer.Deserialize(File.ReadAllBytes(path), AccountText.Default.AccountState);
            return state != null && !state.Tokens.Contains(null) ? state : throw new JsonException("It contains a null.");
        }
        catch (JsonException error)
        {
            Console.Error.WriteLine($"{path} can't be read ({error.Message}). It is now {path}.damaged.");
            File.Move(path, path + ".damaged", overwrite: true);
            return null;
        }
    }
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(AccountState))]
[JsonSerializable(typeof(SignIn))]
[JsonSerializable(typeof(Grant))]
sealed partial class AccountText : JsonSerializerContext
{
    public static void WarmUp(string key)
    {
        static void RoundTrip<T>(T value, JsonTypeInfo<T> type) =>
            JsonSerializer.Deserialize(JsonSerializer.SerializeToUtf8Bytes(value, type), type);

        RoundTrip(new AccountState(new() { [key] = key }, [new(key, key, 0)]), Default.AccountState);
        RoundTrip(new SignIn(key), Default.SignIn);
        RoundTrip(new Grant(key, key), Default.Grant);
    }
}
