/*
 * Replaces the SDK's service with one whose notices, messenger sign-in and error reports the test
 * controls, while other calls go to the base class. The constructor installs it before entering
 * the lobby, so the whole start already runs through it. Each test then makes it answer oddly and
 * checks that the game stays usable.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;
using VORNA.Quib;
using static Vorna.Sdk.AuthUserDataMigrationOption;

namespace Vorna.Tests;

/// <summary>Answers that the stand-in never gives, but a real SDK might.</summary>
public sealed class OddSdkTests : PublisherTest
{
    private sealed class OddService : AbstractQuibService
    {
        public NotificationPayload? Payload { get; set; }
        /// <summary>
        /// The messenger's sign-in stays unanswered until a test pushes a response here, which
        /// allows the answer to come after a cancel.
        /// </summary>
        public Subject<DQuibAuthManagerResponse> MessengerSignIn { get; } = new();
        public int Reports { get; private set; }

        public override Observable<DQuibGetNoticeResponse> GetNotice(bool isRequestToServer, VXNoticeServiceType[] noticeTypeList) =>
            Payload == null
                ? base.GetNotice(isRequestToServer, noticeTypeList)
                : Observable.Return(new DQuibGetNoticeResponse(true, Payload, null));

        public override Observable<DQuibAuthManagerResponse> SignIn(AuthProvider provider) =>
            provider == AuthProvider.AuthProviderQUIB ? MessengerSignIn : base.SignIn(provider);

        /// <summary>
        /// The counter rises while the exception text is built, so a report is counted although the
        /// call fails.
        /// </summary>
        public override bool SendOrvuLog(OrvuServiceLogType logType, string stabilityValue, string errorCode, string message,
            string location) => throw new InvalidOperationException($"Report {++Reports} fails.");
    }

    private readonly OddService _service = new();

    public OddSdkTests()
    {
        Proxy.QuibService = _service;
        EnterLobby();
    }

    [Theory]
    [InlineData(true, "Please update")]
    [InlineData(false, "closed for maintenance")]
    public void A_flag_without_its_notice_still_stops(bool isUpdate, string words)
    {
        // A payload with a flag and no notice text, so the words on screen have to be the game's
        // own. It is set after the lobby is reached, so the start is not stopped.
        _service.Payload = new NotificationPayload();
        _service.Payload.setIsForceUpdate(isUpdate);
        _service.Payload.setIsMaintenance(!isUpdate);
        Publisher.CheckOsprellForceUpdateOrMaintenance(hasTakenOver => Recorded.Add($"{hasTakenOver}"));
        UntilShown(words);
        Assert.Equal(["True"], Recorded);
        if (!isUpdate) return;
        // Opened links must be collected before the tap, since EnterLobby doesn't arrange that.
        KeepLinks();
        Tap("CommonTitlePopup", "Yes");
        Assert.Single(Links);
        Until(() => !DCommonTitlePopup.Address.IsOpen);   // only at the start it can't be closed
    }

    [Fact]
    public void A_sign_in_that_succeeds_after_a_cancel_sends_nothing()
    {
        NetworkClient.RequestAction += request => Recorded.Add(request.GetName());
        PressOption("Account");
        Tap("CommonTitlePopup", "Yes");
        var answers = new List<AuthUserDataMigrationOption>();
        // Asks about migration twice while the sign-in is still pending. Both callbacks must get
        // the cancel option, although only one migration request goes to the server.
        _service.UserDataMigrationSubject.OnNext(new() { existingUserKey = "", callback = answers.Add });
        _service.UserDataMigrationSubject.OnNext(new() { existingUserKey = "a stranger's", callback = answers.Add });
        Loop.Advance(5);
        Assert.Equal([AuthMigrationUserCancel, AuthMigrationUserCancel], answers);

        // The late success must not send a second request. Single covers everything recorded since
        // the lobby, so it would throw on another one.
        _service.MessengerSignIn.OnNext(new(true, null));
        Loop.Advance(5);
        Assert.Equal(nameof(VORNA_REQ_UserDataMigration), Recorded.Single(name => name.Contains("Migration")));
        Assert.True(IsInLobby);
    }

    [Fact]
    public void A_report_that_fails_is_not_reported()
    {
        LogWatch.Expect("a mishap");
        Log.Error("a mishap");
        Loop.Advance(10);
        // The failing report is itself a mishap; reporting that too would raise the count above 1
        // and could go on without end. Offline, nothing is reported at all.
        Assert.Equal(App.IsOffline ? 0 : 1, _service.Reports);
    }
}
