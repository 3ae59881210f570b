namespace Vorna.Server;

/// <summary>How a local server behaves.</summary>
public sealed record ServerOptions
{
    /// <summary>0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>The folder with the built bundles to download, or null to serve none.</summary>
    public string? Content { get; init; }

    /// <summary>Where random draws begin; the same number gives the same draws.</summary>
    public int? Seed { get; init; }

    /// <summary>New players begin in the lobby, and no guides come. Tests have it so; the game and the server's program don't.</summary>
    public bool SkipsTutorial { get; init; } = true;

    /// <summary>Reports of stages in play are asked for and kept.</summary>
    public bool WatchesPlayers { get; init; } = true;

    /// <summary>What the store proves itself with when it tells of a purchase; null believes anybody on this machine.</summary>
    public string? StoreKey { get; init; }

    /// <summary>Trouble to make on purpose, such as "VORNA_REQ_ClearStage=lost"; see <see cref="Fault"/>.</summary>
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>Serves the commands with which anybody can change their own account at will.</summary>
    public bool ServesDevelopers { get; init; }

    /// <summary>Set by the server itself, for its features.</summary>
    internal AccountService Accounts { get; init; } = null!;

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Where the game finds <see cref="Content"/>. With a free port that is known only once the server listens.</summary>
    internal Func<string> ContentAddress { get; init; } = () => "";

    internal IReadOnlyList<Feature> Features { get; init; } = Feature.All;
}
