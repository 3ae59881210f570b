/*
 * Makes up a player with a varied collection of toys, and the server's answers for the capsule
 * shop, its odds and a draw. Collector raises the toys through Grown, turns a few into special
 * cases and only then hands them to the user's data. Capsule makes the products that CapsuleShop
 * puts into an answer, and Drawn makes one result of a draw. Answer is the common wrapper that
 * turns a message into a response.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>A player with ten toys: 5 is equipped, 7 is at a level gate, 1 is maxed out, 2 can build its next step, 8 is new.</summary>
    public static void Collector(int tickets = 12)
    {
        Player();
        (int Id, int Level)[] levels = [(1, 30), (5, 24), (7, 20), (2, 18), (11, 12), (6, 9), (4, 6), (8, 4), (3, 4), (9, 1)];
        // Keyed by id so that single toys can be changed below. An id listed twice would throw
        // here.
        var toys = levels.Select(toy => Grown(toy.Id, toy.Level)).ToDictionary(toy => toy.id);
        (toys[7].unlockLevelCoin, toys[7].nextUnlockLevel) = (12000, 30);
        (toys[1].skill.curLevel, toys[1].skill.curExp, toys[1].diorama.curStep) = (5, 0, 5);
        toys[1].diorama.buffId = 1;
        toys[2].diorama.needElementCount = 0;

        var user = User;
        user.UpdateData(new CharacterInfo { characterList = [.. toys.Values], equippedCharacter = toys[5] });
        user.UpdateData(new TicketInfo
        {
            characterExpTicket = tickets,
            characterSkillExpTicket = tickets,
            premiumGachaTicket = 2,
            characterExpTicketDict = [],
            characterSkillExpTicketDict = [],
            boosterItemTicketDict = [],
        });
        var storage = LocalStorage;
        // The stored list may already hold toy 8 from an earlier call.
        if (!storage.IsContainNewCharacter(8)) storage.AddNewCharacter(8);
    }

    /// <summary>
    /// Derives the rest of a toy from its level, so that it looks played: level 24 gives home step
    /// 1 + 24 / 8 = 4. Grade and experience come from the game's tables.
    /// </summary>
    private static Character Grown(int id, int level)
    {
        var (toy, data) = (Toy(id, level), GameData);
        toy.grade = Enum.Parse<VORNA_ENUM_CharacterGrade>(data.CharacterDescriptorManager.Get(id).Grade);
        // Rounds up to a full ten: 24 gives 30, but 20 stays 20, so toy 7 is at its top level and
        // waits at the gate.
        toy.maxLevel = (level + 9) / 10 * 10;
        toy.maxExp = data.CharacterLevelDescriptorManager.Get(level).Exp;
        // Seven tenths of the level's experience. Multiplying first keeps the whole-number
        // division from losing the fraction: 250 gives 175.
        toy.curExp = toy.maxExp * 7 / 10;
        // Makes the order of acquisition the same as the order of ids.
        toy.acquireTimestamp = id;
        toy.skillLevelDict = new() { [1] = 100, [2] = 200, [3] = 400, [4] = 800 };
        (toy.skill.curLevel, toy.skill.maxLevel, toy.skill.curExp, toy.skill.maxExp) = (2, 5, 60, 200);
        (toy.diorama.curStep, toy.diorama.elementId, toy.diorama.needElementCount) = (1 + level / 8, 11, 25);
        // Is never above the toy's own level, so that requirement is met: 4 gives 4, and 24 gives
        // 12.
        toy.diorama.requiredCharacterLevel = Math.Min(level, 12);
        return toy;
    }

    public static CharacterGachaProduct Capsule(VORNA_ENUM_CharacterGacha kind, bool isActive = true) => new()
    {
        productId = (int)kind + 1,
        gachaType = kind,
        isActive = isActive,
        eventSticker = kind == SELECT ? VORNA_ENUM_CharacterGachaEventSticker.PERIOD_LIMITED : VORNA_ENUM_CharacterGachaEventSticker.NONE,
        productPrice = kind switch
        {
            SELECT => new() { priceType = VORNA_ENUM_ProductPrice.RUBY, price = 50, remainTime = 42000 },
            PICKUP => new() { priceType = VORNA_ENUM_ProductPrice.RUBY, price = 80 },
            _ => new() { priceType = VORNA_ENUM_ProductPrice.COIN, price = 4000 }
        }
    };

    /// <summary>With a banner for each product, though without pictures.</summary>
    public static DResponse CapsuleShop(params List<CharacterGachaProduct> products) => Answer(new EnterCharacterGachaShop
    {
        shopId = 1,
        productList = products,
        noticeList = products.ConvertAll(product => new Notice
        {
            no = product.productId,
            showGacha = true,
            gachaUrl = "",
            gachaType = product.gachaType,
        })
    });

    /// <summary>
    /// Each toy gets the full ratio, which is not divided among them, so the caller has to pass the
    /// share of one toy.
    /// </summary>
    public static DResponse CapsuleOdds(double ratio, int pickMax, params List<int> toys) => Answer(new CharacterGachaRatio
    {
        itemList = toys.ConvertAll(id => new GachaItem { ratio = ratio, pickMax = pickMax, reward = new() { idValue = id } })
    });

    /// <param name="trickBefore">0 for a new toy.</param>
    public static GachaCharacter Drawn(int id, int trickBefore, int trick) => new()
    {
        id = id,
        isNew = trickBefore == 0,
        isLevelUp = trickBefore > 0 && trick > trickBefore,
        preBlockScore = 110,
        curBlockScore = 110,
        gachaSkill = new()
        {
            id = Toy(id, 1).skill.id,
            preLevel = trickBefore,
            curLevel = trick,
            maxLevel = 5,
            preCurExp = trick > trickBefore ? 150 : 50,
            preMaxExp = 200,
            curExp = trick > trickBefore ? 50 : 150,
            maxExp = 200,
        }
    };

    private static DResponse Answer(IServerMessage message) => new() { header = new(), responseMessage = { message } };
}
