/*
 * Signs the simulated player in and moves the game between accounts. SignIn gets a grant from the
 * local accounts, and the connection logs in with it. LinkAccount ties the first device's game to
 * the messenger account, and MoveToNewDevice later finds it there from a second device, so linking
 * has to come first.
 */
using Vorna.Protocol;
using Vorna.Server;

namespace Vorna.Bench;

// Logging in, the options, and the link to a messenger account.
public sealed partial class DailyPlayer
{
    private const string FirstDevice = "first device", SecondDevice = "second device", Messenger = "mila";

    /// <summary>
    /// What LogIn signs in with: the device at first, the messenger account once LinkAccount has
    /// run.
    /// </summary>
    private SignIn _account = new(FirstDevice);

    private Grant SignIn(SignIn request) => _local.Accounts.SignIn(request)!;

    private void LogIn() => _server.LogIn(SignIn(_account));

    private void VisitOptions()
    {
        _server.Ask(new VORNA_REQ_EnterOptionLobby());
        _server.Ask(new VORNA_REQ_ToggleBlockedQuibMessage());
        _server.Ask(new VORNA_REQ_MoneyInfo());
    }

    private void LinkAccount()
    {
        var linked = SignIn(new(FirstDevice, Messenger));
        _server.Ask(new VORNA_REQ_ForceUserDataMigration { migrationUserKey = linked.UserKey });
        _account = new(Messenger: Messenger);
        // The migration is followed by a new login and lobby entry, so that the connection goes on
        // with the session of the linked account.
        LogIn();
        EnterLobby();
    }

    /// <summary>Begins there as a guest, links, and chooses the game that the messenger account has already.</summary>
    private void MoveToNewDevice()
    {
        var before = (Toys.Count, _server.Coins, _server.Rubies);
        using var guest = new Connection(_local);
        guest.LogIn(SignIn(new(SecondDevice)));
        // This sign-in supplies the key of the messenger's game for the offer. The one below, with
        // KeepsCurrent false, picks that game over the guest's.
        string existingKey = SignIn(new(SecondDevice, Messenger)).UserKey;
        var offer = guest.Ask<VORNA_RES_UserDataMigration>(new VORNA_REQ_UserDataMigration { existUserKey = existingKey });
        var chosen = SignIn(new(SecondDevice, Messenger, KeepsCurrent: false));
        guest.Ask(new VORNA_REQ_ConfirmUserDataMigration { confirmKey = offer.confirmKey, migrationUserKey = chosen.UserKey });
        // The guest's connection ends with this method, so its requests are added to the player's
        // own record.
        _server.Asked.UnionWith(guest.Asked);

        _server.LogIn(chosen);
        EnterLobby();
        Expect((Toys.Count, _server.Coins, _server.Rubies) == before, "The new device has the same game.");
    }
}
