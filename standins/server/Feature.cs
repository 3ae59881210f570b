using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>
/// One area of the game on the server. Subclasses are found by reflection. They have no fields: state belongs in <see cref="Player"/>
/// or in the feature's own tables. The class name is stored, so renaming it needs a migration.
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

    /// <summary>
    /// SQL that creates and alters its tables. Each step runs once per database: add new ones at the end, never edit one.
    /// </summary>
    public virtual string[] Migrations => [];

    public virtual void Serve(Requests requests) { }

    /// <summary>Called once per player, before the other hooks; also for players saved before this feature existed.</summary>
    public virtual void OnNewPlayer(Turn turn) { }

    /// <param name="lastWeek">The Monday of the player's last request, however long ago; null for a new player.</param>
    public virtual void OnNewWeek(Turn turn, DateTime? lastWeek) { }

    /// <param name="lastDay">The day of the player's last request, however long ago; null for a new player.</param>
    public virtual void OnNewDay(Turn turn, DateTime? lastDay) { }

    /// <summary>
    /// Called when the calendar has followed a clock that was set back, and when that clock comes to a day again that had begun before.
    /// Stored times may then lie far ahead, or be older than they seem.
    /// </summary>
    /// <param name="before">The time at which the clock was set to <see cref="Turn.Now"/>.</param>
    public virtual void OnClockSet(Turn turn, DateTimeOffset before) { }

    /// <summary>Called before every request, after the new week and day hooks, for anything else that depends on the time.</summary>
    public virtual void CatchUp(Turn turn) { }

    /// <summary>Notifies queued here with <see cref="Turn.KeepForLobby"/> are still sent with this lobby entry.</summary>
    public virtual void OnLobbyEntry(Turn turn) { }

    /// <summary>Called when an ordinary stage has been paid for; not for the tutorial's stages.</summary>
    public virtual void OnStageBegun(Turn turn, Run run, VORNA_REQ_PlayStage request, VORNA_RES_PlayStage answer) { }

    /// <summary>Called when an ordinary stage has ended, after its coins, experience and best scores are counted.</summary>
    public virtual void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer) { }

    /// <summary>Called once per level, even when several are reached at once.</summary>
    public virtual void OnLevelReached(Turn turn, int level) { }

    /// <summary>
    /// Called when the player gets a new toy. For the first toy, that may be before this feature's <see cref="OnNewPlayer"/>.
    /// </summary>
    public virtual void OnNewToy(Turn turn, Toy toy) { }

    /// <summary>Called when the player accepts a heart request; the sender is to get a heart.</summary>
    public virtual void OnHeartRequestGranted(Turn turn, MailSender sender) { }

    /// <summary>
    /// Fills in this feature's part of the state pushes. Called before and after each request to find what has changed, so it must be
    /// quick, have no side effects, and handle a player for whom <see cref="OnNewPlayer"/> hasn't run.
    /// </summary>
    public virtual void Describe(Turn turn, PlayerState state) { }
}
