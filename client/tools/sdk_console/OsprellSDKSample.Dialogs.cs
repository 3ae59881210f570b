using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna;

// The dialogs. While one is open nothing else is drawn, and only its buttons close it.
public sealed partial class OsprellSDKSample
{
    public enum DialogWindowId
    {
        None, GuestResetConfirmWindowId = 1000, UserDataMigrationWindowId, GetNoticeWindowId, ShowBoardWindowId, DoPurchaseWindowId,
    }

    private const float DialogWidth = 420, SmallDialog = 250, LargeDialog = 500;

    private static readonly (VXNoticeServiceType Type, string Text)[] NoticeTypes =
    [
        (VXNoticeServiceType.VXNoticeForceUpdate, "ForceUpdate Notice"),
        (VXNoticeServiceType.VXNoticeMaintenance, "Maintenance Notice"),
        (VXNoticeServiceType.VXNoticeUpdate, "Update Notice"),
        (VXNoticeServiceType.VXNoticeSystem, "System Notice"),
        (VXNoticeServiceType.VXNoticePage, "Page Notice"),
    ];

    private readonly bool[] _containsNoticeType = [.. NoticeTypes.Select(_ => true)];
    private DialogWindowId dialogWindowId;
    private AuthManager.AuthResetGuestUserHandlerCallbackDelegate? resetGuestUserHandlerCallback;
    private AuthManager.AuthUserDataMigrationHandlerCallbackDelegate? userDataMigrationHandlerCallback;
    private bool noticeGetNoticeIsRequestServer = true, useCustomNoticeTypes = true;
    private VXNoticeServiceBoardCategory noticeBoardCategory;
    private string noticeBoardDocumentId = "", noticeBoardTitle = "";
    private string billingProductId = "a_tc_buy_ruby_20", billingCpId = "sample", billingServiceUrl = "";
    private string billingReturnParam = "sample-parameter", billingShopOrderId = "sample-order", billingComment = "A test purchase";

    private void ListenToQuestions()
    {
        var auth = AuthManager.getInstance();
        auth?.setAuthResetGuestUserHandler(reply =>
            (resetGuestUserHandlerCallback, dialogWindowId) = (reply, DialogWindowId.GuestResetConfirmWindowId));
        auth?.setAuthUserDataMigrationOptionHandler((existingUser, reply) =>
        {
            LogDebug($"existing user: {existingUser}");
            (userDataMigrationHandlerCallback, dialogWindowId) = (reply, DialogWindowId.UserDataMigrationWindowId);
        });
    }

    /// <returns>A dialog is open.</returns>
    private bool updateDialogWindow() => dialogWindowId switch
    {
        DialogWindowId.GuestResetConfirmWindowId => Dialog("Auth - Reset Guest User", SmallDialog, showGuestResetConfirmWindow),
        DialogWindowId.UserDataMigrationWindowId => Dialog("Auth - User Data Migration", SmallDialog, showUserDataMigrationWindow),
        DialogWindowId.GetNoticeWindowId => Dialog("Notice - Get Notice", LargeDialog, showGetNoticeWindow),
        DialogWindowId.ShowBoardWindowId => Dialog("Notice - Show Board", LargeDialog, showShowBoardWindow),
        DialogWindowId.DoPurchaseWindowId => Dialog("Billing - Do InApp Purchase", LargeDialog, showDoPurchaseWindow),
        _ => false,
    };

    private bool Dialog(string title, float height, Action content)
    {
        _rows.Begin(Margin, 35, DialogWidth - 2 * Margin);
        Gui.ModalWindow(new((Screen.Width - DialogWidth) / 2, (Screen.Height - height) / 2, DialogWidth, height), title, content);
        return true;
    }

    private static void Question(string text) => Gui.Label(new(10, 40, 400, 110), text, LogStyle);

    private bool Answer(float x, float width, string text, string logged)
    {
        if (!Gui.Button(new(x, 160, width, 60), text)) return false;
        LogDebug(logged);
        dialogWindowId = DialogWindowId.None;
        return true;
    }

    /// <summary>Both buttons close the dialog.</summary>
    private bool OkOrCancel()
    {
        var place = _rows.Next(50) with { Width = 80 };
        bool isOk = Gui.Button(place, "OK");
        if (Gui.Button(place with { X = place.X + 90 }, "Cancel") || isOk) dialogWindowId = DialogWindowId.None;
        return isOk;
    }

