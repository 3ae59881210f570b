/*
 * Sends the login request as soon as the step starts and ends the step from its callbacks.
 * OnResLogin passes the country and user number on and then either finishes or waits for the
 * nickname popup. OnResErrorLogin doesn't call OnEnd, so a refused login holds the start-up at
 * this step.
 */
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Logs in to the game server, and asks for a name when the player has none yet.</summary>
public sealed class DIntroRequesetLoginStep : DIntroStepBase
{
    public override void Initialize(IntroSceneHandler introSceneHandler)
    {
        base.Initialize(introSceneHandler);
        // Has to precede ReqLogin, which sends through the network layer that gets its server
        // address here.
        NetworkClient.Initialize(DQuibServiceController.ServiceProxy.GetGameServerUrl());
        ReqLogin();
    }

    private void ReqLogin()
    {
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.LOGIN_S);
        var account = DQuibServiceController.ServiceProxy;
        NetworkHandler.RequestLogin(OnResLogin, account.GetUserKey(), account.GetAccessToken(),
            (int)Publisher.GetCurrLoginType(), Publisher.DeviceInfo ?? new(), OnResErrorLogin);
    }

    private void OnResLogin(DResponse response)
    {
        var login = response.GetResponseMessage<Login>()!;
        OptionData.SetServiceCountryCode(login.serviceCountryCode);
        Publisher.SetOsprellLanguage(login.serviceCountryCode);
        Publisher.SetUserId(login.userNo);
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.LOGIN_E);
        // An empty nickname marks a player who still has to choose one; anybody else is done here.
        if (login.nickname != "")
        {
            OnEnd();
            return;
        }
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.NICKNAME_S);
        // If the popup can't be opened, the step ends as though a name had been made; otherwise
        // nothing would ever call OnEnd.
        if (DNicknamePopup.Address.Open() is { } popup) popup._OnMakeNickname += OnMakeNickname;
        else OnMakeNickname();
    }

    private void OnMakeNickname()
    {
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.NICKNAME_E);
        OnEnd();
    }

    private void OnResErrorLogin(DResponse response)
    {
        if (response.ErrorCode != (int)VORNA_ENUM_ErrCode.ERR_ACCESS_BLOCKED)
        {
            PopupManager.OpenErrorPopup(response);
            return;
        }
        var texts = StringDescriptor;
        // For a blocked account, yes opens the help board and no quits.
        var popup = PopupManager.OpenCommonTitlePopup(texts.GetString("All_Common_Title_Alert"),
            texts.GetString("All_Common_Desc_Userban"),
            Publisher.ShowHelpBoard, App.Quit, DCommonTitlePopup.E_TYPE.CONFIRM,
            texts.GetString("All_Common_Button_CS"), texts.GetString("All_Common_Button_Quit"), 10);
        popup.IgnoreYesClose = popup.IgnoreNoClose = true;   // the popup can't be dismissed
    }
}
