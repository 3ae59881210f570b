/*
 * Draws the dialog that dialogWindowId names and turns its buttons into calls to the SDK. The id
 * is set by a menu button or by a handler from ListenToQuestions, which also stores the reply to
 * be called. On each draw updateDialogWindow looks up the frame by that id and showDialogWindow
 * fills it. What has been typed or ticked stays in the fields, so it is still there when the
 * dialog is opened again.
 */
using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna;

// The dialogs. While one is open nothing else is drawn, and only its buttons close it.
public sealed partial class OsprellSDKSample
{
    /// <summary>
    /// The values from Start on count up without gaps, because id minus Start is the index into the
    /// titles and the rectangles. GetNoticeWindowId is 1002, so it uses entry 2 of both. A new
    /// dialog needs an entry at the same position in each, and a case in showDialogWindow.
    /// </summary>
    public enum DialogWindowId
    {
        None = 0,
        Start = 1000,
        GuestResetConfirmWindowId = Start,
        UserDataMigrationWindowId,
        GetNoticeWindowId,
        ShowBoardWindowId,
        DoPurchaseWindowId,
    }

    /// <summary>
    /// Width of every dialog, and height of the tall ones; the two questions use half of it, 250.
    /// </summary>
    private const int w = 420, h = 500;

    /// <summary>
    /// In the order of DialogWindowId, beginning at Start.
    /// </summary>
    private static readonly string[] DialogWindowTitles =
    [
        "Auth - Reset Guest User", "Auth - User Data Migration", "Notice - Get Notice", "Notice - Show Board",
        "Billing - Do InApp Purchase",
    ];

    private DialogWindowId dialogWindowId;
    /// <summary>
    /// The SDK's replies, held from the moment it asks until a button answers.
    /// </summary>
    private AuthManager.AuthResetGuestUserHandlerCallbackDelegate? resetGuestUserHandlerCallback;
    private AuthManager.AuthUserDataMigrationHandlerCallbackDelegate? userDataMigrationHandlerCallback;
    private bool noticeGetNoticeIsRequestServer = true, useCustomNoticeTypes = true;
    private bool noticeGetNoticeContainsForceUpdate = true, noticeGetNoticeContainsMaintenance = true;
    private bool noticeGetNoticeContainsUpdate = true, noticeGetNoticeContainsSystem = true, noticeGetNoticeContainsPage = true;
    private VXNoticeServiceBoardCategory noticeBoardCategory = Enum.GetValues<VXNoticeServiceBoardCategory>()[0];
    private string noticeBoardDocumentId = "", noticeBoardTitle = "";
    private string billingProductId = "a_tc_buy_ruby_20", billingCpId = "sample", billingServiceUrl = "";
    private string billingReturnParam = "sample-parameter", billingShopOrderId = "sample-order", billingComment = "A test purchase";

    // Computed on each use, so that a dialog stays in the middle of a window that is resized.
    private static Rect[] DialogWindowRects => [Centred(h / 2), Centred(h / 2), Centred(h), Centred(h), Centred(h)];

    /// <summary>
    /// Casts and integer division keep the corner on whole pixels. On a screen of 1280 by 720, a
    /// dialog 500 high starts at 430, 110.
    /// </summary>
    private static Rect Centred(int dialogHeight) =>
        new(((int)Screen.Width - w) / 2, ((int)Screen.Height - dialogHeight) / 2, w, dialogHeight);

    /// <summary>
    /// Must run before the SDK has a question to ask, or no dialog will appear for it. Without an
    /// AuthManager nothing is registered.
    /// </summary>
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

    /// <returns>Whether a dialog is open.</returns>
    private bool updateDialogWindow()
    {
        if (dialogWindowId == DialogWindowId.None) return false;
        int index = dialogWindowId - DialogWindowId.Start;
        // The content is drawn by the callback; the title and rectangle come from the same index.
        Gui.ModalWindow(DialogWindowRects[index], DialogWindowTitles[index], showDialogWindow);
        return true;
    }

    /// <summary>
    /// The layout starts again at Margin on every draw, since the rows of the previous draw have
    /// moved it.
    /// </summary>
    private void showDialogWindow()
    {
        (x, y) = (Margin, Margin);
        switch (dialogWindowId)
        {
            case DialogWindowId.GuestResetConfirmWindowId: showGuestResetConfirmWindow(); break;
            case DialogWindowId.UserDataMigrationWindowId: showUserDataMigrationWindow(); break;
            case DialogWindowId.GetNoticeWindowId: showGetNoticeWindow(); break;
            case DialogWindowId.ShowBoardWindowId: showShowBoardWindow(); break;
            case DialogWindowId.DoPurchaseWindowId: showDoPurchaseWindow(); break;
        }
    }

