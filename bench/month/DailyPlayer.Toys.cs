/*
 * Spends what the player has earned on toys: coins at level gates, coins, rubies and tickets on
 * capsules, experience tickets on levels and tricks, and finished steps on homes. LookAfterThings
 * calls PayAtGates, TurnCapsules, UseTickets and BuildHomes in that order. They read the newest
 * pushes from the connection on each use, so the loops end when the server's answers have changed
 * those figures.
 */
using Vorna.Protocol;

namespace Vorna.Bench;

// What is spent on toys: the favourite comes first, then the missing toys, then the others.
public sealed partial class DailyPlayer
{
    public const int AllToys = 12;

    private VORNA_PUSH_TicketInfo Tickets => _server.Newest<VORNA_PUSH_TicketInfo>();
    /// <summary>
    /// False sorts before true, so the favourite leads and the others follow from the lowest level
    /// up.
    /// </summary>
    private IEnumerable<VORNA_ST_Character> FavouriteFirst => Toys.OrderBy(toy => toy.id != _favouriteId).ThenBy(toy => toy.curLevel);

    /// <summary>The toy whose gate the coins are saved for, or null while they go into capsules.</summary>
    private VORNA_ST_Character? NextAtGate =>
        FavouriteFirst.FirstOrDefault(toy => toy.unlockLevelCoin > 0 && (toy.id == _favouriteId || Toys.Count == AllToys));

    private void PayAtGates()
    {
        // NextAtGate is worked out anew each round, so one call can open several gates as long as
        // the coins last.
        while (NextAtGate is { } toy && _server.Coins >= toy.unlockLevelCoin)
            _server.Ask(new VORNA_REQ_UnlockCharacterLevel { characterId = toy.id });
    }

    private void TurnCapsules()
    {
        while (true)
        {
            // The shop is asked for again after each turn, because prices, stock of coins and
            // missing toys may have changed.
            var shop = _server.Ask<VORNA_RES_EnterCharacterGachaShop>(new VORNA_REQ_EnterCharacterGachaShop());
            if (shop.productList.Find(capsule => capsule.isActive && CanPay(capsule.productPrice) && Wants(shop, capsule)) is not { } one)
                return;
            _server.Ask(new VORNA_REQ_DoCharacterGachaInShop { shopId = shop.shopId, productId = one.productId },
                VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_SKILL_LEVEL);
        }
    }

    private bool Wants(VORNA_RES_EnterCharacterGachaShop shop, VORNA_ST_CharacterGachaProduct capsule)
    {
        // Coins are held back while a gate waits for them; a price in neither coins nor rubies is
        // accepted at once.
        if (capsule.productPrice.priceType != (int)VORNA_ENUM_ProductPrice.RUBY)
            return capsule.productPrice.priceType != (int)VORNA_ENUM_ProductPrice.COIN || NextAtGate == null;
        var odds = _server.Ask<VORNA_RES_CharacterGachaRatio>(
            new VORNA_REQ_CharacterGachaRatio { shopId = shop.shopId, productId = capsule.productId }).itemList;
        // Rubies are spent when toys not yet owned make up more than 30 per cent of the summed
        // ratios: 40 of 100 is enough, 25 is not. With no toy missing the sum is 0 and the capsule
        // is left.
        double missing = odds.Where(item => !Toys.Exists(toy => toy.id == item.reward.idValue)).Sum(item => item.ratio);
        return missing > 0.3 * odds.Sum(item => item.ratio);
    }

    private void UseTickets()
    {
        if (Tickets.characterExpTicket > 0 && FavouriteFirst.FirstOrDefault(toy => toy.curLevel < toy.maxLevel) is { } pupil)
            _server.Ask(new VORNA_REQ_UseCharacterExpTicket { characterId = pupil.id, ticketCount = Tickets.characterExpTicket });
        if (Tickets.characterSkillExpTicket is > 0 and var count
            && FavouriteFirst.FirstOrDefault(toy => toy.skill.curLevel < toy.skill.maxLevel) is { } artist)
            _server.Ask(new VORNA_REQ_UseCharacterSkillExpTicket { characterId = artist.id, ticketCount = count });
    }

    private void BuildHomes()
    {
        while (_server.Newest<VORNA_PUSH_DioramaStepUpInfo>().stepUpCount > 0)
        {
            var ready = _server.Ask<VORNA_RES_EnterDioramaInven>(new VORNA_REQ_EnterDioramaInven()).stepUpElementList
                .SelectMany(stone => stone.stepUpDioramaList).Where(home => home.canStepUp).Select(home => home.characterId);
            // First throws if the push counts a step that the inventory does not list as ready.
            var toy = FavouriteFirst.First(toy => ready.Contains(toy.id));
            _server.Ask(new VORNA_REQ_EnterCharacterInven());
            _server.Ask(new VORNA_REQ_DioramaStepUpReward { dioramaId = toy.diorama.id });
            _server.Ask(new VORNA_REQ_StepUpDiorama { characterId = toy.id, dioramaId = toy.diorama.id });
        }
    }
}
