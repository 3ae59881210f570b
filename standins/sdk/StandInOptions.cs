namespace Vorna.StandIn;

/// <summary>Everything that the stand-in needs from the program that hosts it.</summary>
/// <param name="Folder">Where it keeps its session, logs and other state.</param>
/// <param name="Servers">May still be starting.</param>
public sealed record StandInOptions(string Folder, Task<ServerAddresses> Servers)
{
    /// <summary>
    /// Shows a page and returns the index of the choice, or null if the page was closed. Called on any thread. By default nothing is
    /// shown and the first choice is taken.
    /// </summary>
    public Func<PublisherPage, Task<int?>> Show { get; init; } = page => Task.FromResult(page.UnattendedChoice);

    /// <summary>Opens a web page that a board links to; without it, boards have no links. Called on any thread.</summary>
    public Action<string>? OpenLink { get; init; }

    /// <summary>Called with true when work on an answer begins, and with false when all answers are given or wait for the player.</summary>
    public Action<bool>? OnBusy { get; init; }

    /// <summary>The language that the player has chosen for the game, such as "ko". By default the system's.</summary>
    public Func<string>? Language { get; init; }

    /// <summary>The id of an installation from before there were accounts. It becomes the guest's secret.</summary>
    public string FormerGuestSecret { get; init; } = "";

    /// <summary>Proves to the game server that a purchase report comes from the store.</summary>
    public string? StoreKey { get; init; }

    /// <summary>How long a question waits for the game's reply. Long, since a player may be choosing between accounts.</summary>
    public TimeSpan ReplyTimeout { get; init; } = TimeSpan.FromMinutes(5);

    public string DataFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "sdk-data");

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Encrypts a file's text before it is stored: the session, the guest and open purchases hold secrets.</summary>
    public Func<string, string> Seal { get; init; } = text => text;

    /// <summary>Decrypts what <see cref="Seal"/> has written. Returns null on failure.</summary>
    public Func<string, string?> Unseal { get; init; } = text => text;
}

/// <summary>Without a slash at the end. The account service must be on this machine.</summary>
public sealed record ServerAddresses(string Game, string Content, string Accounts);