    private static void Question(string text) => Gui.Label(new(10, 50, 400, 100), text, LogStyle with { TextSize = 14, Padding = 0 });

    /// <summary>
    /// Draws one answer and reports whether it was pressed. The dialog is closed before the caller
    /// passes on the reply, so if that reply raises another question at once, the new dialog stays
    /// open.
    /// </summary>
    private bool Answer(int left, int buttonWidth, string text, string logged)
    {
        if (!Gui.Button(new(left, 160, buttonWidth, 60), text)) return false;
        LogDebug(logged);
        dialogWindowId = DialogWindowId.None;
        return true;
    }

    /// <summary>Both buttons close the dialog.</summary>
    private bool OkOrCancel()
    {
        // Cancel starts 90 to the right of OK, which is 80 wide, leaving a gap of 10.
        var place = NextRow(height, rowWidth: 80);
        bool isOk = Gui.Button(place, "OK");
        // Cancel has to stand first in the condition. With isOk in front, pressing OK would skip
        // the call that draws Cancel.
        if (Gui.Button(place with { X = place.X + 90 }, "Cancel") || isOk) dialogWindowId = DialogWindowId.None;
        return isOk;
    }

    private void showGuestResetConfirmWindow()
    {
        // Asks whether to go on with the play data that was found or to start afresh, which erases
        // it.
        Question("前のプレイデータが残っています、その続きでプレイしますか？それとも最初からプレイしますか？（前のプレイデータが消えます）");
        // True gives up the old data for a new guest; false, below, keeps it.
        if (Answer(10, 200, "Create New Guest User", "Guest User Reset Confirm Result: create a new guest user"))
            resetGuestUserHandlerCallback?.Invoke(true);
        if (Answer(220, 50, "Cancel", "Guest User Reset Confirm Result: don't create a new guest user"))
            resetGuestUserHandlerCallback?.Invoke(false);
    }

    private void showUserDataMigrationWindow()
    {
        // Tells the player that the account already has play data, and asks which of the two sets
        // to give up.
        Question("ログインしようとするアカウントはすでにプレイデータが存在します。\n現在のプレイデータを放棄してそのアカウントでログインするか、"
            + "それともアカウントのデータを放棄し、現在のプレイデータをアカウントのほうに引ておい継ぎするか選択してください。");
        if (Answer(10, 130, "Load data", "User data migration: Load previous user data"))
            userDataMigrationHandlerCallback?.Invoke(AuthUserDataMigrationOption.AuthLoadExistingUserData);
        if (Answer(150, 130, "Migrate current data", "User data migration: Migrate current user data"))
            userDataMigrationHandlerCallback?.Invoke(AuthUserDataMigrationOption.AuthMigrateCurrentUserData);
        // The three buttons start at 10, 150 and 290, each 130 wide, so the last ends at 420,
        // exactly the width of the dialog. A longer text or a fourth button needs a new layout.
        if (Answer(290, 130, "Cancel Authorization", "User data migration: user canceled current authorization"))
            userDataMigrationHandlerCallback?.Invoke(AuthUserDataMigrationOption.AuthMigrationUserCancel);
    }

    private void showGetNoticeWindow()
    {
        noticeGetNoticeIsRequestServer = Toggle(NextRow(minHeight), "Request Server", noticeGetNoticeIsRequestServer);
        useCustomNoticeTypes = Toggle(NextRow(subHeight, rowWidth: 185), "Cutomize Notice Types", useCustomNoticeTypes);
        // The type rows are drawn only while the box above is ticked. Their ticks are kept in
        // fields, so hiding the rows doesn't lose them.
        List<VXNoticeServiceType> types = useCustomNoticeTypes ? ShowNoticeTypes() : [];
        y -= padding;
        // OkOrCancel comes first because it also draws the buttons. If the service is missing, OK
        // still closes the dialog but requests nothing.
        if (!OkOrCancel() || Service<VXNoticeService>() is not { } notices) return;
        // Without custom types the overload that takes no list is called.
        if (!useCustomNoticeTypes)
        {
            LogDebug($"VXNoticeService - GetNotice( isRequestToServer: {noticeGetNoticeIsRequestServer} )");
            notices.getNotice(noticeGetNoticeIsRequestServer, OnNotices, true);
            return;
        }
        string list = $"[\n{string.Concat(types.Select(type => $"\t{type},\n"))}]";
        LogDebug($"VXNoticeService - GetNotice {{\n\tisRequestToServer: {noticeGetNoticeIsRequestServer},\n\tnoticeTypeList: {list}\n}}");
        // With custom types on but none ticked, the list passed is empty; this doesn't fall back
        // to the call above.
        notices.getNotice(noticeGetNoticeIsRequestServer, [.. types], OnNotices, true);
    }

