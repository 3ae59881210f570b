using System.Security.Cryptography;
using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <param name="ExistingKey">The messenger account's game, which the player may take instead of this one.</param>
sealed record LinkOffer(string ConfirmKey, string ExistingKey);

sealed partial class Player
{
    public LinkOffer? LinkOffer { get; set; }
    public bool HasLinkReward { get; set; }
}

/// <summary>
/// Links a guest to a messenger account. The account service changes the link in one step and no player is copied, so nothing can be
/// left half done. This feature describes the two games, then checks and rewards the outcome.
/// </summary>
sealed class Linking : Feature
{
    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_UserDataMigration>(Compare);
        requests.On<VORNA_REQ_ConfirmUserDataMigration>(Confirm);
        requests.On<VORNA_REQ_ForceUserDataMigration>(Force);
        requests.After<VORNA_REQ_Login, VORNA_RES_Login>(Welcome);
    }

    private static IMessage Compare(Turn turn, VORNA_REQ_UserDataMigration request)
    {
        if (!turn.Options.Accounts.IsChoosingBetween(KeyOf(turn), request.existUserKey))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_USERKEY);
        var existing = turn.Store.FindByKey(request.existUserKey) ?? throw new Refusal(VORNA_ENUM_ErrCode.ERR_NOT_EXIST_USER);
        turn.Player.LinkOffer = new(RandomNumberGenerator.GetHexString(32), request.existUserKey);
        return new VORNA_RES_UserDataMigration
        {
            confirmKey = turn.Player.LinkOffer.ConfirmKey,
            myData = Summary(turn.Player),
            existData = Summary(existing),
        };
    }

    private static IMessage Confirm(Turn turn, VORNA_REQ_ConfirmUserDataMigration request)
    {
        if (turn.Player.LinkOffer is not { } offer || offer.ConfirmKey != request.confirmKey)
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_USERKEY);
        Close(turn, request.migrationUserKey, allowed: [KeyOf(turn), offer.ExistingKey]);
        return new VORNA_RES_ConfirmUserDataMigration();
    }

    private static IMessage Force(Turn turn, VORNA_REQ_ForceUserDataMigration request)
    {
        Close(turn, request.migrationUserKey, allowed: [KeyOf(turn)]);
        return new VORNA_RES_ForceUserDataMigration();
    }

    private static void Close(Turn turn, string keptKey, string[] allowed)
    {
        if (!allowed.Contains(keptKey) || !turn.Options.Accounts.IsLinked(keptKey))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_INVALID_USERKEY);
        turn.Player.LinkOffer = null;
    }

    // Rewards the link at login, so that it also reaches a player whose game ended between the link and its confirmation.
    private static void Welcome(Turn turn, VORNA_REQ_Login login, VORNA_RES_Login answer)
    {
        if (turn.Player.HasLinkReward || !turn.Options.Accounts.IsLinked(login.userKey)) return;
        turn.Player.HasLinkReward = true;
        Mail.SendGift(turn, VORNA_ENUM_Mail.MIGRATION_REWARD,
            turn.Rules.Setting("QuibAccountMigrationReward"), turn.Rules.Setting("QuibAccountMigrationRewardNum"));
        turn.KeepForLobby(new VORNA_PUSH_FirstQuibLoginNotify());
    }

    private static string KeyOf(Turn turn) => (string)turn.Store.Run("SELECT userKey FROM players WHERE userNo = $1", turn.Player.UserNo)!;

    private static VORNA_ST_UserData Summary(Player player) => new()
    {
        nickname = player.Nickname,
        level = player.Level,
        characterId = player.EquippedToy,
        characterLevel = player.Toys.Find(toy => toy.Id == player.EquippedToy)?.Level ?? 0,
    };
}
