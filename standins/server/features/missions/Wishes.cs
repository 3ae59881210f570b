using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record WishPlace(int Stages, bool IsWithToy);
sealed record WishRule(int Level, int RewardId, int Amount, int ToyExp, int Rounds, int LastRewardId);

sealed partial class Rules
{
    public WishPlace[] WishPlaces => Rows<WishPlace>();
    public WishRule WishRule => Rows<WishRule>()[0];
}

sealed class Wish
{
    public int ToyId { get; set; }

    /// <summary>Null if the wish is just to be played with.</summary>
    public Measure? Measure { get; set; }
    public int Needed { get; set; }
    public int Count { get; set; }

    /// <summary>It is fulfilled, but its toy hasn't said thanks yet. The reward comes with the thanks.</summary>
    public bool IsUnthanked { get; set; }
}

sealed partial class Player
{
    public List<Wish> Wishes { get; set; } = [];
    public bool AreWishesUnseen { get; set; }
    public int WishRound { get; set; } = 1;

    /// <summary>Whether today has counted as a completed round, even if a new toy has added a wish since.</summary>
    public bool IsWishRoundDone { get; set; }

    /// <summary>Whether the lobby has yet to celebrate today's round.</summary>
    public bool IsWishRoundUntold { get; set; }
}

/// <summary>The toys' wishes of the day. Stages fulfil them, and their rewards are sent by mail.</summary>
sealed class Wishes : Feature
{
    private const int ToyExpReward = 10008;

    private static readonly int ThanksId = new VORNA_PUSH_AccomplishToyMissionNotify().GetID();

    private static readonly object MailAttribute = new { missionCategory = VORNA_ENUM_MissionCategory.TOY, isSetClear = false };
    private static readonly object LastMailAttribute = new { missionCategory = VORNA_ENUM_MissionCategory.TOY, isSetClear = true };

    public override void Serve(Requests requests) => requests.On<VORNA_REQ_EnterMissionLobby>(Enter);

    public override void OnNewDay(Turn turn, DateTime? lastDay)
    {
        var player = turn.Player;
        if (player.IsWishRoundDone)
            player.WishRound = player.WishRound % turn.Rules.WishRule.Rounds + 1;
        player.IsWishRoundDone = player.IsWishRoundUntold = false;
        // Yesterday's last rewards come without words.
        foreach (var wish in Unthanked(player))
            Reward(turn, wish);
        player.Wishes = [];
        IssueAndNotify(turn);
    }

    // Not on reaching the level: the stage that reached it would count towards wishes that the player hasn't seen.
    public override void OnLobbyEntry(Turn turn)
    {
        var player = turn.Player;
        if (player.Wishes.Count == 0)
            IssueAndNotify(turn);
        // The game shows one fulfilled wish a visit. The next one waits, and with it the end of the round.
        if (!player.KeptNotifies.ContainsKey(ThanksId) && Unthanked(player).FirstOrDefault() is { } fulfilled)
            turn.KeepForLobby(new VORNA_PUSH_AccomplishToyMissionNotify
            {
                toyMission = Record(turn, fulfilled),
                characterLevelUpResult = Reward(turn, fulfilled),
            });
        if (!player.IsWishRoundUntold || Unthanked(player).Any()) return;
        player.IsWishRoundUntold = false;
        turn.KeepForLobby(new VORNA_PUSH_CompleteToyMissionNotify());
    }

    public override void OnNewToy(Turn turn, Toy toy)
    {
        if (turn.Player.Wishes.Count > 0)
            Issue(turn);
    }

    public override void OnStageCleared(Turn turn, Run run, VORNA_REQ_ClearStage report, VORNA_RES_ClearStage answer)
    {
        var (player, rule) = (turn.Player, turn.Rules.WishRule);
        foreach (var wish in player.Wishes.FindAll(wish => wish.Count < wish.Needed))
        {
            if (MeasureOf(turn, wish) is { } measure)
                wish.Count += Measures.Of(measure, report, answer);
            else if (wish.ToyId == answer.equippedCharacterId)
                wish.Count++;
            wish.IsUnthanked = wish.Count >= wish.Needed;
        }
        if (player.IsWishRoundDone || player.Wishes.Count == 0 || player.Wishes.Exists(wish => wish.Count < wish.Needed))
            return;
        player.IsWishRoundDone = player.IsWishRoundUntold = true;
        if (player.WishRound == rule.Rounds)
            Mail.SendGift(turn, VORNA_ENUM_Mail.MISSION_REWARD, rule.LastRewardId, 1, LastMailAttribute);
    }

