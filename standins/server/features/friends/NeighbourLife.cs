/*
 * Makes the simulated neighbours act: they ask to be friends, accept proposals, and send or
 * request hearts. CatchUp works out what has fallen due by turn.Now, delivers it and moves
 * NeighbourMailUntil forward. The daily mail isn't stored but drawn again from the same seeds each
 * time, and that mark tells what was already sent. Answers to the player's own hearts, added by
 * Answer, wait in ComingHearts instead.
 */
using Vorna.Protocol;

namespace Vorna.Server;

sealed record FirstTie(int Number, TieState State);
sealed record NeighbourRequest(int EveryDays, int Waiting, int Soonest, int Latest);
sealed record NeighbourMail(int Hearts, int Requests, int Hours, int Answers, int Soonest, int Latest);
sealed record NeighbourGift(int Hearts, int RewardId, int Amount);

/// <summary>A heart that a neighbour is about to send back.</summary>
sealed record ComingHeart(long From, VORNA_ENUM_Mail Kind, DateTimeOffset At);

sealed partial class Rules
{
    public FirstTie[] FirstTies => Rows<FirstTie>();
    public NeighbourRequest NeighbourRequest => Rows<NeighbourRequest>()[0];
    public NeighbourMail NeighbourMail => Rows<NeighbourMail>()[0];
    public NeighbourGift NeighbourGift => Rows<NeighbourGift>()[0];
}

sealed partial class Player
{
    /// <summary>The neighbours' mail has been delivered up to this time.</summary>
    public DateTimeOffset NeighbourMailUntil { get; set; }
    public List<ComingHeart> ComingHearts { get; set; } = [];
    public int NeighbourAnswersToday { get; set; }
}

/// <summary>The neighbours' requests and mail. What is due is delivered at the player's next request.</summary>
sealed class NeighbourLife : Feature
{
    private static readonly object GiftAttribute =
        new { eventTitle = "Event_Title_NeighbourGift", eventType = VORNA_ENUM_Event.LOGIN_CONNECT };

    public override void Serve(Requests requests) =>
        requests.After<VORNA_REQ_ChangeNickname, VORNA_RES_ChangeNickname>((turn, request, _) =>
        {
            var taken = Enumerable.Range(0, Neighbours.Count).Select(Neighbours.NameOf)
                .Concat(turn.Rules.PaperFolk.Select(folk => folk.Name));
            if (taken.Select(Nicknames.Fold).Contains(Nicknames.Fold(request.nickname)))
                throw new Refusal(VORNA_ENUM_ErrCode.ERR_ALREADY_EXIST_NICKNAME);
        });

    public override void OnNewPlayer(Turn turn)
    {
        // The default time lies far in the past and would let the mail of earlier days through.
        turn.Player.NeighbourMailUntil = turn.Now;
        foreach (var (number, state) in turn.Rules.FirstTies)
            Ties.Set(turn, PersonId.OfNeighbour(number), state);
    }

    public override void OnNewDay(Turn turn, DateTime? lastDay)
    {
        var (player, rule) = (turn.Player, turn.Rules.NeighbourRequest);
        player.NeighbourAnswersToday = 0;
        int today = Calendar.DayNumber(player.Day);
        // Counts the multiples of EveryDays passed since the last day, so days away aren't lost:
        // with 3, going from day 10 to day 16 gives 5 - 3 = 2 requests. Without a last day it
        // gives 0.
        int due = today / rule.EveryDays - Calendar.DayNumber(lastDay ?? player.Day) / rule.EveryDays;
        int room = rule.Waiting - Ties.With(player, TieState.Invited).Count;
        long[] strangers = [.. Neighbours.Ids().Where(id => !player.Ties.ContainsKey(id))];
        turn.RandomFor("friend request", today).Shuffle(strangers);
        // Take gives nothing for a negative number, which occurs if more requests wait than the
        // rule allows.
        foreach (long id in strangers.Take(Math.Min(due, room)))
            Ties.Set(turn, id, TieState.Invited);
    }

    public override void OnClockSet(Turn turn, DateTimeOffset before)
    {
        turn.Player.NeighbourMailUntil = turn.Now;
        // No answer is ever scheduled beyond the longest delay, so after the clock is set back,
        // none may wait longer than that.
        var latest = turn.Now.AddMinutes(turn.Rules.NeighbourMail.Latest);
        turn.Player.ComingHearts = turn.Player.ComingHearts.ConvertAll(heart => heart.At > latest ? heart with { At = latest } : heart);
    }