    /// <returns>The ticked types.</returns>
    private List<VXNoticeServiceType> ShowNoticeTypes()
    {
        // Built anew on each draw from the ticks, in the order of the rows.
        List<VXNoticeServiceType> chosen = [];
        Row("ForceUpdate Notice", VXNoticeServiceType.VXNoticeForceUpdate, ref noticeGetNoticeContainsForceUpdate);
        Row("Maintenance Notice", VXNoticeServiceType.VXNoticeMaintenance, ref noticeGetNoticeContainsMaintenance);
        Row("Update Notice", VXNoticeServiceType.VXNoticeUpdate, ref noticeGetNoticeContainsUpdate);
        Row("System Notice", VXNoticeServiceType.VXNoticeSystem, ref noticeGetNoticeContainsSystem);
        Row("Page Notice", VXNoticeServiceType.VXNoticePage, ref noticeGetNoticeContainsPage);
        return chosen;

        // The flag is passed by reference so that a click is written straight back to its field.
        void Row(string text, VXNoticeServiceType type, ref bool isChosen)
        {
            isChosen = Toggle(new(125, y, width, minHeight), text, isChosen);
            // The next row follows after half the usual padding, to fit five rows into the dialog.
            y += minHeight + padding / 2;
            if (isChosen) chosen.Add(type);
        }
    }

    /// <summary>
    /// The three rows write to fields on every draw, but the board is requested only in the draw in
    /// which OK is pressed.
    /// </summary>
    private void showShowBoardWindow()
    {
        var field = new FieldPlace(90, 100, minHeight);
        noticeBoardCategory = EnumRow("Board Type: ", noticeBoardCategoryComboBox, noticeBoardCategory);
        noticeBoardDocumentId = TextRow("Document ID: ", noticeBoardDocumentId, field);
        noticeBoardTitle = TextRow("Board Title: ", noticeBoardTitle, field);
        if (!OkOrCancel() || Service<VXNoticeService>() is not { } notices) return;
        LogDebug($"VXNoticeService - ShowBoard: category: {noticeBoardCategory}, documentId: {noticeBoardDocumentId}, "
            + $"title: {noticeBoardTitle}");
        notices.showBoard(noticeBoardCategory, noticeBoardDocumentId, noticeBoardTitle);
    }

    private void showDoPurchaseWindow()
    {
        // Replaces the Margin that showDialogWindow has just set, as this dialog has its own
        // starting height.
        y = 25;
        var field = new FieldPlace(100, 200);
        billingProductId = TextRow("Product ID: ", billingProductId, field);
        billingCpId = TextRow("CP ID: ", billingCpId, field);
        billingServiceUrl = TextRow("Service URL: ", billingServiceUrl, field);
        billingReturnParam = TextRow("Return Param: ", billingReturnParam, field);
        billingShopOrderId = TextRow("Shop Order ID: ", billingShopOrderId, field);
        billingComment = TextRow("Comment: ", billingComment, field);
        // The dialog is already closed when the purchase begins; its outcome goes to OnPurchase.
        if (!OkOrCancel() || Service<BillingService>() is not { } billing) return;
        LogDebug($"BillingService - DoPurchase {{\n\t productId:      {billingProductId},\n\t cpId:           {billingCpId},\n"
            + $"\t serviceUrl:     {billingServiceUrl},\n\t returnParam:    {billingReturnParam},\n"
            + $"\t shopOrderId:    {billingShopOrderId},\n\t comment:        {billingComment}\n}}");
        // The values are passed as typed, without any check here.
        billing.doPurchase(billingProductId, billingCpId, billingServiceUrl, OnPurchase, billingReturnParam, billingShopOrderId,
            billingComment, true);
    }
}
