/*
 * Plays the errands of one day against the server: the parcel, friends, missions, mail, shops,
 * events and orders. RunDailyErrands makes the daily calls, adds some by weekday, and ends with
 * TrySomethingNew, which picks by the number of days played. ReadMail and LookAfterEvents are
 * entries of their own. The methods decide from the server's answers, so a list is fetched again
 * once a request has changed it.
 */
using System.Globalization;
using Vorna.Protocol;

namespace Vorna.Bench;

// Mail, shops, orders and events.
public sealed partial class DailyPlayer
{
    /// <summary>
    /// The item id by which ReadGifts recognises a box whose odds the player looks up before
    /// opening it.
    /// </summary>
    private const int SurpriseBox = 51;

    private int _ordersDone;
    /// <summary>
    /// Set at the first leave and not cleared here, so the collecting event is left a single time.
    /// </summary>
    private bool _hasLeftCollecting;

    private void RunDailyErrands()
    {
        FetchParcel();
        // Coins are bought just on Saturdays, and not before the player owns all toys.
        if (Toys.Count == AllToys && _day.DayOfWeek == DayOfWeek.Saturday)
            BuyCoins();
        MakeFriends();
        if (_day.DayOfWeek == DayOfWeek.Monday)
            StudyRankings();
        _server.Ask(new VORNA_REQ_EnterMissionLobby());
        _server.Ask(new VORNA_REQ_GetLoginPresenceEventInfo());
        _server.Ask(new VORNA_REQ_GetMissionQuibStampEventInfo());
        _server.Ask(new VORNA_REQ_GetAchievementLevelEventInfo());
        TrySomethingNew();
    }

    /// <summary>What players seldom do, each on a day of its own.</summary>
    private void TrySomethingNew()
    {
        // Days outside 2 to 10 add nothing. The order matters: the account is linked on day 3, and
        // the move on day 6 looks for the linked game.
        switch (_daysPlayed)
        {
            case 2: VisitOptions(); break;
            case 3: LinkAccount(); break;
            case 4: SearchFriend(); break;
            case 5: TurnDownFriend(); break;
            case 6: MoveToNewDevice(); break;
            case 7: ReleaseFriend(); break;
            case 8: GiveUpStage(); break;
            case 9: BuyHearts(); break;
            case 10: _server.Ask(new VORNA_REQ_ChangeNickname { nickname = "MilaTheQuick" }); break;
        }
    }

    private void ReadMail()
    {
        var box = _server.Ask<VORNA_RES_EnterMailLobby>(new VORNA_REQ_EnterMailLobby());
        ReadGifts(box.giftMailList);
        ReadFriendMail(box.friendMailList);
    }

    // "Take all" leaves what has to be opened by itself: boxes here, and requests for hearts below.
    private void ReadGifts(List<VORNA_ST_GiftMail> gifts)
    {
        // Noted before anything is read, because the list is replaced below.
        GiftsOpened.UnionWith(gifts.Select(gift => (VORNA_ENUM_Mail)gift.mailType));
        // With three gifts of which one is a box, two go at once, and the fetched list leaves the
        // box for the loop. A single gift goes straight to the loop.
        if (gifts.Count > 1)
        {
            _server.Ask(new VORNA_REQ_ReadGiftMails { mailIdList = gifts.ConvertAll(gift => gift.mailId) });
            gifts = _server.Ask<VORNA_RES_GiftMailList>(new VORNA_REQ_GiftMailList()).mailList;
        }
        foreach (var gift in gifts)
        {
            if (gift.reward is { rewardType: (int)VORNA_ENUM_Reward.ITEM, idValue: SurpriseBox })
                _server.Ask(new VORNA_REQ_RandomItemRatio { itemType = (int)VORNA_ENUM_Item.ITEM_GACHA, itemId = SurpriseBox });
            // These errors say that tickets came in place of a toy.
            _server.Ask(new VORNA_REQ_ReadGiftMail { mailId = gift.mailId },
                VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_SKILL_LEVEL, VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_LEVEL);
        }
    }

    private void ReadFriendMail(List<VORNA_ST_FriendMail> mails)
    {
        const VORNA_ENUM_ErrCode HeartsAreFull = VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_HEART;
        if (mails.Count > 1)
        {
            // Full hearts come back as an error although the request has counted, so that code is
            // let through; other errors still throw.
            _server.Ask(new VORNA_REQ_ReadFriendMails { mailIdList = mails.ConvertAll(mail => mail.mailId) }, HeartsAreFull);
            mails = _server.Ask<VORNA_RES_FriendMailList>(new VORNA_REQ_FriendMailList()).mailList;
        }
        foreach (var mail in mails)
        {
            // Requests for hearts are turned down on Fridays and read on other days, so both
            // requests get used.
            if (mail.mailType == (int)VORNA_ENUM_Mail.HEART_REQUEST && _day.DayOfWeek == DayOfWeek.Friday)
                _server.Ask(new VORNA_REQ_RejectFriendMail { mailId = mail.mailId });
            else
                _server.Ask(new VORNA_REQ_ReadFriendMail { mailId = mail.mailId }, HeartsAreFull);
        }
    }

    /// <summary>
    /// Buys the first product of the ruby shop in the order of a real purchase: the order yields an
    /// id and a return parameter, the payment is reported for that order, and the last request
    /// claims the goods with the same two values.
    /// </summary>
    private void FetchParcel()
    {
        var shop = _server.Ask<VORNA_RES_EnterRubyShop>(new VORNA_REQ_EnterRubyShop());
        var parcel = shop.productList[0];
        var order = _server.Ask<VORNA_RES_OrderBuyRubyInShop>(
            new VORNA_REQ_OrderBuyRubyInShop { shopId = shop.shopId, productId = parcel.productId });
        // Must come before the claim below, which refers to this paid order.
        _server.Pay(order, parcel.productPrice.paymentCode);
        _server.Ask(new VORNA_REQ_BuyRubyInShop
        {
            shopId = shop.shopId,
            productId = parcel.productId,
            currency = "USD",
            price = parcel.productPrice.price.ToString(CultureInfo.InvariantCulture),
            shopOrderId = order.shopOrderId,
            returnParam = order.returnParam,
        });
    }

