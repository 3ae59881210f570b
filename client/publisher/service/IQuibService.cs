using R3;

namespace VORNA.Quib;

/// <summary>
/// The publisher's SDK as the game sees it; the operations are the rows of tables/service.txt. One that answers later gives a
/// stream of one response on the main thread. The stream doesn't replay, so subscribe right after the call.
/// </summary>
public partial interface IQuibService : IDisposable
{
    Subject<DQuibAuthManagerCredentialsChangedStream> CredentialsChangedSubject { get; }
    Subject<DQuibAuthResetGuestUserHandlerStream> ResetGuestUserSubject { get; }
    Subject<DQuibAuthUserDataMigrationHandlerStream> UserDataMigrationSubject { get; }
}
