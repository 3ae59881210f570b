/*
 * Sets up the lobby and a player who fills it. The player's data has to be in place before Lobby
 * is called, since the lobby is built for the user as they are then; PlayerWithEverything supplies
 * it in one update after another. LobbyWishes and Notice make the wishes and banners for it and
 * can also be used alone. Downloaded puts pictures from the content folder into the texture cache,
 * so that made-up addresses lead to a picture.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using ToyMissionInfo = VORNA.Network.Push.ToyMissionInfo;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>Builds the lobby for the player as they are now, without its scene and with the ranking closed.</summary>
    public static DLobbyController Lobby(Camera camera)
    {
        App.DailyActionProcessor.CheckAndUpdateDailyResetData();
        // Set before the UI is built, since this is what keeps the ranking closed. The choice
        // remains in the local storage afterwards.
        LocalStorage.ToggleNoMoreViewRanking(true);
        var lobby = new GameObject("LobbyController").Add<DLobbyController>();
        lobby.MainCamera = camera;
        PopupManager.SetMainCamera(camera);
        lobby.InitLobbyUI();
        lobby.InitNoticeControlSystem();
        DCommonUI.Instance.SetActiveTopUI(true);
        return lobby;
    }

    /// <summary>A player with finished homes, wishes, banners, buffs, and a badge on every button.</summary>
    public static void PlayerWithEverything()
    {
        // The value is dropped: App is read only for what the reading itself sets off, ahead of
        // Player.
        _ = App;
        Player();
        var user = User;
        List<Character> toys = [Toy(5, 30), Toy(12, 28), Toy(7, 24), Toy(3, 19)];
        // The last step is reached in each home, so none is left to build.
        foreach (var toy in toys) toy.diorama.curStep = toy.diorama.maxStep;
        user.UpdateData(new CharacterInfo { characterList = toys, equippedCharacter = toys[0] });
        LobbyWishes((5, 1, false), (12, 2, true), (7, 3, false), (3, 4, false));
        user.NoticeInfo = new NoticeInfo { noticeList = [Notice("tin", 1), Notice("screws", 2), Notice("sale", 3)] };
        user.UpdateData(new HeartInfo
        {
            count = 5,
            chargeMaxCount = 5,
            remainTime = 2520,
            isTimeLimitedHeart = true,
            isActionPointChargingTimeDown = true,
        });
        // One more than the stored number, so there is new mail whatever was stored: 3 gives 4.
        user.UpdateData(new MailInfo { giftMailCount = StoredSettings.GetInt(DMailControlSystem.GIFT_MAIL_COUNT) + 1 });
        user.UpdateData(new EventInfo
        {
            isGachaEvent = true,
            isRemainUnreceivedReward = true,
            eventAttribute = new MissionCollectItemEventAttribute { eventId = "screws", assetBundle = "CollectEvent_001" },
        });
        var storage = LocalStorage;
        if (!storage.IsContainNewCharacter(3)) storage.AddNewCharacter(3);
    }

    /// <summary>
    /// The order also serves as the mission's id, so it should differ between wishes. A finished
    /// wish counts 400 of 400, an open one 260.
    /// </summary>
    public static void LobbyWishes(params (int Toy, int Order, bool IsDone)[] wishes) =>
        User.UpdateData(new ToyMissionInfo
        {
            missionList =
            [
                .. wishes.Select(wish => new ToyMission
                {
                    characterId = wish.Toy,
                    mission = new()
                    {
                        missionId = wish.Order,
                        displayOrder = wish.Order,
                        missionCondition = "Mission_Measure_Merge",
                        missionTitle = "Mission_Measure_Merge_How",
                        accumulateType = VORNA_ENUM_MissionAccumulate.ACCUMULATE,
                        accomplishedCount = wish.IsDone ? 400 : 260,
                        conditionCount = 400,
                        isAccomplished = wish.IsDone,
                        rewardList = [Item(1, 150)],
                    },
                }),
            ],
        });

    /// <summary>A notice with the pictures of that name, which count as downloaded.</summary>
    public static Notice Notice(string name, int order) => new()
    {
        no = order,
        displayOrder = order,
        showBanner = true,
        bannerUrl = Downloaded("banner-" + name),
        popupUrl = Downloaded("popup-" + name),
        linkUrl = "",
        showEventDate = true,
        eventBeginDate = 1780308000,
        eventEndDate = 1780872000,
    };

    private static string Downloaded(string picture)
    {
        // The address serves as the key in the cache and is returned for use in the data. The file
        // is read inside the callback, so a missing picture fails when the cache runs it, not
        // before.
        string url = $"https://vorna.example/{picture}.png";
        DApplicationVorna.At<DTextureCache>().Get(url, cacheFunc: () =>
            Texture.Decode(File.ReadAllBytes(ContentFolder.File("server", "pictures", picture + ".png"))));
        return url;
    }
}
