using System.Security.Cryptography;
using System.Text;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>Login and nickname.</summary>
sealed class Account : Feature
{
    private const int ShortestNickname = 2, LongestNickname = 12, LongestKey = 128;

    // First, because other features expect a player to have hearts, coins and a toy.
    public override int Order => -100;

    // Before there were accounts, a player's key was the installation's secret.
    public override string[] Migrations => ["UPDATE players SET userKey = guestKey(userKey)"];

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_Login>(Login);
        requests.On<VORNA_REQ_ChangeNickname>(ChangeNickname);
    }

    /// <summary>Returns the player who is logging in, creating them at the first login.</summary>
    public static Player Enter(PlayerStore store, ServerOptions options, VORNA_REQ_Login login)
    {
        if (login.userKey.Length is 0 or > LongestKey)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_USERKEY);
        if (!options.Accounts.Confirms(login.userKey, login.userToken) && !IsDeveloper(options, login.userToken))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_QUIB_VERIFY_INVALIDTOKEN);
        return store.FindByKey(login.userKey) ?? store.Create(login.userKey);
    }

    private static bool IsDeveloper(ServerOptions options, string token) =>
        options is { ServesDevelopers: true, DeveloperToken.Length: > 0 }
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(options.DeveloperToken));

    private static IMessage Login(Turn turn, VORNA_REQ_Login login)
    {
        var player = turn.Player;
        player.IsNewDayUntold = false;   // a player who has just logged in needs no notice of the new day
        turn.SendsFullState = true;
        return new VORNA_RES_Login
        {
            userNo = player.UserNo,
            sessionId = Sessions.Open(player),
            nickname = player.Nickname,
            country = (int)CountryOf(login.deviceInfo.localeLanguage),
            trackingLevel = (int)(turn.Options.WatchesPlayers ? VORNA_ENUM_TrackingLevel.CRITICAL : VORNA_ENUM_TrackingLevel.NONE),
        };
    }

    // The game shows the publisher's screens in the language of this country. For Hong Kong that is English.
    private static VORNA_ENUM_Country CountryOf(string language) => language switch
    {
        "ja" => VORNA_ENUM_Country.JP,
        "ko" => VORNA_ENUM_Country.KR,
        "th" => VORNA_ENUM_Country.TH,
        "zh" => VORNA_ENUM_Country.TW,
        _ => VORNA_ENUM_Country.HK,
    };

    public override void OnNewPlayer(Turn turn)
    {
        var player = turn.Player;
        player.Seed = turn.Chance.Next();
        if (player.Session.Length > 0)
            return;   // an old save from before features were recorded; it is already set up
        player.Hearts = turn.Rules.Heart.Charged;
        player.ChargingSince = turn.Now;
        foreach (var (rewardId, amount) in turn.Rules.Start)
            Rewards.Give(turn, rewardId, amount);
        if (turn.Options.SkipsTutorial)
            Toys.Add(turn, turn.Rules.FirstToys[0].CharacterId);
        else
            player.TutorialPhases = [Tutorial.Choice, Tutorial.Practice, Tutorial.Stage, Tutorial.Present];
    }

    private static IMessage ChangeNickname(Turn turn, VORNA_REQ_ChangeNickname request)
    {
        string nickname = request.nickname;
        if (nickname.Length == 0) throw new Refusal(VORNA_ENUM_ErrCode.ERR_NICKNAME_EMPTY);
        if (nickname.Length < ShortestNickname)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_NICKNAME_UNDER_MIN_LENGTH);
        if (nickname.Length > LongestNickname)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_EXCEED_MAX_LENGTH_NICKNAME);
        if (!Nicknames.HasValidCharacters(nickname))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_HAS_SPECIAL_CHARACTER_NICKNAME);
        if (turn.Store.IsNicknameTaken(nickname, turn.Player.UserNo))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_ALREADY_EXIST_NICKNAME);
        turn.Player.Nickname = nickname;
        return new VORNA_RES_ChangeNickname { nickname = nickname };
    }
}
