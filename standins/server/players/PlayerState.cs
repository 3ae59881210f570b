/*
 * Turns a player into the ordered list of push messages that carry the state to the game, and
 * tells which of them differ between two moments. The constructor fills in what the player's own
 * fields give, then each feature completes the shared message objects, and only after that is
 * every push encoded to bytes. ChangedSince compares these bytes by position, which works because
 * the constructor lays out the same kinds of push in the same order for each instance. Turn takes
 * one state when a request first touches another player and a second one when it saves.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>The player's state, as the pushes that carry it to the game. Features add theirs in <see cref="Feature.Describe"/>.</summary>
sealed class PlayerState
{
    // Encoded immediately, because a push may share a list with the player, which the request then changes.
    private byte[][] _bytes = [];

    private PlayerState(Turn turn)
    {
        // Levels.Of supplies the row for the current level, which gives both the bar's length and
        // the score bonus below.
        var (player, rules) = (turn.Player, turn.Rules);
        var level = Levels.Of(rules, player.Level);
        Characters = new()
        {
            equippedCharacterId = player.EquippedToy,
            characterList = player.Toys.ConvertAll(toy => Toys.Info(rules, toy)),
        };
        Pushes =
        [
            new VORNA_PUSH_UserInfo
            {
                // levelProgress is a whole percentage, cut off and not rounded: 50 of 120 gives
                // 41. The factor 100L makes the product a long, so a large Exp can't overflow it.
                exp = player.Exp, maxExp = level.Exp, level = player.Level, scoreBonus = level.ScoreBonus,
                levelProgress = (int)(100L * player.Exp / level.Exp),
            },
            Hearts.Info(turn),
            new VORNA_PUSH_CoinInfo { count = player.Coins, maxCount = rules.Setting("CoinMax") },
            new VORNA_PUSH_RubyInfo { count = player.Rubies, maxCount = rules.Setting("RubyMax") },
            Tickets(turn),
            new VORNA_PUSH_DioramaElementInfo
            {
                elementList = [.. Held(turn, VORNA_ENUM_Item.DIORAMA_ELEMENT)
                    .Select(held => new VORNA_ST_DioramaElement { id = held.Id, count = held.Count })],
            },
            // After the stones: the game redraws its toys on this push, and counts the stones to mark the homes that can grow.
            Characters,
            Mail,
            Friends,
            Notices,
            new VORNA_PUSH_DioramaStepUpInfo { stepUpCount = player.Toys.Count(toy => Homes.CanStepUp(turn, toy)) },
            Events,
            ToyMissions,
            new VORNA_PUSH_NecessaryTutorialInfo
            {
                remainPhase1 = player.TutorialPhases.Contains(1), remainPhase2 = player.TutorialPhases.Contains(2),
                remainPhase3 = player.TutorialPhases.Contains(3), remainPhase4 = player.TutorialPhases.Contains(4),
            },
        ];
    }

    /// <summary>
    /// The properties from here to ToyMissions are the very objects that stand in Pushes, so what a
    /// feature writes into them is also what gets encoded and sent.
    /// </summary>
    public VORNA_PUSH_CharacterInfo Characters { get; }
    public VORNA_PUSH_MailInfo Mail { get; } = new();
    public VORNA_PUSH_FriendInfo Friends { get; } = new();
    public VORNA_PUSH_NoticeInfo Notices { get; } = new();
    public VORNA_PUSH_EventInfo Events { get; } = new() { eventAttribute = "" };
    public VORNA_PUSH_ToyMissionInfo ToyMissions { get; } = new();

    /// <summary>All of them, in the order in which they are sent.</summary>
    public IMessage[] Pushes { get; }

    public static PlayerState Of(Turn turn)
    {
        var state = new PlayerState(turn);
        // Must come before the encoding below: anything a feature changed later would be missing
        // from the comparison.
        foreach (var feature in turn.Features)
            feature.Describe(turn, state);
        state._bytes = Array.ConvertAll(state.Pushes, MessageWriter.Bytes);
        return state;
    }

    /// <summary>The ids of the pushes that differ.</summary>
    public IEnumerable<int> ChangedSince(PlayerState before) =>
        Pushes.Where((_, i) => !_bytes[i].SequenceEqual(before._bytes[i])).Select(push => push.GetID());

    private static VORNA_PUSH_TicketInfo Tickets(Turn turn)
    {
        var info = new VORNA_PUSH_TicketInfo();
        // Only items with an entry in the player's dictionary are visited; for the others the
        // message keeps its initial values.
        foreach (var (id, count) in turn.Player.Items)
        {
            if (!turn.Rules.Items.TryGetValue(id, out var item))
                continue;   // the item has been removed from the tables
            switch ((VORNA_ENUM_Item)item.itemType)
            {
                // Character id 0 marks a ticket for no particular toy, which has a counter of its
                // own; other tickets are counted by toy. The guarded case must stand before the
                // general one.
                case VORNA_ENUM_Item.CHARACTER_TICKET when item.characterId == 0: info.characterExpTicket = count; break;
                case VORNA_ENUM_Item.CHARACTER_TICKET: info.characterExpTicketDict[item.characterId] = count; break;
                case VORNA_ENUM_Item.CHARACTER_SKILL_TICKET when item.characterId == 0: info.characterSkillExpTicket = count; break;
                case VORNA_ENUM_Item.CHARACTER_SKILL_TICKET: info.characterSkillExpTicketDict[item.characterId] = count; break;
                case VORNA_ENUM_Item.PREMIUM_GACHA_TICKET: info.premiumGachaTicket = count; break;
                // Matches by the numeric order of the enum, so a member added between these two
                // would be counted as a booster ticket too. The key is the buff's id, not the
                // item's.
                case >= VORNA_ENUM_Item.SCORE_UP_TICKET and <= VORNA_ENUM_Item.BUBBLE_BLOCK_CREATE_COND_DOWN_TICKET:
                    info.boosterItemTicketMap[item.buffId] = count;
                    break;
            }
        }
        return info;
    }

    /// <summary>
    /// Goes through the rules' items and not the player's, so an item that the player doesn't hold
    /// is still listed, with a count of 0.
    /// </summary>
    private static IEnumerable<(int Id, int Count)> Held(Turn turn, VORNA_ENUM_Item type) =>
        from item in turn.Rules.Items
        where item.Value.itemType == (int)type
        select (item.Key, turn.Player.Items.GetValueOrDefault(item.Key));
}
