/*
 * Builds mailbox contents, hearts from friends and gifts, and makes the network client answer from
 * stored messages. The two list methods create new mails on each call and change nothing outside
 * themselves. AnswerOffline does change shared state: it replaces the offline check and saves the
 * answers in NetworkClient, and both stay in force after it returns.
 */
using Vorna.Protocol;
using VORNA.Network;
using static Vorna.Protocol.VORNA_ENUM_Mail;

namespace Vorna;

public static partial class MadeUp
{
    private const int Day = 24 * 3600;

    /// <summary>Screens that fetch their contents get these answers, as if from the offline cache.</summary>
    public static void AnswerOffline(params IServerMessage[] answers)
    {
        NetworkClient.IsDeviceOffline = () => true;
        NetworkClient.OfflineDataManager.SaveResponse(answers);
    }

    /// <summary>One of each kind; the first has its bonus running.</summary>
    public static List<FriendMail> FriendMails()
    {
        // The edits after this list find mails by position, so the order matters: index 0 gets the
        // running bonus and index 3, the show-off mail, gets the message.
        List<FriendMail> mails =
        [
            From(4, HEART_PRESENT, "FeltSailor", 6 * Day), From(3, HEART_REPLY, "<b>みどり</b>", 5 * Day),
            From(2, HEART_REQUEST, "VinylMiller", 11220), From(1, HEART_SHOWOFF, "WWWWWWWWWWWW", 249),
        ];
        (mails[0].bonusReward, mails[0].bonusRewardExpireTime) = (Item(1, 20), 1800);
        // Item fills in only the type, value and amount, so the rewardId has to be set separately.
        mails[0].bonusReward.rewardId = 10001;
        mails[3].mailAttribute = new HeartShowOffMailAttribute { message = "All_ShowOff_PopUp_Desc2" };
        return mails;

        // Starts with an empty bonusReward instead of null, and uses the name as the user key too,
        // so names within a list should differ.
        static FriendMail From(int id, VORNA_ENUM_Mail kind, string name, int seconds) => new()
        {
            mailId = id,
            mailType = kind,
            reward = Item(3),
            bonusReward = new(),
            userKey = name,
            nickname = name,
            thumbnailUrl = "",
            remainTime = seconds,
        };
    }

    /// <summary>Cycles through all kinds of gift.</summary>
    public static List<GiftMail> GiftMails(int count = 15)
    {
        (VORNA_ENUM_Mail Kind, Reward Reward, MailAttribute? Attribute)[] kinds =
        [
            (TUTORIAL_REWARD, Item(53), null),
            (EVENT_REWARD, Item(33), new EventRewardMailAttribute { eventTitle = "Event_Title_ReturnGift" }),
            (MISSION_REWARD, Item(51), new MissionRewardMailAttribute()),
            (DIORAMA_REWARD, Item(1, 12345), new DioramaRewardMailAttribute { characterId = 1 }),
            (ADMIN_REWARD, ToyReward(7), null),
            (RANKING_REWARD, Item(2, 12), new RankingRewardMailAttribute { rankingTitle = "Lobby_Ranking_Title" }),
            (GACHA_REWARD, Item(32, 4), null),
            (USER_LEVEL_UP_REWARD, Item(2, 20), null),
            (RANKING_SHOWOFF_REWARD, Item(3), null),
            (RANDOMBOX_REWARD, Item(44), new RandomBoxRewardMailAttribute { itemId = 51 }),
            (FRIEND_INVITE_REWARD, Item(31, 2), new FriendInvitationRewardMailAttribute { inviteCount = 6 }),
            (PURCHASE_BONUS_REWARD, Item(54), null),
            (MIGRATION_REWARD, Item(52), null),
            (STAGE_REWARD, Item(15, 3), null),
            (WEEKLY_HIGHSCORE_REWARD, Item(1, 640), null),
        ];
        // Kinds repeat after 15 mails, and mails that far apart share the same Reward and
        // attribute objects. A count of 0 gives an empty list and never reaches the division.
        return
        [
            .. from i in Enumerable.Range(0, count)
               let kind = kinds[i % kinds.Length]
               select new GiftMail
               {
                   // Ids and remaining times both fall along the list. With 15 mails the first has
                   // id 15 and 30 days less a minute (2591940 seconds), the last id 1 and two days
                   // less a minute (172740). The long literal keeps the product from overflowing
                   // an int above 828 mails.
                   mailId = count - i,
                   mailType = kind.Kind,
                   reward = kind.Reward,
                   mailAttribute = kind.Attribute,
                   remainTime = 30L * Day * (count - i) / count - 60,
               },
        ];
    }
}
