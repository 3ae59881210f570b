/*
 * Takes a stage from the booster shop through play to a continue or an early exit, keeping it in
 * the player's single Run. PlayStage checks the shop visit, charges hearts and boosters, and opens
 * the run through Start. Later requests name the run by its number and pass through Open, which
 * refuses any other number; the two log requests need no open stage. QuitStage closes the run
 * without a result, while StageResults closes it with one.
 */
using System.Text.Json;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>The requests of a stage, from the booster shop until it ends.</summary>
sealed class Stages : Feature
{
    // Longer than any stage: buffs that last for one stage only end with it.
    private const int OneStage = 3600;
    private const int LongestReport = 16_000;

    /// <summary>
    /// System.Text.Json leaves out public fields by default, so a stored report would lack whatever
    /// its message keeps in them.
    /// </summary>
    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterBoosterShop>(EnterBoosterShop);
        // The shop visit is the request's key. A stage begun without a visit sends 0, which
        // becomes null because unrelated stages would otherwise share one key.
        requests.Once<VORNA_REQ_PlayStage>(play => play.boosterShopId == 0 ? null : play.boosterShopId, PlayStage);
        requests.On<VORNA_REQ_PauseStage>((turn, pause) => InOpenStage(turn, pause.stageSeq, new VORNA_RES_PauseStage()));
        requests.On<VORNA_REQ_ContinueStage>((turn, go) => InOpenStage(turn, go.stageSeq, new VORNA_RES_ContinueStage()));
        requests.On<VORNA_REQ_PlayingStage>(FollowStage);
        requests.Once<VORNA_REQ_QuitStage>(quit => quit.stageSeq, QuitStage);
        requests.On<VORNA_REQ_EnterStageContinueShop>(EnterContinueShop);
        requests.Once<VORNA_REQ_BuyStageContinueProduct>(buy => buy.stageSeq, BuyContinue);
        requests.On<VORNA_REQ_InGameLog>((turn, log) => StoreReport(turn, log, new VORNA_RES_InGameLog()));
        requests.On<VORNA_REQ_SystemDumpLog>((turn, log) => StoreReport(turn, log, new VORNA_RES_SystemDumpLog()));
    }

    /// <summary>Returns the player's open stage; refuses the request if its number is different.</summary>
    public static Run Open(Turn turn, long stageSeq) =>
        turn.Player.Run is { } run && run.StageSeq == stageSeq ? run : throw new Refusal(VORNA_ENUM_ErrCode.ERR_STAGE_RESULT_FAIL);

    /// <summary>Opens a stage, replacing any abandoned one.</summary>
    public static Run Start(Turn turn, StageKind kind, List<VORNA_ST_AppearCharacterInGame> party) => turn.Player.Run = new Run
    {
        StageSeq = turn.Store.NewStage(turn.Player.UserNo),
        Kind = kind,
        Toys = party.ConvertAll(toy => toy.characterId),
        Colors = party.ToDictionary(toy => toy.characterId, toy => toy.colorId),
    };

    /// <summary>
    /// Every visit gets a new number, and PlayStage accepts boosters only for the latest: after
    /// visits 4 and 5, an order from visit 4 is refused.
    /// </summary>
    private static IMessage EnterBoosterShop(Turn turn, VORNA_REQ_EnterBoosterShop request) => new VORNA_RES_EnterBoosterShop
    {
        shopId = ++turn.Player.ShopVisit,
        productList = [.. turn.Rules.Boosters.Select(booster => Product(turn, booster))],
    };

    private static VORNA_ST_BoosterProduct Product(Turn turn, Booster booster)
    {
        int buffId = turn.Rules.Items[booster.ItemId].buffId;
        // A buff the player never had yields the default date, so the difference is far below
        // zero, isTimeBuff is false and remainTime is 0. With 90.7 seconds left, the client gets
        // 90.
        var left = turn.Player.Buffs.GetValueOrDefault(buffId) - turn.Now;
        bool hasTicket = Ticket(turn, booster) is { } ticket && turn.Player.Items.GetValueOrDefault(ticket) > 0;
        return new VORNA_ST_BoosterProduct
        {
            productId = booster.ProductId,
            itemCount = 1,
            reward = Rewards.Item(booster.ItemId, 1),
            productPrice = hasTicket
                ? Rewards.Price(VORNA_ENUM_ProductPrice.BOOSTER_ITEM_TICKET, 1)
                : Rewards.Price(booster.PriceType, booster.Price),
            isTimeBuff = left > TimeSpan.Zero,
            buff = new VORNA_ST_Buff { buffId = buffId, remainTime = Math.Max(0, (long)left.TotalSeconds) },
        };
    }

    private static IMessage PlayStage(Turn turn, VORNA_REQ_PlayStage request)
    {
        var player = turn.Player;
        // A player who buys no boosters needn't have visited the shop.
        if (request.boosterShopId != player.ShopVisit && (request.boosterShopId != 0 || request.boosterProductIdList.Count > 0))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_SHOP_ID);
        Hearts.Spend(turn);
        // Buy charges the player, so Distinct keeps a product that is listed twice from being paid
        // for twice, and ToList carries out the purchases here.
        var buffs = request.boosterProductIdList.Distinct().Select(id => Buy(turn, id)).ToList();
        // Adds the timed buffs that are still running, each id once: buying 7 while 7 and 9 are
        // active gives 7 and 9.
        buffs = [.. buffs.Union(player.Buffs.Where(buff => buff.Value > turn.Now).Select(buff => buff.Key))];

        // The first toy is the equipped one, which StageResults later reads back as run.Toys[0].
        // The ids must differ, because Start uses them as dictionary keys.
        var party = Party.Draw(turn);
        var run = Start(turn, StageKind.Ordinary, party);
        run.Buffs = buffs;
        var answer = new VORNA_RES_PlayStage
        {
            stageSeq = run.StageSeq,
            weeklyBestScore = player.WeeklyBest,
            equippedCharacter = party[0],
            characterList = party[1..],
            appliedBuffList = buffs.ConvertAll(id => new VORNA_ST_Buff
            {
                buffId = id,
                remainTime = player.Buffs.TryGetValue(id, out var until) && until > turn.Now
                    ? (long)(until - turn.Now).TotalSeconds
                    : OneStage,
            }),
        };
        // Called last, so that features see a run that already has its number, toys and buffs.
        foreach (var feature in turn.Features)
            feature.OnStageBegun(turn, run, request, answer);
        return answer;
    }

    /// <summary>Charges a booster's ticket or price, unless it is still active, and returns its buff id.</summary>
    private static int Buy(Turn turn, int productId)
    {
        var booster = Array.Find(turn.Rules.Boosters, booster => booster.ProductId == productId)
            ?? throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_PRODUCT_ID);
        int buffId = turn.Rules.Items[booster.ItemId].buffId;
        // Three cases, in this order: a buff that is still active costs nothing, otherwise a
        // ticket is taken if there is one, and only then is the price paid.
        if (turn.Player.Buffs.GetValueOrDefault(buffId) <= turn.Now
            && !(Ticket(turn, booster) is { } ticket && Rewards.TakeItem(turn, ticket)))
            Rewards.Pay(turn, booster.PriceType, booster.Price);
        return buffId;
    }

    private static int? Ticket(Turn turn, Booster booster)
    {
        int buffId = turn.Rules.Items[booster.ItemId].buffId;
        foreach (var (id, item) in turn.Rules.Items)
        {
            // A booster and its ticket are linked only by their shared buffId. The category must
            // be tested too, since the booster's own item has the same buffId.
            if (item.itemCategory == (int)VORNA_ENUM_ItemCategory.TICKET && item.buffId == buffId)
                return id;
        }
        return null;
    }

    private static IMessage InOpenStage(Turn turn, long stageSeq, IMessage answer)
    {
        // Called only for its refusal; the answer was built beforehand and is returned if the
        // stage is open.
        Open(turn, stageSeq);
        return answer;
    }

    private static IMessage FollowStage(Turn turn, VORNA_REQ_PlayingStage report)
    {
        // Each report replaces the previous points. The final rewards don't use them, but the
        // score sent with the clear request.
        Open(turn, report.stageSeq).Points = report.stageScore.totalScore;
        return StoreReport(turn, report, new VORNA_RES_PlayingStage());
    }

    private static IMessage StoreReport(Turn turn, IMessage report, IMessage answer)
    {
        // The runtime type is passed because serializing as IMessage would write only what that
        // interface declares. The length limit counts characters of this text, and a longer report
        // is refused before anything is stored.
        string content = JsonSerializer.Serialize(report, report.GetType(), WithFields);
        if (content.Length > LongestReport)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_REQUEST_PARAM_VALIDATE_FAIL);
        turn.Store.Report(turn.Player.UserNo, turn.Now, report.GetName(), content);
        return answer;
    }

    private static IMessage QuitStage(Turn turn, VORNA_REQ_QuitStage request)
    {
        Open(turn, request.stageSeq);
        // Nothing is paid or given back here, and the stage number can't be used again to clear or
        // continue.
        turn.Player.Run = null;
        return new VORNA_RES_QuitStage();
    }

    private static IMessage EnterContinueShop(Turn turn, VORNA_REQ_EnterStageContinueShop request)
    {
        var run = Open(turn, request.stageSeq);
        if (run.Kind != StageKind.Ordinary || run.IsContinued)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED);
        // BuyContinue requires this flag, so the checks above also keep tutorial stages from being
        // continued. The shop may be entered again until the purchase.
        run.IsContinueOffered = true;
        return new VORNA_RES_EnterStageContinueShop { product = ContinueProduct(turn.Rules) };
    }

    private static IMessage BuyContinue(Turn turn, VORNA_REQ_BuyStageContinueProduct request)
    {
        var run = Open(turn, request.stageSeq);
        if (!run.IsContinueOffered || run.IsContinued)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED);
        var product = turn.Rules.Continue;
        if (request.productId != product.ProductId)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_PRODUCT_ID);
        // Payment precedes the flag, so a refused payment leaves the offer open. Once the flag is
        // set, this stage can't be continued again.
        Rewards.Pay(turn, product.PriceType, product.Price);
        run.IsContinued = true;
        return new VORNA_RES_BuyStageContinueProduct
        {
            continueChance = turn.Rules.Setting("CountinueChance_Time"),
            product = ContinueProduct(turn.Rules),
        };
    }

    /// <summary>
    /// Serves both the offer and the receipt, and reads the same rule that BuyContinue charges by,
    /// so the price shown is the price paid.
    /// </summary>
    private static VORNA_ST_StageContinueProduct ContinueProduct(Rules rules) => new()
    {
        productId = rules.Continue.ProductId,
        productPrice = Rewards.Price(rules.Continue.PriceType, rules.Continue.Price),
    };
}
