using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>
/// One subject of the game on the server. Every class that derives from this is found by itself. It has no fields: what it
/// keeps belongs to <see cref="Player"/> or to its own tables. Its name is stored, so renaming it takes a migration.
/// </summary>
abstract class Feature
{
    public static IReadOnlyList<Feature> All { get; } =
    [
        .. typeof(Feature).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)
            .Select(type => (Feature)Activator.CreateInstance(type)!)
            .OrderBy(feature => feature.Order).ThenBy(feature => feature.Name, StringComparer.Ordinal),
    ];

    public string Name => GetType().Name;

    /// <summary>Lower numbers are called first; equal ones by name.</summary>
    public virtual int Order => 0;

    /// <summary>SQL that makes and changes its tables. Each step runs once for a file: add new ones at the end, never edit one.</summary>
    public virtual string[] Migrations => [];

    public virtual void Serve(Requests requests) { }

    /// <summary>Once for each player, before all else; also for one who was saved before this feature existed.</summary>
    public virtual void OnNewPlayer(Turn turn) { }

    /// <param name="lastWeek">The Monday of the player's last request, however long ago; null for a new player.</param>
    public virtual void OnNewWeek(Turn turn, DateTime? lastWeek) { }

    /// <param name="lastDay">The day of the player's last request, however long ago; null for a new player.</param>
    public virtual void OnNewDay(Turn turn, DateTime? lastDay) { }

    /// <summary>Before every request, after the new week and day: for what happens at any hour.</summary>
    public virtual void CatchUp(Turn turn) { }

    /// <summary>What is kept here with <see cref="Turn.KeepForLobby"/> still goes with this entry.</summary>
    public virtual void OnLobbyEntry(Turn turn) { }

    /// <summary>An ordinary stage has been paid for. The tutorial's stages don't come here.</summary>
    public virtual void OnStageBegun(Turn turn, Run run, VORNA_REQ_PlayStage request, VORNA_RES_PlayStage answer) { }

    /// <summary>An ordinary stage has ended, and its coins, experience and best scores are counted already.</summary>
    public virtual void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer) { }

    /// <summary>Once for each level, also when several are reached at once.</summary>
    public virtual void OnLevelReached(Turn turn, int level) { }

    /// <summary>A toy that the player didn't have. The first one may come before this feature's <see cref="OnNewPlayer"/>.</summary>
    public virtual void OnNewToy(Turn turn, Toy toy) { }

    /// <summary>The player has said yes to a mail that asked for a heart: whoever sent it is to get one.</summary>
    public virtual void OnHeartRequestGranted(Turn turn, MailSender sender) { }

    /// <summary>
    /// Fills in its share of the pushes. Called before catching up and after the request, to find what has changed: so it must be
    /// quick, change nothing, and bear a player whom it hasn't met yet.
    /// </summary>
    public virtual void Describe(Turn turn, PlayerState state) { }
}
