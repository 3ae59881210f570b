/*
 * Shows the two games side by side and passes the player's decision to
 * Publisher.MigrationCallback. SetUserData must follow Open to fill both sides; then a button
 * leads through Keep or Choose to the callback and closes the popup. The callback forgets the
 * SDK's question after the first answer, so later ones have no effect.
 */
using Vorna.Engine;
using Vorna.Sdk;
using VORNA.Network.Request;
using static Vorna.Sdk.AuthUserDataMigrationOption;

namespace Vorna;

/// <summary>Lets the player keep either the guest's game or the messenger account's. The SDK waits for the choice.</summary>
public sealed class DMigrationPopup : DPopupBase
{
    public static readonly PopupAddress<DMigrationPopup> Address = new("MigrationPopup");

    [Wired] private Button _migrationBtn = null!, _prevAuthBtn = null!, _cancelBtn = null!;
    [Wired] private DMigrationInfoItem migrationInfoGuest = null!, migrationInfoQuib = null!;

    protected override void OnAwake()
    {
        _migrationBtn.OnClickAddListener(OnClickMigration);
        _prevAuthBtn.OnClickAddListener(OnClickPrevAuth);
        _cancelBtn.OnClickAddListener(OnClickCancel);
    }

    public void SetUserData(UserDataMigration userDataMigration)
    {
        migrationInfoGuest.Show("All_Migration_Words_Guest", userDataMigration.myData);
        migrationInfoQuib.Show("All_Migration_Words_Quib", userDataMigration.existData);
    }

    public void OnClickMigration() => Keep(migrationInfoGuest, AuthMigrateCurrentUserData);
    public void OnClickPrevAuth() => Keep(migrationInfoQuib, AuthLoadExistingUserData);
    public void OnClickCancel() => Choose(AuthMigrationUserCancel, DCommonSoundType.Cancel);

    /// <summary>Closing without a choice counts as cancel, so that the SDK doesn't keep waiting.</summary>
    public override void Dispose()
    {
        base.Dispose();
        // After a button this second answer is ignored, as the question is already closed. At the
        // end of the loop nothing is sent.
        if (!Loop.IsEnding) Publisher.MigrationCallback(AuthMigrationUserCancel);
    }

    private void Keep(DMigrationInfoItem game, AuthUserDataMigrationOption option)
    {
        game.ShowChosen();
        Choose(option, DCommonSoundType.OK);
    }

    private void Choose(AuthUserDataMigrationOption option, DCommonSoundType sound)
    {
        DSoundPlayer.PlayUICommonSound(sound);
        // Must come before Close: disposal answers with cancel, and the first answer counts.
        Publisher.MigrationCallback(option);
        Close();
    }
}
