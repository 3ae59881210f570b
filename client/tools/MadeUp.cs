using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Things as the server might tell of them, for tests and the gallery.</summary>
public static class MadeUp
{
    /// <summary>A player with some toys enters, and the game gets its tables.</summary>
    /// <param name="equipped">The toy that plays next.</param>
    /// <param name="coins">How many coins there are.</param>
    public static void Player(int equipped = 5, int coins = 12400)
    {
        LocalTables.Apply();
        var user = DDataManager.Instance.UserData;
        user.UpdateData(new UserInfo { level = 27, exp = 340, maxExp = 500, levelProgress = 68, scoreBonus = 54 });
        user.UpdateData(new HeartInfo { count = 4, maxCount = 99, chargeMaxCount = 5, remainTime = 372, intervalTime = 600 });
        user.UpdateData(new CoinInfo { count = coins });
        user.UpdateData(new RubyInfo { count = 85 });
        user.UpdateData(new TicketInfo { characterExpTicketDict = [], characterSkillExpTicketDict = [], boosterItemTicketDict = [] });
        var toys = new List<Character> { Toy(1, 8), Toy(2, 15), Toy(5, 12), Toy(7, 3) };
        user.UpdateData(new CharacterInfo { characterList = toys, equippedCharacter = toys.Find(toy => toy.id == equipped) });
    }

    public static Character Toy(int id, int level)
    {
        var row = DDataManager.Instance.GameData.CharacterDescriptorManager.Get(id);
        return new()
        {
            id = id,
            curLevel = level,
            maxLevel = 20,
            curExp = 60,
            maxExp = 140,
            blockScore = 100 + level * 5,
            grade = VORNA_ENUM_CharacterGrade.N1,
            skill = new() { id = row.SkillDataList[0].SkillId, curLevel = 1, maxLevel = 3, maxExp = 100 },
            diorama = new() { id = row.DioramaId, curStep = 1, maxStep = 5 }
        };
    }

    public static Reward Item(int id, int amount = 1) => new() { rewardType = VORNA_ENUM_Reward.ITEM, idValue = id, rewardAmount = amount };

    /// <param name="buff">What it does; also the product's id.</param>
    /// <param name="price">In coins.</param>
    /// <param name="before">What it cost before the sale, if there is one.</param>
    /// <param name="seconds">For so long it still works without being paid.</param>
    public static BoosterProduct Booster(int buff, int price, int before = 0, long seconds = 0) => new()
    {
        productId = buff,
        reward = Item(20 + buff),
        isTimeBuff = seconds > 0,
        buff = new() { buffId = buff, remainTime = seconds },
        productPrice = new()
        {
            priceType = VORNA_ENUM_ProductPrice.COIN,
            price = price,
            orgPrice = before,
            eventType = before > 0
                ? VORNA_ENUM_ProductEvent.SALE
                : VORNA_ENUM_ProductEvent.NONE
        }
    };

    /// <summary>The answer that opens the way into a stage.</summary>
    public static DResponse BoosterShop(params List<BoosterProduct> products)
    {
        var response = new DResponse();
        response.responseMessage.Add(new VORNA.Network.Request.EnterBoosterShop { shopId = 1, productList = products });
        return response;
    }

    /// <summary>A toy as it takes part in a stage.</summary>
    public static DInGameCharacterInfo StageToy(int id)
    {
        var row = DDataManager.Instance.GameData.CharacterDescriptorManager.Get(id);
        return new() { Id = id, CharacterDescriptor = row, ColorDescriptor = row.BlockColorList[0] };
    }

    public static CharacterLevelUpResult Experience(int id, int levelBefore, int level, int expBefore, int exp, bool canGrow = false) =>
        new()
        {
            isLevelUp = level > levelBefore,
            isDioramaLevelUp = canGrow,
            characterResult = new()
            {
                id = id,
                preLevel = levelBefore,
                curLevel = level,
                preCurExp = expBefore,
                preMaxExp = 100,
                curExp = exp,
                maxExp = 100,
                maxLevel = 20,
            }
        };
}
