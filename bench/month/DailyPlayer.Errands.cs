using System.Globalization;
using Vorna.Protocol;

namespace Vorna.Bench;

// Mail, shops, friends, orders and events.
public sealed partial class DailyPlayer
{
    private int _ordersDone;

    private void RunDailyErrands()
    {
        FetchParcel();
        if (Toys.Count == AllToys && _day.DayOfWeek == DayOfWeek.Saturday)
            BuyCoins();
        MakeFriends();
        _server.Ask(new VORNA_REQ_EnterMissionLobby());
        _server.Ask(new VORNA_REQ_GetLoginPresenceEventInfo());
        _server.Ask(new VORNA_REQ_GetMissionQuibStampEventInfo());
    }

    private void ReadMail()
    {
        var box = _server.Ask<VORNA_RES_EnterMailLobby>(new VORNA_REQ_EnterMailLobby());
        foreach (var gift in box.giftMailList)
            _server.Ask(new VORNA_REQ_ReadGiftMail { mailId = gift.mailId });
        foreach (var mail in box.friendMailList)
            _server.Ask(new VORNA_REQ_ReadFriendMail { mailId = mail.mailId }, harmless: VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_HEART);
    }

    private void FetchParcel()
    {
        var shop = _server.Ask<VORNA_RES_EnterRubyShop>(new VORNA_REQ_EnterRubyShop());
        var parcel = shop.productList[0];
        var order = _server.Ask<VORNA_RES_OrderBuyRubyInShop>(
            new VORNA_REQ_OrderBuyRubyInShop { shopId = shop.shopId, productId = parcel.productId });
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
        if (shop.productList.FindLast(heap => CanPay(heap.productPrice)) is { } largest)
            _server.Ask(new VORNA_REQ_BuyCoinInShop { shopId = shop.shopId, productId = largest.productId });
    }

    /// <summary>Without the rubies for them, the player waits for the next heart.</summary>
    private void BuyHearts()
    {
        var shop = _server.Ask<VORNA_RES_EnterHeartShop>(new VORNA_REQ_EnterHeartShop());
        if (CanPay(shop.productList[0].productPrice))
            _server.Ask(new VORNA_REQ_BuyHeartInShop { shopId = shop.shopId, productId = shop.productList[0].productId });
        else
            _clock.Now += TimeSpan.FromSeconds(_server.Newest<VORNA_PUSH_HeartInfo>().remainTime);
    }

    private void MakeFriends()
    {
        var search = _server.Ask<VORNA_RES_EnterFriendSearchLobby>(new VORNA_REQ_EnterFriendSearchLobby());
        foreach (var asker in search.invitedFriendshipList)
            _server.Ask(new VORNA_REQ_AcceptFriendship { userKey = asker.userKey, friendRequestId = asker.friendRequestId });
        if (_day.DayOfWeek == DayOfWeek.Sunday && search.recommendedFriendList.Find(person => !person.isProposed) is { } stranger)
            _server.Ask(new VORNA_REQ_InviteGameFriend { userKey = stranger.userKey });
        var absent = _server.Ask<VORNA_RES_EnterFriendInvitationLobby>(new VORNA_REQ_EnterFriendInvitationLobby()).notPlayedFriendList;
        if (absent.Find(person => person.isRecommended) is { } guest)
            _server.Ask(new VORNA_REQ_InviteQuibFriend { providerKey = guest.providerKey });
    }

    private void ExchangeHearts()
    {
        var ranking = _server.Ask<VORNA_RES_EnterRankingLobby>(new VORNA_REQ_EnterRankingLobby()).friendRankingInfo.rankList;
        _server.Ask(new VORNA_REQ_SendHeartToFriends
        {
            userKeyList = [.. ranking.Where(row => row.canSendToHeart).Take(2).Select(row => row.userKey)],
        });
        var friends = _server.Ask<VORNA_RES_EnterHeartRequestLobby>(new VORNA_REQ_EnterHeartRequestLobby()).requestHeartFriendInfoList;
        if (friends.Find(friend => friend.canRequestHeart) is { } giver)
            _server.Ask(new VORNA_REQ_RequestHeartToFriends { userKeyList = [giver.friendInfo.userKey] });
    }

    /// <summary>Collects while there is something to collect, and works through the orders in between.</summary>
    private void LookAfterEvents()
    {
        if (_server.Newest<VORNA_PUSH_EventInfo>().isJoinedMissionCollectItem)
            return;
        var events = _server.Ask<VORNA_RES_EnterEventLobby>(new VORNA_REQ_EnterEventLobby());
        if (events.companyMissionBannerInfo.isLock)
            return;
        if (events.companyMissionBannerInfo.isRemainUnreceivedReward)
            ClaimOrder();
        bool isOpen = events.eventBannerInfoList.Exists(banner =>
            banner.eventType == (int)VORNA_ENUM_Event.MISSION_COLLECT_ITEM && banner.eventAttribute.Contains("\"isLock\":false"));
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
        if (OrderBoard().missionSetMap.Where(order => !order.Value.isRewarded).Select(order => order.Key).Order().ToList() is [var id, ..])
            _server.Ask(new VORNA_REQ_StartCompanyMission { setId = id });
    }

    private void ClaimOrder()
    {
        var board = OrderBoard();
        var (id, order) = (board.selectedSetId, board.missionSetMap[board.selectedSetId]);
        foreach (var (lineId, line) in order.missionGroupMap)
        {
            List<int> full = [.. line.missionMap.Values.Where(box => box.isAccomplished && !box.isRewarded).Select(box => box.missionId)];
            if (full.Count > 0)
                _server.Ask(new VORNA_REQ_RequestCompanyMissionReward { setId = id, groupId = lineId, missionIdList = full });
            if (line.isAccomplished && !line.isRewarded)
                _server.Ask(new VORNA_REQ_RequestCompanyMissionGroupReward { setId = id, groupIdList = [lineId] });
        }
        if (!order.isAccomplished)
            return;
        _server.Ask(new VORNA_REQ_RequestCompanyMissionSetReward { setId = id });
        _ordersDone++;
    }
}
