/*
 * Handles what a player does with one owned toy: equipping it, paying to raise its level cap and
 * feeding it tickets. Each of these handlers finds the toy through Owned, which refuses unknown
 * ids. The two ticket handlers differ only in the ticket kind, the way experience is applied and
 * the cap, so they pass these to Spend, which checks the stock and uses tickets one at a time.
 * Answers that carry a toy's data are built after the change.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

/// <summary>What players do with their toys between stages: choose one, pay at a level gate, spend tickets.</summary>
sealed class Characters : Feature
{
    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterCharacterInven>((_, _) => new VORNA_RES_EnterCharacterInven());
        requests.On<VORNA_REQ_EquipCharacter>(EquipCharacter);
        requests.On<VORNA_REQ_UnlockCharacterLevel>(UnlockLevel);
        requests.On<VORNA_REQ_UseCharacterExpTicket>(UseExpTickets);
        requests.On<VORNA_REQ_UseCharacterSkillExpTicket>(UseSkillTickets);
    }

    public static Toy Owned(Turn turn, int id) => turn.Player.Toys.Find(toy => toy.Id == id) ?? throw new Refusal(ERR_CHARACTER_NOT_FOUND);

    /// <summary>
    /// Mirrors the conditions of UseExpTickets for a single ticket: room below the cap, and a
    /// ticket that fits this toy.
    /// </summary>
    public static bool CanUseExpTicket(Turn turn, Toy toy) =>
        toy.Level < toy.LevelCap && TicketFor(turn, VORNA_ENUM_Item.CHARACTER_TICKET, toy) != null;

    private static IMessage EquipCharacter(Turn turn, VORNA_REQ_EquipCharacter request)
    {
        turn.Player.EquippedToy = Owned(turn, request.characterId).Id;
        return new VORNA_RES_EquipCharacter { characterId = request.characterId };
    }

    private static IMessage UnlockLevel(Turn turn, VORNA_REQ_UnlockCharacterLevel request)
    {
        var toy = Owned(turn, request.characterId);
        var gate = Toys.Info(turn.Rules, toy);
        // A price below 1 means there is nothing to pay for at this level, so the request is
        // refused before the cap is touched.
        if (gate.unlockLevelCoin < 1) throw new Refusal(ERR_ITEM_LEVEL_UP_INVAILD);
        Rewards.Pay(turn, VORNA_ENUM_ProductPrice.COIN, gate.unlockLevelCoin);
        // The cap must rise before Grow runs, or the waiting experience would still meet the old
        // one. Here gate still holds the values read before the payment.
        toy.LevelCap = gate.nextUnlockLevel;
        Toys.Grow(turn, toy, 0);   // experience gathered at the gate is applied now
        return new VORNA_RES_UnlockCharacterLevel { character = Toys.Info(turn.Rules, toy) };
    }

    private static IMessage UseExpTickets(Turn turn, VORNA_REQ_UseCharacterExpTicket request)
    {
        var toy = Owned(turn, request.characterId);
        if (IsAtCap()) throw new Refusal(ERR_MAX_CHARACTER_LEVEL);
        // IsAtCap is passed as a function because Grow can change the level with each ticket, and
        // Spend has to ask again every time.
        Spend(turn, VORNA_ENUM_Item.CHARACTER_TICKET, toy, request.ticketCount, exp => Toys.Grow(turn, toy, exp), IsAtCap);
        return new VORNA_RES_UseCharacterExpTicket { character = Toys.Info(turn.Rules, toy) };

        bool IsAtCap() => toy.Level >= toy.LevelCap;
    }

    private static IMessage UseSkillTickets(Turn turn, VORNA_REQ_UseCharacterSkillExpTicket request)
    {
        var toy = Owned(turn, request.characterId);
        if (IsAtCap()) throw new Refusal(ERR_MAX_CHARACTER_SKILL_LEVEL);
        Spend(turn, VORNA_ENUM_Item.CHARACTER_SKILL_TICKET, toy, request.ticketCount, exp => Toys.Practise(turn.Rules, toy, exp), IsAtCap);
        return new VORNA_RES_UseCharacterSkillExpTicket { character = Toys.Info(turn.Rules, toy) };

        // The cap is the number of SkillLevels rows, so adding a row raises it.
        bool IsAtCap() => toy.SkillLevel >= turn.Rules.SkillLevels.Length;
    }

    /// <summary>Tickets that are left when the toy reaches its cap are kept.</summary>
    private static void Spend(Turn turn, VORNA_ENUM_Item kind, Toy toy, int count, Action<int> gain, Func<bool> isAtCap)
    {
        if (count < 1) throw new Refusal(ERR_REQUEST_PARAM_VALIDATE_FAIL);
        // The whole count must be held in the one ticket item that TicketFor picks, even if the
        // cap stops the loop early. Other matching tickets don't make up a shortage.
        if (TicketFor(turn, kind, toy) is not { } id || turn.Player.Items[id] < count)
            throw new Refusal(ERR_NOT_ENOUGH_TICKET);
        // With a count of 5 and a cap reached by the third ticket, three are taken and two stay.
        for (int i = 0; i < count && !isAtCap(); i++)
        {
            Rewards.TakeItem(turn, id);
            gain(turn.Rules.Items[id].itemParam);
        }
    }

    /// <summary>Tickets bound to the toy take precedence over the others, as in the client. Null when none are held.</summary>
    private static int? TicketFor(Turn turn, VORNA_ENUM_Item kind, Toy toy) => turn.Rules.Items
        .Where(item => item.Value.itemType == (int)kind && turn.Player.Items.GetValueOrDefault(item.Key) > 0)
        .Where(item => item.Value.characterId == toy.Id || item.Value.characterId == 0)
        .OrderByDescending(item => item.Value.characterId).Select(item => (int?)item.Key).FirstOrDefault();
}
