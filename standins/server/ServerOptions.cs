namespace Vorna.Server;

public sealed record ServerOptions
{
    /// <summary>0 picks a free port.</summary>
    public int Port { get; init; }

    /// <summary>The folder with the built bundles to download, or null to serve none.</summary>
    public string? Content { get; init; }

    /// <summary>The random seed, for reproducible draws.</summary>
    public int? Seed { get; init; }

    /// <summary>New players start in the lobby and get no guides. On in tests; off in the game and the standalone server.</summary>
    public bool SkipsTutorial { get; init; } = true;

    /// <summary>Whether the server requests and stores reports of running stages.</summary>
    public bool WatchesPlayers { get; init; } = true;

    /// <summary>The key that the store must send with a purchase confirmation; null accepts any local caller.</summary>
    public string? StoreKey { get; init; }

    /// <summary>Failures to simulate, such as "VORNA_REQ_ClearStage=lost"; see <see cref="Fault"/>.</summary>
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>Enables the developer commands, which let anybody edit their own account.</summary>
    public bool ServesDevelopers { get; init; }

    /// <summary>With <see cref="ServesDevelopers"/>, whoever knows this token may log in with any user key. Null accepts none.</summary>
    public string? DeveloperToken { get; init; }

    /// <summary>Set by the server itself, for its features.</summary>
    internal AccountService Accounts { get; init; } = null!;

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>The URL of <see cref="Content"/>. A function, because a free port is known only once the server listens.</summary>
    internal Func<string> ContentAddress { get; init; } = () => "";

    internal IReadOnlyList<Feature> Features { get; init; } = Feature.All;
}
