using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Network.Request;
using VORNA.Quib;
using static Vorna.Sdk.AuthUserDataMigrationOption;

namespace Vorna;

// A guest moves to a messenger account. Neither account changes until the SDK's sign-in succeeds.
public sealed partial class DQuibServiceController
{
    private AuthManager.AuthUserDataMigrationHandlerCallbackDelegate? _migrationCallback;
    private string? _migrationCurrUserKey, _migrationTargetUserKey, _migrationConfirmKey;

    // The account that the player keeps: null before the question, empty for neither.
    private string? _migratingUserKey;

    public void TryMigration() => PopupManager.OpenCommonTitlePopup(Text(COMMON_STRING_KEY.GUIDE), Text("All_Lobby_Popup_QuibFriendInvite"),
        StartMigration, type: DCommonTitlePopup.E_TYPE.CONFIRM);

    /// <summary>The messenger account has its own saved game, so the game server is asked to describe both.</summary>
    public void ReqExistUserDataMigration(string targetUserKey, AuthManager.AuthUserDataMigrationHandlerCallbackDelegate callback)
    {
        (_migrationCallback, _migrationCurrUserKey, _migrationTargetUserKey) = (callback, ServiceProxy.GetUserKey(), targetUserKey);
        NetworkHandler.RequestUserDataMigration(OnResUserDataMigration, OnResErrorUserDataMigration, targetUserKey);
    }

    public void OnResUserDataMigration(DResponse response)
    {
        if (_migrationCallback == null) return;
        var answer = response.GetResponseMessage<UserDataMigration>()!;
        _migrationConfirmKey = answer.confirmKey;
        DMigrationPopup.Address.Open()?.SetUserData(answer);
    }

    public void OnResErrorUserDataMigration(DResponse response)
    {
        _migrationConfirmKey = null;
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_NOT_EXIST_USER)
        {
            MigrationCallback(AuthMigrateCurrentUserData);
            return;
        }
        MigrationCallback(AuthMigrationUserCancel);
        PopupManager.OpenErrorPopup(response, onSuccess: _ => StartMigration());
    }

    /// <summary>Answers the SDK's question, if it is still open.</summary>
    public void MigrationCallback(AuthUserDataMigrationOption option)
    {
        if (_migrationCallback is not { } reply) return;
        _migrationCallback = null;
        _migratingUserKey = option switch
        {
            AuthLoadExistingUserData => _migrationTargetUserKey,
            AuthMigrateCurrentUserData => _migrationCurrUserKey,
            _ => "",
        };
        reply(option);
    }

    public void SuccessMigration()
    {
        var server = NetworkHandler;
        if (_migratingUserKey == "")
        {
            // The sign-in succeeded although the player cancelled: return to the guest's account.
            LeaveMigration();
            if (ServiceProxy.GetUserKey() != _migrationCurrUserKey) SignIn(AuthProvider.AuthProviderGuest);
        }
        else if (string.IsNullOrEmpty(_migrationConfirmKey) || _migratingUserKey == null)
            server.RequestForceUserDataMigration(OnForceUserDataMigration, ServiceProxy.GetUserKey());
        else server.RequestConfirmUserDataMigration(OnResConfirmUserDataMigration, _migrationConfirmKey, _migratingUserKey);
    }

    public void OnResConfirmUserDataMigration(DResponse response) => CompleteMigration();
    public void OnForceUserDataMigration(DResponse response) => CompleteMigration();
    public void CompleteMigration() => App.ResetApp();

    private void StartMigration()
    {
        _migrationCurrUserKey = _migrationTargetUserKey = _migratingUserKey = _migrationConfirmKey = null;
        (_migrationCallback, _currState) = (null, State.MIGRATION);
        SignIn(AuthProvider.AuthProviderQUIB);
    }

    private void OnMigrationQuestion(DQuibAuthUserDataMigrationHandlerStream question)
    {
        // Comparing two games needs a login. On the title there is none yet, so the messenger's game is loaded without asking.
        if (string.IsNullOrEmpty(question.existingUserKey)) question.callback(AuthMigrationUserCancel);
        else if (_currState == State.MIGRATION) ReqExistUserDataMigration(question.existingUserKey, question.callback);
        else question.callback(_currState == State.AUTHENTICATION ? AuthLoadExistingUserData : AuthMigrationUserCancel);
    }

    private void LeaveMigration()
    {
        if (_currState != State.MIGRATION) return;
        _currState = State.COMPLETE_QUIB_AUTHENTICATION;
        MigrationCallback(AuthMigrationUserCancel);
        DMigrationPopup.Address.Active?.Close();
    }
}