    private void BuyCoins()
    {
        var shop = _server.Ask<VORNA_RES_EnterCoinShop>(new VORNA_REQ_EnterCoinShop());
        // Takes the last heap that can be paid, which is the largest as long as the shop lists
        // them in rising order: with prices 10, 50 and 100 and a purse of 60 it is the second. If
        // none can be paid, nothing is bought.
        if (shop.productList.FindLast(heap => CanPay(heap.productPrice)) is { } largest)
            _server.Ask(new VORNA_REQ_BuyCoinInShop { shopId = shop.shopId, productId = largest.productId });
    }

    /// <summary>Without the rubies for them, the player waits for the next heart.</summary>
    private void BuyHearts()
    {
        var shop = _server.Ask<VORNA_RES_EnterHeartShop>(new VORNA_REQ_EnterHeartShop());
        // The else branch moves the player's clock forward instead of waiting: a remaining time of
        // 600 skips ten minutes. The refresh afterwards fetches the hearts for either case.
        if (CanPay(shop.productList[0].productPrice))
            _server.Ask(new VORNA_REQ_BuyHeartInShop { shopId = shop.shopId, productId = shop.productList[0].productId });
        else
            _clock.Now += TimeSpan.FromSeconds(_server.Newest<VORNA_PUSH_HeartInfo>().remainTime);
        _server.Ask(new VORNA_REQ_RefreshHeartInfo());
    }

    /// <summary>Collects while there is something to collect, and works through the orders in between.</summary>
    private void LookAfterEvents()
    {
        // A player who isn't in the event joins it on one visit, leaves and joins again on the
        // next, and returns early on later visits while still in it. Orders therefore wait until
        // the collecting is over.
        if (_server.Newest<VORNA_PUSH_EventInfo>().isJoinedMissionCollectItem)
        {
            if (_hasLeftCollecting) return;
            _hasLeftCollecting = true;   // once, and only to join again below
            _server.Ask(new VORNA_REQ_LeaveMissionCollectItemEvent());
        }
        var events = _server.Ask<VORNA_RES_EnterEventLobby>(new VORNA_REQ_EnterEventLobby());
        if (events.companyMissionBannerInfo.isLock) return;
        // Claimed before the check for a running order below, so that a finished one can make room
        // for the next in the same visit.
        if (events.companyMissionBannerInfo.isRemainUnreceivedReward)
            ClaimOrder();
        // The attribute is searched as text, so it must contain exactly this spelling, without
        // spaces.
        bool isOpen = events.eventBannerInfoList.Exists(banner =>
            banner.eventType == (int)VORNA_ENUM_Event.MISSION_COLLECT_ITEM && banner.eventAttribute.Contains("\"isLock\":false"));
        // The event's details are asked for just when it is open. If it is closed or completed, an
        // order is started instead, unless the newest event push says that one is running.
        if (isOpen
            && !_server.Ask<VORNA_RES_GetMissionCollectItemEventInfo>(new VORNA_REQ_GetMissionCollectItemEventInfo()).eventInfo.isCompleted)
            _server.Ask(new VORNA_REQ_JoinMissionCollectItemEvent());
        else if (!_server.Newest<VORNA_PUSH_EventInfo>().isStartCompanyMission)
            StartOrder();
    }

    private VORNA_ST_CompanyMissionInfo OrderBoard() =>
        _server.Ask<VORNA_RES_GetCompanyMissionInfo>(new VORNA_REQ_GetCompanyMissionInfo()).companyMissionInfo;

    private void StartOrder()
    {
        // Picks the lowest id without a reward: of 3, 1 and 2 with 1 rewarded, it is 2. When all
        // are rewarded the list is empty, the pattern fails and no order starts.
        if (OrderBoard().missionSetMap.Where(order => !order.Value.isRewarded).Select(order => order.Key).Order().ToList() is [var id, ..])
            _server.Ask(new VORNA_REQ_StartCompanyMission { setId = id });
    }

    /// <summary>
    /// Claims from the inside out: full boxes, then their line, then the whole order.
    /// </summary>
    private void ClaimOrder()
    {
        var board = OrderBoard();
        // The board is read once, so the flags below show the state before these claims.
        var (id, order) = (board.selectedSetId, board.missionSetMap[board.selectedSetId]);
        foreach (var (lineId, line) in order.missionGroupMap)
        {
            // Boxes that are already rewarded are left out, since an unfinished order is visited
            // again on later days.
            List<int> full = [.. line.missionMap.Values.Where(box => box.isAccomplished && !box.isRewarded).Select(box => box.missionId)];
            if (full.Count > 0)
                _server.Ask(new VORNA_REQ_RequestCompanyMissionReward { setId = id, groupId = lineId, missionIdList = full });
            if (line.isAccomplished && !line.isRewarded)
                _server.Ask(new VORNA_REQ_RequestCompanyMissionGroupReward { setId = id, groupIdList = [lineId] });
        }
        // An unfinished order keeps the rewards claimed so far, but isn't counted as done.
        if (!order.isAccomplished) return;
        _server.Ask(new VORNA_REQ_RequestCompanyMissionSetReward { setId = id });
        _ordersDone++;
    }
}