    private void showGuestResetConfirmWindow()
    {
        Question("前のプレイデータが残っています、その続きでプレイしますか？それとも最初からプレイしますか？（前のプレイデータが消えます）");
        if (Answer(10, 200, "Create New Guest User", "Guest User Reset Confirm Result: create a new guest user"))
            resetGuestUserHandlerCallback?.Invoke(true);
        if (Answer(220, 100, "Cancel", "Guest User Reset Confirm Result: don't create a new guest user"))
            resetGuestUserHandlerCallback?.Invoke(false);
    }

    private void showUserDataMigrationWindow()
    {
        Question("ログインしようとするアカウントはすでにプレイデータが存在します。\n現在のプレイデータを放棄してそのアカウントでログインするか、"
            + "それともアカウントのデータを放棄し、現在のプレイデータをアカウントのほうに引ておい継ぎするか選択してください。");
        if (Answer(10, 126, "Load data", "User data migration: Load previous user data"))
            userDataMigrationHandlerCallback?.Invoke(AuthUserDataMigrationOption.AuthLoadExistingUserData);
        if (Answer(147, 126, "Migrate current data", "User data migration: Migrate current user data"))
            userDataMigrationHandlerCallback?.Invoke(AuthUserDataMigrationOption.AuthMigrateCurrentUserData);
        if (Answer(284, 126, "Cancel Authorization", "User data migration: user canceled current authorization"))
            userDataMigrationHandlerCallback?.Invoke(AuthUserDataMigrationOption.AuthMigrationUserCancel);
    }

    private void showGetNoticeWindow()
    {
        noticeGetNoticeIsRequestServer = _rows.Toggle("Request Server", noticeGetNoticeIsRequestServer);
        useCustomNoticeTypes = _rows.Toggle("Cutomize Notice Types", useCustomNoticeTypes);
        for (int i = 0; useCustomNoticeTypes && i < NoticeTypes.Length; i++)
            _containsNoticeType[i] = _rows.Toggle(NoticeTypes[i].Text, _containsNoticeType[i]);
        if (!OkOrCancel() || Service<VXNoticeService>() is not { } notices) return;
        if (!useCustomNoticeTypes)
        {
            LogDebug($"VXNoticeService - GetNotice( isRequestToServer: {noticeGetNoticeIsRequestServer} )");
            notices.getNotice(noticeGetNoticeIsRequestServer, OnNotices, true);
            return;
        }
        var types = NoticeTypes.Where((_, i) => _containsNoticeType[i]).Select(row => row.Type).ToArray();
        string list = $"[\n{string.Concat(types.Select(type => $"\t{type},\n"))}]";
        LogDebug($"VXNoticeService - GetNotice {{\n\tisRequestToServer: {noticeGetNoticeIsRequestServer},\n\tnoticeTypeList: {list}\n}}");
        notices.getNotice(noticeGetNoticeIsRequestServer, types, OnNotices, true);
    }

    private void showShowBoardWindow()
    {
        noticeBoardCategory = _rows.Choice("Board Type: ", noticeBoardCategory);
        noticeBoardDocumentId = _rows.Text("Document ID: ", noticeBoardDocumentId);
        noticeBoardTitle = _rows.Text("Board Title: ", noticeBoardTitle);
        if (!OkOrCancel() || Service<VXNoticeService>() is not { } notices) return;
        LogDebug($"VXNoticeService - ShowBoard: category: {noticeBoardCategory}, documentId: {noticeBoardDocumentId}, "
            + $"title: {noticeBoardTitle}");
        notices.showBoard(noticeBoardCategory, noticeBoardDocumentId, noticeBoardTitle);
    }

    private void showDoPurchaseWindow()
    {
        billingProductId = _rows.Text("Product ID: ", billingProductId);
        billingCpId = _rows.Text("CP ID: ", billingCpId);
        billingServiceUrl = _rows.Text("Service URL: ", billingServiceUrl);
        billingReturnParam = _rows.Text("Return Param: ", billingReturnParam);
        billingShopOrderId = _rows.Text("Shop Order ID: ", billingShopOrderId);
        billingComment = _rows.Text("Comment: ", billingComment);
        if (!OkOrCancel() || Service<BillingService>() is not { } billing) return;
        LogDebug($"BillingService - DoPurchase {{\n\t productId:      {billingProductId},\n\t cpId:           {billingCpId},\n"
            + $"\t serviceUrl:     {billingServiceUrl},\n\t returnParam:    {billingReturnParam},\n"
            + $"\t shopOrderId:    {billingShopOrderId},\n\t comment:        {billingComment}\n}}");
        billing.doPurchase(billingProductId, billingCpId, billingServiceUrl, PurchaseResult("DoPurchase"), billingReturnParam,
            billingShopOrderId, billingComment, true);
    }
}