    public override void CatchUp(Turn turn)
    {
        var player = turn.Player;
        // Proposals come first, so that new friends can already send mail in this round.
        AcceptProposals(turn);
        // OrderBy reads the whole list before the first delivery. The mark moves only afterwards,
        // because DailyMail reads it.
        foreach (var heart in DailyMail(turn).Concat(player.ComingHearts).Where(heart => heart.At <= turn.Now).OrderBy(heart => heart.At))
            Deliver(turn, heart);
        player.ComingHearts.RemoveAll(heart => heart.At <= turn.Now);
        if (turn.Now > player.NeighbourMailUntil)
            player.NeighbourMailUntil = turn.Now;
    }

    private static void Deliver(Turn turn, ComingHeart heart)
    {
        var gift = turn.Rules.NeighbourGift;
        // Somebody with more hearts than gift.Hearts gets the gift in place of a present; exactly
        // that many still brings a heart. Requests and replies are unaffected.
        if (heart.Kind == VORNA_ENUM_Mail.HEART_PRESENT && turn.Player.Hearts > gift.Hearts)
            Mail.SendGift(turn, VORNA_ENUM_Mail.EVENT_REWARD, gift.RewardId, gift.Amount, GiftAttribute);
        else
            Mail.SendFromFriend(turn, heart.Kind, Person.Find(turn, heart.From)!.AsSender, heart.At);
    }

    /// <summary>Schedules a neighbour's heart in return, unless the day's limit of answers is reached.</summary>
    public static void Answer(Turn turn, long id, VORNA_ENUM_Mail kind)
    {
        var (player, rule) = (turn.Player, turn.Rules.NeighbourMail);
        if (player.NeighbourAnswersToday >= rule.Answers) return;
        player.NeighbourAnswersToday++;
        // The upper end of Next is exclusive; the added 1 makes Latest itself possible.
        player.ComingHearts.Add(new ComingHeart(id, kind, turn.Now.AddMinutes(turn.Chance.Next(rule.Soonest, rule.Latest + 1))));
    }

    // A proposal waits while the player's list is full.
    private static void AcceptProposals(Turn turn)
    {
        var rule = turn.Rules.NeighbourRequest;
        foreach (long id in Ties.With(turn.Player, TieState.Proposed).Where(id => PersonId.AsNeighbour(id) != null))
        {
            var asked = turn.Player.Ties[id].Since;
            // Seeded by the neighbour and the time of asking, so each call finds the same delay
            // for a proposal; otherwise every request of the player would be a new try.
            int minutes = turn.RandomFor($"acceptance {id}", asked.ToUnixTimeSeconds()).Next(rule.Soonest, rule.Latest + 1);
            if (asked.AddMinutes(minutes) <= turn.Now && !Ties.IsFull(turn))
                Ties.Set(turn, id, TieState.Friends);
        }
    }

    /// <summary>What hasn't been sent yet, up to the end of today. Days whose mail would have expired are left out.</summary>
    private static IEnumerable<ComingHeart> DailyMail(Turn turn)
    {
        var (player, rule) = (turn.Player, turn.Rules.NeighbourMail);
        for (var day = player.Day.AddDays(-turn.Rules.Post.FriendDays); day <= player.Day; day = day.AddDays(1))
        {
            var start = Calendar.StartOf(turn, day);
            // A day's mail falls within its first rule.Hours hours, so a day whose span ends by
            // the mark has nothing left to send.
            if (start.AddHours(rule.Hours) <= player.NeighbourMailUntil) continue;
            var chance = turn.RandomFor("neighbours' mail", Calendar.DayNumber(day));
            // The hours are drawn first: they must stay the same when the friends change during the day.
            var times = Enumerable.Range(0, rule.Hearts + rule.Requests).Select(_ => start.AddSeconds(chance.Next(rule.Hours * 3600)))
                .ToList();
            long[] senders = [.. Ties.With(player, TieState.Friends).Where(id => PersonId.AsNeighbour(id) != null)];
            chance.Shuffle(senders);
            for (int i = 0; i < times.Count && senders.Length > 0; i++)
            {
                // The first rule.Hearts times are presents, the rest requests, and the friends
                // take turns: 3 friends and 5 times give senders 0, 1, 2, 0, 1.
                var kind = i < rule.Hearts ? VORNA_ENUM_Mail.HEART_PRESENT : VORNA_ENUM_Mail.HEART_REQUEST;
                // Strictly later, because mail at exactly the mark was already delivered when
                // CatchUp set it.
                if (times[i] > player.NeighbourMailUntil)
                    yield return new ComingHeart(senders[i % senders.Length], kind, times[i]);
            }
        }
    }
}
