/*
 * Builds the two kinds of mission, the daily wishes of toys and the board of orders, and can
 * answer the requests of the orders popup. WishesOfTheDay writes into the player's own mission
 * list and returns only the round's data, and WishComeTrue builds on that list. The orders are
 * plain objects: OrderBoard calls Order for each set, and Order turns a string of box letters into
 * lines and boxes. ServeOrders then installs such a board behind NetworkClient.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>
    /// A mission that reaches its count is marked as rewarded too, so this can't make one that is
    /// finished but still unclaimed.
    /// </summary>
    public static Mission Mission(string condition, int count, int needed) => new()
    {
        missionCondition = condition,
        accomplishedCount = count,
        conditionCount = needed,
        isAccomplished = count >= needed,
        isRewarded = count >= needed,
        accumulateType = VORNA_ENUM_MissionAccumulate.ACCUMULATE,
        rewardList = [Item(1, 150), Item(5, 50)],
    };

    /// <summary>Gives the player <paramref name="count"/> wishes, of which the first <paramref name="fulfilled"/> have come true.</summary>
    public static VORNA.Network.ToyMissionInfo WishesOfTheDay(int count = 3, int fulfilled = 1, int round = 4)
    {
        // Has to come first, because it resets the player whose mission list is refilled below.
        Player();
        (string Text, int Needed)[] kinds =
        [
            ("Mission_Measure_Merge", 400), ("Mission_Measure_Feed", 105), ("Mission_Measure_PlayWithMe", 2),
        ];
        var wishes = User.ToyMissionList;
        wishes.Clear();
        for (int i = 0; i < count; i++)
        {
            var (text, needed) = kinds[i % kinds.Length];
            // An open wish stands at a third of its goal, rounded down: 133 of 400, 35 of 105, and
            // 0 of 2.
            var mission = Mission(text, i < fulfilled ? needed : needed / 3, needed);
            mission.missionTitle = text + "_How";
            // Steps through the ids 1 to 12 in strides of five, giving 3, 8, 1, 6 and so on. As 5
            // and 12 share no factor, no id returns before the thirteenth wish.
            wishes.Add(new() { characterId = 1 + (2 + 5 * i) % 12, missionLevel = i + 1, mission = mission });
        }
        // The wishes themselves aren't in this result; read them from User.ToyMissionList.
        return new() { round = round, remainTime = 52320, lastRoundReward = Item(51) };
    }

    /// <summary>The first wish is fulfilled, and its toy reaches the next level.</summary>
    public static AccomplishToyMissionNotify WishComeTrue()
    {
        // The default arguments guarantee that entry 0 exists and is fulfilled. It belongs to toy
        // 3, so the level result must carry the same id. Its numbers add up to a gain of 50: 21 to
        // fill 70 of 91, then 29 in the new level.
        WishesOfTheDay();
        return new()
        {
            toyMission = User.ToyMissionList[0],
            characterLevelUpResult = new()
            {
                characterResult = new() { id = 3, preLevel = 4, curLevel = 5, preCurExp = 70, preMaxExp = 91, curExp = 29, maxExp = 100 },
            },
        };
    }

    /// <summary>Ten orders: those before the running one are done.</summary>
    /// <param name="boxes">The running order's boxes, line by line: o open, f full, p paid.</param>
    public static CompanyMissionInfo OrderBoard(int running, string boxes = "ppp ppo poo poo ooo") => new()
    {
        selectedSetId = running,
        missionSetMap = Enumerable.Range(1, 10).ToDictionary(id => id, id =>
            Order(id, id == running ? boxes : id < running ? "ppp ppp ppp ppp ppp" : "ooo ooo ooo ooo ooo")),
    };

    /// <summary>
    /// Lines are separated by single spaces, and the states of a line and of the whole set follow
    /// from its letters: "ppf" is accomplished but not rewarded, "ppo" is neither. Lines are keyed
    /// from 1 but boxes from 0. The set level rises with every second id, so orders 1 and 2 have
    /// level 1, and 9 and 10 have level 5.
    /// </summary>
    public static CompanyMissionSet Order(int id, string boxes)
    {
        // One colour for each line, so a string with a sixth line would run past the end.
        string[] colours = ["Red", "Blue", "Green", "Purple", "Pink"];
        return new()
        {
            isAccomplished = !boxes.Contains('o'),
            isRewarded = !boxes.Contains('o') && !boxes.Contains('f'),
            setLevel = (id + 1) / 2,
            rewardList = [Item(2, 10 + 5 * id)],
            missionGroupMap = boxes.Split(' ').Index().ToDictionary(line => line.Index + 1, line => new CompanyMissionGroup
            {
                isAccomplished = !line.Item.Contains('o'),
                isRewarded = line.Item.All(box => box == 'p'),
                rewardList = [line.Index < 4 ? Item(31) : Item(32, 2)],
                missionMap = line.Item.Index().ToDictionary(box => box.Index, box => Box(line.Index, box.Index, box.Item)),
            }),
        };

        // The id is made of the order, the line and the place, the last two counted from 1: the
        // third box of the fifth line of order 3 has 300 + 40 + 2 + 11 = 353. Ids stay distinct
        // with up to nine boxes in a line.
        CompanyMission Box(int line, int place, char state) => new()
        {
            missionId = id * 100 + line * 10 + place + 11,
            displayOrder = place + 1,
            isAccomplished = state != 'o',
            isRewarded = state == 'p',
            missionBoxFrontResId = $"Img_Cm_Box_Front_{colours[line]}",
            missionBoxCoverResId = $"Img_Cm_Box_Cover_{colours[line]}",
            missionBoxBackResId = "Img_Cm_Box_Back",
            missionCondition = "Mission_Measure_Merge",
            accumulateType = VORNA_ENUM_MissionAccumulate.ACCUMULATE,
            accomplishedCount = state == 'o' ? 3120 : 4800,
            conditionCount = 4800,
            rewardList = [Item(1, 90)],
        };
    }

    /// <summary>Answers the requests of the orders popup from this board, and grants every claim.</summary>
    public static void ServeOrders(CompanyMissionInfo board)
    {
        AnswerOffline(EventLobby());
        // No answer writes to the board. Starting an order returns a new info that shares the
        // board's sets, and claiming a set returns a newly built, fully paid one. Other requests
        // get a response without messages.
        NetworkClient.FakeAnswer = request => request switch
        {
            VORNA_REQ_GetCompanyMissionInfo => Answer(new GetCompanyMissionInfo { companyMissionInfo = board }),
            VORNA_REQ_StartCompanyMission start => Answer(new StartCompanyMission
            {
                companyMissionInfo = new() { selectedSetId = start.setId, missionSetMap = board.missionSetMap },
            }),
            VORNA_REQ_RequestCompanyMissionSetReward claim =>
                Answer(new RequestCompanyMissionSetReward { missionSet = Order(claim.setId, "ppp ppp ppp ppp ppp") }),
            _ => Answer(),
        };
    }

    /// <summary>
    /// Keeps the messages in the given order. Without arguments the response is empty but still has
    /// a header.
    /// </summary>
    public static DResponse Answer(params IServerMessage[] messages)
    {
        var response = new DResponse { header = new() };
        response.responseMessage.AddRange(messages);
        return response;
    }
}
