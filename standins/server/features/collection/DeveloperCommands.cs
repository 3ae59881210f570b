/*
 * Lets developers change toys, items and rewards on an account by request. Serve registers each
 * command through one of two local helpers, OnToy for commands on one toy and On for the rest, and
 * both call Allowed before anything changes. Small checks such as ItemOf, Stone and Positive
 * return their argument's usable value or throw a Refusal, so they can stand inside the call that
 * makes the change.
 */
using Vorna.Protocol;
using XDR;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna.Server;

/// <summary>Requests that change an account directly. They exist only on a server that was started for developers.</summary>
sealed class DeveloperCommands : Feature
{
    public override void Serve(Requests requests)
    {
        // SetLevel clamps the result, so raising a toy at the top level leaves its level there,
        // though its experience still goes to 0.
        OnToy<VORNA_REQ_LevelUp>(r => r.characterId, (turn, toy, _) => SetLevel(turn, toy, toy.Level + 1),
            id => new VORNA_RES_LevelUp { characterId = id });
        OnToy<VORNA_REQ_LevelDown>(r => r.characterId, (turn, toy, _) => SetLevel(turn, toy, toy.Level - 1),
            id => new VORNA_RES_LevelDown { characterId = id });
        OnToy<VORNA_REQ_SkillLevelUp>(r => r.characterId, (turn, toy, _) => SetSkillLevel(turn, toy, toy.SkillLevel + 1),
            id => new VORNA_RES_SkillLevelUp { characterId = id });
        OnToy<VORNA_REQ_SkillLevelDown>(r => r.characterId, (turn, toy, _) => SetSkillLevel(turn, toy, toy.SkillLevel - 1),
            id => new VORNA_RES_SkillLevelDown { characterId = id });
        OnToy<VORNA_REQ_AppendExp>(r => r.characterId, (turn, toy, r) => Toys.Grow(turn, toy, Positive(r.exp)),
            id => new VORNA_RES_AppendExp { characterId = id });
        OnToy<VORNA_REQ_ResetCharacter>(r => r.characterId, (turn, toy, _) => Reset(turn, toy),
            id => new VORNA_RES_ResetCharacter { characterId = id });
        OnToy<VORNA_REQ_DeleteCharacter>(r => r.characterId, (turn, toy, _) => Delete(turn.Player, toy),
            id => new VORNA_RES_DeleteCharacter { characterId = id });

        On<VORNA_REQ_ResetAllCharacters, VORNA_RES_ResetAllCharacters>((turn, _) => turn.Player.Toys.ForEach(toy => Reset(turn, toy)));
        // The request names an item type, not an item, so ItemOf has to turn it into an id first.
        On<VORNA_REQ_AppendItem, VORNA_RES_AppendItem>((turn, r) => Rewards.GiveItem(turn, ItemOf(turn, r.itemType), Positive(r.count)));
        On<VORNA_REQ_SpendItem, VORNA_RES_SpendItem>((turn, r) => Spend(turn, ItemOf(turn, r.itemType), Positive(r.count)));
        On<VORNA_REQ_AppendReward, VORNA_RES_AppendReward>((turn, r) =>
            Rewards.Give(turn, Reward(turn, r.rewardId), Positive(r.rewardAmount)));
        // Here elementId is already an item id, and Stone only confirms that it belongs to a
        // diorama element.
        On<VORNA_REQ_AppendDioramaElement, VORNA_RES_AppendDioramaElement>(
            (turn, r) => Rewards.GiveItem(turn, Stone(turn, r.elementId), Positive(r.count)));
        On<VORNA_REQ_SpendDioramaElement, VORNA_RES_SpendDioramaElement>((turn, r) =>
            Spend(turn, Stone(turn, r.elementId), Positive(r.count)));

        void OnToy<T>(Func<T, int> id, Action<Turn, Toy, T> change, Func<int, IMessage> answer) where T : IMessage =>
            requests.On<T>((turn, request) =>
            {
                // Allowed is evaluated before the toy is looked up, so a server that isn't for
                // developers gives the same refusal whether or not the toy exists.
                change(turn, Characters.Owned(Allowed(turn), id(request)), request);
                return answer(id(request));
            });

        void On<T, TAnswer>(Action<Turn, T> change) where T : IMessage where TAnswer : IMessage, new() =>
            requests.On<T>((turn, request) =>
            {
                change(Allowed(turn), request);
                return new TAnswer();
            });
    }

