using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.DSystemErrorNoticeUI.E_TYPE;

namespace Vorna;

// The dialogs for SDK errors.
public sealed partial class DQuibServiceController
{
    /// <summary>True when it was an error and has been handled, so that the caller must stop.</summary>
    /// <param name="errorAction">Replaces the general dialog.</param>
    /// <param name="nextAction">Runs when the general dialog is closed. Null restarts the game.</param>
    public bool CheckErrorResponse(DQuibResponse response, Action<DQuibResponse>? errorAction = null, Action? nextAction = null)
    {
        if (!response.HasError) return false;
        if (PrimeErrorHandler(response.Error!)) return true;
        if (errorAction != null) errorAction(response);
        else DefaultErrorHandler(response.Error!, nextAction);
        return true;
    }

    /// <summary>Handles the errors that are the same for every caller. False for any other.</summary>
    public bool PrimeErrorHandler(Error error)
    {
        int code = error.getCode();
        switch (code)
        {
            case (int)InitializationError.VipSelectorRequestFailedError or (int)VXNoticeServiceError.VXNoticeNetworkError:
                bool isStarting = App.StayLocation is VornaStayLocation.None or VornaStayLocation.Init;
                string text = Text("All_Common_Error_NetworkUnstable", $"{code}");
                DTopMostUI.Instance.OpenSystemErrorNoticeUI(Text(COMMON_STRING_KEY.GUIDE), text,
                    App.ResetApp, isStarting ? App.Quit : null, CONFIRM, Text(COMMON_STRING_KEY.OK), Text(COMMON_STRING_KEY.CANCEL));
                return true;
            case (int)AuthError.AuthorizationInvalidAccessTokenError:
                if (App.StayLocation != VornaStayLocation.Init) App.ResetApp();
                else if (_currState == State.AUTHENTICATION) ActiveAuthUI(true);
                else OpenAlert(Text("All_Common_Error_Format"), App.ResetApp);   // a sign-in now would skip the steps before it
                return true;
            default:
                return false;
        }
    }

    public bool DefaultErrorHandler(Error error, Action? nextAction)
    {
        switch (error.getCode())
        {
            case var code when IsCancellation(code):
                if (code != (int)IdentityProviderError.IdentityProviderUserCanceledMigrationError) nextAction?.Invoke();
                break;
            case (int)CredentialsProviderError.CredentialsProviderAuthAdapterFailedError:
                OpenAlert(Text("All_Error_Password"), nextAction ?? App.ResetApp);
                break;
            default:
                if (DPopupManager.DataFolderError() is { } question)
                    DTopMostUI.Instance.OpenSystemErrorNoticeUI(Text(COMMON_STRING_KEY.ALERT), question, nextAction ?? App.ResetApp,
                        App.Quit, CONFIRM, Text("All_Button_Retry"), Text(COMMON_STRING_KEY.QUIT));
                else OpenAlert(Text("All_Common_Error_Format"), nextAction ?? App.ResetApp);
                break;
        }
        return true;
    }

    /// <summary>The player cancelled or declined, which needs no dialog.</summary>
    private static bool IsCancellation(int? code) => code is (int)CredentialsProviderError.CredentialsProviderAuthAdapterUserCanceledError
        or (int)AuthManager.AuthManagerError.AuthManagerTermsRejectedError
        or (int)IdentityProviderError.IdentityProviderUserCanceledMigrationError;

    private static void OpenAlert(string text, Action onClose) => DTopMostUI.Instance.OpenSystemErrorNoticeUI(
        Text(COMMON_STRING_KEY.ALERT), text, onClose, null, NOTICE, Text(COMMON_STRING_KEY.CLOSE), "");
}
