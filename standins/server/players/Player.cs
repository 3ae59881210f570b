using System.Text.Json.Serialization;

namespace Vorna.Server;

/// <summary>
/// A player's stored state; features add members in partial classes. It is stored as a whole, and members that an older save lacks keep
/// their initial values.
/// </summary>
sealed partial class Player
{
    public long UserNo { get; set; }
    public string Nickname { get; set; } = "";

    /// <summary>The hash of the current session. The session itself isn't stored, so the database can't be used to log in.</summary>
    public string Session { get; set; } = "";

    /// <summary>The seed of <see cref="Turn.RandomFor"/>.</summary>
    public int Seed { get; set; }

    public int Level { get; set; } = 1;
    public int Exp { get; set; }

    public int Hearts { get; set; }

    /// <summary>When the next heart started charging.</summary>
    public DateTimeOffset ChargingSince { get; set; }

    public int Coins { get; set; }
    public int Rubies { get; set; }

    /// <summary>The number held of each item: tickets, magic stones and so on.</summary>
    public SortedDictionary<int, int> Items { get; set; } = [];

    /// <summary>Timed buffs and when they expire.</summary>
    public SortedDictionary<int, DateTimeOffset> Buffs { get; set; } = [];

    public List<Toy> Toys { get; set; } = [];
    public int EquippedToy { get; set; }

    public long BestScore { get; set; }
    public long WeeklyBest { get; set; }

    /// <summary>The day of the last request, and its Monday.</summary>
    public DateTime Day { get; set; }
    public DateTime Week { get; set; }
    public bool IsNewDayUntold { get; set; }

    /// <summary>Days that the player was in before the clock was set back. They don't begin again.</summary>
    public SortedSet<DateTime> DaysAhead { get; set; } = [];

    /// <summary>When the last request came.</summary>
    public DateTimeOffset LastSeen { get; set; }

    /// <summary>How far the player's time is ahead of a clock that is lost; see <see cref="Calendar.Now"/>.</summary>
    public TimeSpan ClockLostBy { get; set; }

    /// <summary>The features whose <see cref="Feature.OnNewPlayer"/> has run.</summary>
    public HashSet<string> MetFeatures { get; set; } = [];

    /// <summary>Notifies queued for the next lobby entry, by push id.</summary>
    public SortedDictionary<int, byte[]> KeptNotifies { get; set; } = [];

    /// <summary>The ids of the state pushes that other players' requests have changed.</summary>
    public HashSet<int> UntoldPushes { get; set; } = [];

    /// <summary>The phases of the tutorial that are still to come.</summary>
    public SortedSet<int> TutorialPhases { get; set; } = [];

    /// <summary>The number of the booster shop's last visit; each visit buys for one stage.</summary>
    public int ShopVisit { get; set; }

    public Run? Run { get; set; }
}

/// <summary>A toy that a player owns.</summary>
sealed partial class Toy
{
    public int Id { get; set; }
    public int Level { get; set; } = 1;
    public int Exp { get; set; }

    /// <summary>The last level that may be reached before the next gate is paid for.</summary>
    public int LevelCap { get; set; }
    public int ExpBeyondGate { get; set; }
    public int SkillLevel { get; set; } = 1;
    public int SkillExp { get; set; }

    /// <summary>How far its home is built.</summary>
    public int HomeStep { get; set; } = 1;
    public DateTimeOffset Since { get; set; }
}

/// <summary>The stage that a player is in.</summary>
sealed partial class Run
{
    public long StageSeq { get; set; }
    public StageKind Kind { get; set; }
    public List<int> Toys { get; set; } = [];

    /// <summary>The colour that each of those toys stands for.</summary>
    public Dictionary<int, int> Colors { get; set; } = [];
    public List<int> Buffs { get; set; } = [];

    /// <summary>The score at the game's last report, without bonuses.</summary>
    public int Points { get; set; }
    public bool IsContinueOffered { get; set; }
    public bool IsContinued { get; set; }
}

enum StageKind
{
    Ordinary,
    Practice,
    Tutorial,
}

// Source-generated, so that the first login doesn't wait for reflection.
[JsonSerializable(typeof(Player))]
sealed partial class PlayerText : JsonSerializerContext;
