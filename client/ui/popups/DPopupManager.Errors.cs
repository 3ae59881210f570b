using System.Text.Json;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna;

// The default handling of server errors.
public sealed partial class DPopupManager
{
    private readonly Dictionary<VORNA_ENUM_ErrCode, Func<DResponse, DPopupBase?>> _errorActionDict = [];

    /// <summary>The question to try again. It has a popup of its own, since a notice may lie open anywhere in the stack.</summary>
    public static readonly PopupAddress<DCommonTitlePopup> RetryQuestion = new("RetryPopup");

    private readonly List<Action> _retries = [];
    private bool _isAboutToRetry;

    /// <summary>A failed request is waiting for "Try again", so its sender must not be destroyed yet.</summary>
    public bool HasRetries => _retries.Count > 0;

    public static DGameData GameData => DDataManager.Instance.GameData;
    public static DStringDescriptorManager StringDescriptorManager => GameData.StringDescriptorManager;

    /// <summary>Signs in again after the server has unlinked the account; the publisher's controller provides it.</summary>
    public Action? OnUnlinked { get; set; }

    private void InitError()
    {
        NetworkHandler.OnUnhandledError = response => OpenErrorPopup(response);
        _errorActionDict[ERR_LOGIN_UNLINK] = OnErrorLoginUnLink;
        _errorActionDict[ERR_UNAUTHORIZED_USER] = OnErrorUnauthorizedUser;
        _errorActionDict[ERR_NOT_ENOUGH_RUBY] = OnErrorNotEnoughItem;
        _errorActionDict[ERR_NOT_ENOUGH_COIN] = OnErrorNotEnoughItem;
        _errorActionDict[ERR_NOT_ENOUGH_HEART] = OnErrorNotEnoughItem;
        _errorActionDict[ERR_EXCEED_MAX_RUBY] = OnErrorExceedMaxMoney;
        _errorActionDict[ERR_EXCEED_MAX_COIN] = OnErrorExceedMaxMoney;
        _errorActionDict[ERR_EXCEED_MAX_HEART] = OnErrorExceedMaxMoney;
        _errorActionDict[ERR_EXCEED_MAX_ITEM] = OnErrorExceedMaxItem;
        _errorActionDict[ERR_MAINTENANCE_KICKOUT] = OnErrorMaintenanaceKickOut;
        _errorActionDict[ERR_ALREADY_REWARDED] = OnErrorSimpleDescWithTitle;
        _errorActionDict[ERR_EVENT_FINISHED] = OnErrorSimpleDescWithTitle;
        _errorActionDict[ERR_EVENT_STARTED] = OnErrorSimpleDescWithTitle;
        _errorActionDict[ERR_MAX_CHARACTER_SKILL_LEVEL] = OnErrorSimpleDescWithTitle;
    }

