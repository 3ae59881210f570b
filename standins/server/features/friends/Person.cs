using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>What others may know of a player or a neighbour.</summary>
/// <param name="Toy">Null for a player who hasn't chosen one yet.</param>
sealed record Person(long Id, string Name, int Level, long BestScore, Toy? Toy, bool IsOnline)
{
    public string Key => PersonId.Key(Id);

    /// <summary>A neighbour looks out of a little house; a player has the equipped toy's face in a circle.</summary>
    public string Picture => PersonId.AsNeighbour(Id) != null ? PortraitOf(Name) : PortraitOf($"toy-{Toy?.Id ?? 1}");

    public MailSender AsSender => new(Key, Name, Picture);

    public static string PortraitOf(string name) => "portrait-" + name;

    public static Person? Find(Turn turn, long id)
    {
        if (PersonId.AsNeighbour(id) is { } number) return Neighbours.Profile(turn, number);
        var player = id == turn.Player.UserNo ? turn.Player : turn.Store.Find(id);
        return player == null ? null : Of(turn, player);
    }

    public static Person Of(Turn turn, Player player) => new(player.UserNo, player.Nickname, player.Level, player.BestScore,
        player.Toys.Find(toy => toy.Id == player.EquippedToy && turn.Rules.Characters.ContainsKey(toy.Id)),
        turn.Now - player.LastSeen < TimeSpan.FromMinutes(turn.Rules.FriendLimit.OnlineMinutes));

    /// <summary>This person as the requesting player sees them.</summary>
    public VORNA_ST_Friend AsFriend(Turn turn)
    {
        var tie = turn.Player.Ties.GetValueOrDefault(Id);
        var toy = Toy == null ? null : Toys.Info(turn.Rules, Toy);
        return new VORNA_ST_Friend
        {
            isOnline = IsOnline,
            isInvited = tie?.State == TieState.Invited,
            isProposed = tie?.State == TieState.Proposed,
            friendRequestId = tie?.State == TieState.Invited ? tie.RequestId : "",
            userLevel = Level,
            bestScore = BestScore,
            characterId = toy?.id ?? 0,
            characterLevel = toy?.curLevel ?? 0,
            characterSkillId = toy?.skill.id ?? 0,
            characterBlockScore = toy?.blockScore ?? 0,
            userKey = Key,
            nickname = Name,
            locale = "",
            thumbnail = Notices.PictureAddress(turn, Picture),
        };
    }
}