    /// <summary>
    /// Refuses with the message-not-found error, and returns the turn so that it can wrap the
    /// argument in place.
    /// </summary>
    private static Turn Allowed(Turn turn) => turn.Options.ServesDevelopers ? turn : throw new Refusal(ERR_MESSAGE_NOT_FOUND);

    // Level gates on the way are unlocked for free.
    private static void SetLevel(Turn turn, Toy toy, int level)
    {
        // Level keys limit the range: with 50 as the highest key, 51 becomes 50 and 0 becomes 1.
        // The next line derives the cap from the clamped level, so this must come first.
        toy.Level = Math.Clamp(level, 1, turn.Rules.CharacterLevels.Keys.Max());
        toy.LevelCap = Toys.NextGate(turn.Rules, toy.Level - 1);
        toy.Exp = 0;
    }

    private static void SetSkillLevel(Turn turn, Toy toy, int level) =>
        (toy.SkillLevel, toy.SkillExp) = (Math.Clamp(level, 1, turn.Rules.SkillLevels.Length), 0);

    private static void Reset(Turn turn, Toy toy)
    {
        // Goes through the setters so that the level cap and both experience counts are reset
        // along with the levels.
        SetLevel(turn, toy, 1);
        SetSkillLevel(turn, toy, 1);
        toy.HomeStep = 1;
    }

    // Nobody can play without a toy.
    private static void Delete(Player player, Toy toy)
    {
        // Because at least two toys exist past this check, Toys[0] below is there to take over
        // when the equipped toy is removed.
        if (player.Toys.Count == 1)
            throw new Refusal(ERR_REQUEST_PARAM_VALIDATE_FAIL, "The last toy stays.");
        player.Toys.Remove(toy);
        if (player.EquippedToy == toy.Id)
            player.EquippedToy = player.Toys[0].Id;
    }

    private static void Spend(Turn turn, int itemId, int count)
    {
        // Coins, rubies and hearts don't go through TakeItem as other items do, so the type picks
        // the way to pay. The id must exist in the rules; ItemOf and Stone see to that.
        switch ((VORNA_ENUM_Item)turn.Rules.Items[itemId].itemType)
        {
            case VORNA_ENUM_Item.COIN: Rewards.Pay(turn, VORNA_ENUM_ProductPrice.COIN, count); break;
            case VORNA_ENUM_Item.RUBY: Rewards.Pay(turn, VORNA_ENUM_ProductPrice.RUBY, count); break;
            case VORNA_ENUM_Item.HEART when turn.Player.Hearts >= count: turn.Player.Hearts -= count; break;
            case VORNA_ENUM_Item.HEART: throw new Refusal(ERR_NOT_ENOUGH_HEART);
            // The guard itself takes the items. When that succeeds no case matches and the switch
            // simply ends; only a failure reaches the throw.
            case var _ when !Rewards.TakeItem(turn, itemId, count): throw new Refusal(ERR_NOT_ENOUGH_ITEM);
        }
    }

    /// <summary>
    /// Several items can share a type, and the lowest id wins. The cast to int? makes Min return
    /// null instead of throwing when none match.
    /// </summary>
    private static int ItemOf(Turn turn, int type) =>
        turn.Rules.Items.Where(item => item.Value.itemType == type).Min(item => (int?)item.Key) ?? throw new Refusal(ERR_INVALID_ITEMTYPE);

    /// <summary>
    /// An unknown id yields null, which doesn't equal the type, so it is refused like an item of
    /// another type.
    /// </summary>
    private static int Stone(Turn turn, int id) =>
        turn.Rules.Items.GetValueOrDefault(id)?.itemType == (int)VORNA_ENUM_Item.DIORAMA_ELEMENT
            ? id
            : throw new Refusal(ERR_INVALID_ITEMTYPE);

    private static int Reward(Turn turn, int id) => turn.Rules.Rewards.ContainsKey(id) ? id : throw new Refusal(ERR_UNKNOWN_REWARD);

    /// <summary>
    /// Zero is refused too. A negative amount would turn spending into giving: taking -5 hearts
    /// would add 5.
    /// </summary>
    private static int Positive(int amount) => amount > 0 ? amount : throw new Refusal(ERR_REQUEST_PARAM_VALIDATE_FAIL);
}