    /// <summary>
    /// Shows an error and offers a retry where that may help. The new response goes to the callbacks of the first attempt, unless others
    /// are given. Errors that can't be retried show a notice, which is returned.
    /// </summary>
    public DPopupBase? OpenErrorPopup(DResponse response, Action<DResponse>? onSuccess = null,
        Action<DResponse>? onError = null, int type = 0)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
        return OpenRetryPopup(response, onSuccess, onError);
    }

    /// <summary>Like <see cref="OpenErrorPopup"/>, but without the sound.</summary>
    public DPopupBase? OpenRetryPopup(DResponse response, Action<DResponse>? onSuccess, Action<DResponse>? onError)
    {
        if (HasNotice(response))
            return _errorActionDict[(VORNA_ENUM_ErrCode)response.ErrorCode](response);
        response.pendingRequest?.AwaitsRetry = true;
        _retries.Add(() => NetworkHandler.RetryRequest(response, onSuccess, onError));
        AskToRetry();
        return null;
    }

    /// <summary>Whether a notice says what has happened, instead of the question to try again.</summary>
    public bool HasNotice(DResponse response)
    {
        var error = (VORNA_ENUM_ErrCode)response.ErrorCode;
        return _errorActionDict.ContainsKey(error)
            && (error is ERR_LOGIN_UNLINK or ERR_UNAUTHORIZED_USER or ERR_MAINTENANCE_KICKOUT || !BlocksTheGame(response));
    }

    // These requests block the whole screen, so they always need a retry option. A stage exits by itself after a notice.
    private static bool BlocksTheGame(DResponse response) =>
        response.requestMessage is VORNA_REQ_Login or VORNA_REQ_EnterLobby or VORNA_REQ_EnterTutorialLobby;

    /// <summary>Drops the pending retries when the game or the lobby restarts.</summary>
    public void ForgetRetries()
    {
        _retries.Clear();
        _isAboutToRetry = false;
    }

    // The question may have been closed together with all other popups.
    protected override void OnFrame()
    {
        if (HasRetries && !RetryQuestion.IsOpen) AskToRetry();
    }

    /// <summary>A question that names the folder or file that the game can't write; null if there is none.</summary>
    public static string? DataFolderError() =>
        Storage.FindUnwritable() is { } path ? StringDescriptor.GetString("All_Common_Desc_FolderError", path) : null;

    // An open question comes to the top again, as the screen that has just failed may cover it and be locked.
    private void AskToRetry()
    {
        if (_isAboutToRetry || _container.GetCurrentTopPopupBase()?.PopupName == RetryQuestion.Name)
            return;
        var popup = RetryQuestion.Open()!;
        popup.SetPopupInfo(DCommonTitlePopup.E_TYPE.CONFIRM, StringDescriptor.GetString("All_Common_Title_Alert"),
            DataFolderError() ?? StringDescriptor.GetString("All_Alert_ConnectError"),
            StringDescriptor.GetString("All_Button_Retry"), StringDescriptor.GetString("All_Button_Redo"), null);
        popup._onYes = () =>
        {
            _isAboutToRetry = true;
            DLoadingIndicator.Instance.OpenIndicator(1, RetryAll);
        };
        popup._onNo = App.ResetApp;
    }

    private void RetryAll()
    {
        Action[] retries = [.. _retries];
        ForgetRetries();
        foreach (var retry in retries) retry();
    }

    public DPopupBase? OnErrorLoginUnLink(DResponse response) =>
        OpenAlert("All_Common_Words_Unlink", OnUnlinked);

    /// <summary>Another device has signed in with this account, so no request of this one can succeed.</summary>
    public DPopupBase? OnErrorUnauthorizedUser(DResponse response) =>
        OpenAlert("All_Alert_OtherDevice", App.ResetApp, StringDescriptor.GetString("All_Button_Redo"));

    public DPopupBase? OnErrorNotEnoughItem(DResponse response)
    {
        var error = (VORNA_ENUM_ErrCode)response.ErrorCode;
        return GameData.ItemDescriptorManager.Get(error) is { } item ? OpenLackPopup(item, OpenShop) : null;

        void OpenShop()
        {
            var tab = error switch
            {
                ERR_NOT_ENOUGH_RUBY => DShopPopup.E_TAB_STATE.RUBY,
                ERR_NOT_ENOUGH_HEART => DShopPopup.E_TAB_STATE.HEART,
                _ => DShopPopup.E_TAB_STATE.COIN
            };
            if (DShopPopup.Address.Active is { } shop) shop.SelectTab(tab);
            else DShopPopup.Open(tab);
        }
    }

    /// <summary>Shows which item is lacking, and offers to open the shop.</summary>
    public DCommonPopup OpenLackPopup(DItemDescriptor item, Action openShop, Action? onNo = null)
    {
        string text = StringDescriptor.GetString("All_Common_Error_Money_Lack_Msg", NameOf(item));
        return OpenCommonPopup(text, openShop, onNo, DCommonPopup.E_TYPE.CONFIRM);
    }

    public DPopupBase? OnErrorExceedMaxMoney(DResponse response) =>
        GameData.ItemDescriptorManager.Get((VORNA_ENUM_ErrCode)response.ErrorCode) is { } item ? OpenFull(NameOf(item)) : null;

    /// <summary>
    /// The error text contains the reward that exceeds the limit. If it can't be parsed, the error code is shown instead.
    /// </summary>
    public DPopupBase? OnErrorExceedMaxItem(DResponse response)
    {
        DItemDescriptor? item = null;
        try
        {
            if (JSON.FromJsonEx<Reward?>(response.ErrorMessage) is { } reward) item = GameData.ItemDescriptorManager.Get(reward);
        }
        catch (JsonException) { }
        return OpenFull(item != null ? NameOf(item) : $"{response.ErrorCode}");
    }

    public DPopupBase? OnErrorMaintenanaceKickOut(DResponse response) =>
        OpenCommonPopup(StringDescriptor.GetString("All_Common_Desc_MaintenanceKickOut"), App.Quit);

    public DPopupBase? OnErrorSimpleDescWithTitle(DResponse response) => OpenAlert((VORNA_ENUM_ErrCode)response.ErrorCode switch
    {
        ERR_ALREADY_REWARDED => "All_Alert_PaidCoin",
        ERR_MAX_CHARACTER_SKILL_LEVEL => "All_Gacha_Desc_Gacha4",
        ERR_EVENT_STARTED => "All_Common_Desc_EventStart",
        _ => "All_Common_Desc_EventEnd"
    });

    private static string NameOf(DItemDescriptor item) => StringDescriptor.GetString(item.ItemName);
    private DCommonPopup OpenFull(string name) =>
        OpenCommonPopup(StringDescriptor.GetString("All_MailBox_Error_Mail_Item_Full", name));
    private DCommonTitlePopup OpenAlert(string key, Action? onYes = null, string? yesText = null) =>
        OpenCommonTitlePopup(StringDescriptor.GetCommonString(COMMON_STRING_KEY.ALERT)!,
            StringDescriptor.GetString(key), onYes, yesText: yesText);
}