    public override void Describe(Turn turn, PlayerState state) =>
        state.ToyMissions.missionList = turn.Player.Wishes.ConvertAll(wish => Record(turn, wish));

    private static IMessage Enter(Turn turn, VORNA_REQ_EnterMissionLobby request)
    {
        var answer = new VORNA_RES_EnterMissionLobby { toyMissionInfo = Info(turn) };
        turn.Player.AreWishesUnseen = false;
        return answer;
    }

    private static void IssueAndNotify(Turn turn)
    {
        if (turn.Player.Level < turn.Rules.WishRule.Level) return;
        Issue(turn);
        turn.KeepForLobby(new VORNA_PUSH_RefreshedToyMissionInfoNotify { toyMissionInfo = Info(turn) });
    }

    /// <summary>Gives the day's free wish slots to toys that have no wish yet.</summary>
    private static void Issue(Turn turn)
    {
        var (player, wishes) = (turn.Player, turn.Player.Wishes);
        var chance = turn.RandomFor("wishes", Calendar.DayNumber(player.Day));
        Measure[] measures = [.. turn.Rules.Measures.Where(measure => measure.WishLevel <= player.Level)];
        chance.Shuffle(measures);
        int[] toys = [.. player.Toys.Select(toy => toy.Id).Except(wishes.Select(wish => wish.ToyId))];
        chance.Shuffle(toys);
        foreach (int toyId in toys.Take(turn.Rules.WishPlaces.Length - wishes.Count))
        {
            var place = turn.Rules.WishPlaces[wishes.Count];
            var measure = place.IsWithToy ? null : measures[wishes.Count];
            wishes.Add(new Wish { ToyId = toyId, Measure = measure, Needed = place.Stages * (measure?.PerStage ?? 1) });
            player.AreWishesUnseen = true;
        }
    }

    // A toy that the tables don't have at present says nothing.
    private static IEnumerable<Wish> Unthanked(Player player) =>
        player.Wishes.Where(wish => wish.IsUnthanked && player.Toys.Exists(toy => toy.Id == wish.ToyId));

    private static VORNA_ST_CharacterLevelUpResult Reward(Turn turn, Wish wish)
    {
        var rule = turn.Rules.WishRule;
        wish.IsUnthanked = false;
        Mail.SendGift(turn, VORNA_ENUM_Mail.MISSION_REWARD, rule.RewardId, rule.Amount, MailAttribute);
        return Toys.Grow(turn, turn.Player.Toys.Single(toy => toy.Id == wish.ToyId), rule.ToyExp);
    }

    /// <summary>From the rules, which may have changed since the wish was stored.</summary>
    private static Measure? MeasureOf(Turn turn, Wish wish) =>
        Array.Find(turn.Rules.Measures, measure => measure.Kind == wish.Measure?.Kind) ?? wish.Measure;

    private static VORNA_ST_ToyMissionInfo Info(Turn turn) => new()
    {
        isRefreshed = turn.Player.AreWishesUnseen,
        round = turn.Player.WishRound,
        remainTime = (long)Math.Ceiling((Calendar.StartOf(turn, turn.Player.Day.AddDays(1)) - turn.Now).TotalSeconds),
        lastRoundReward = Rewards.Of(turn.Rules, turn.Rules.WishRule.LastRewardId, 1),
    };

    private static VORNA_ST_ToyMission Record(Turn turn, Wish wish)
    {
        var rule = turn.Rules.WishRule;
        int number = turn.Player.Wishes.IndexOf(wish) + 1;
        var measure = MeasureOf(turn, wish);
        string text = measure?.Text ?? "Mission_Measure_PlayWithMe";
        var mission = Measures.Mission(number, VORNA_ENUM_MissionCategory.TOY,
            measure?.Kind ?? VORNA_ENUM_Mission.INGAME_TOTAL_PLAY_CHARACTER, text, wish.Count, wish.Needed);
        mission.missionTitle = text + "_How";
        mission.rewardList = [Rewards.Of(turn.Rules, rule.RewardId, rule.Amount), Rewards.Of(turn.Rules, ToyExpReward, rule.ToyExp)];
        return new VORNA_ST_ToyMission { characterId = wish.ToyId, missionLevel = number, mission = mission };
    }
}
