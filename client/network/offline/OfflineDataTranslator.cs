/*
 * Looks up a handler by the request's class and lets it build the answer. Nine handlers fetch the
 * last response from the saver, which others fill and clear meanwhile; the rest make an empty
 * answer or an error. CanTranslate tells whether a handler exists, and Translate runs it. Failures
 * come back as a DResponse with an error code, in the same form as a success.
 */
using Vorna;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;
using XDR;

namespace VORNA.Offline;

/// <summary>Answers requests offline, with the last cached response or an empty one.</summary>
public sealed class OfflineDataTranslator
{
    /// <summary>
    /// Keyed by the exact request class; the handlers run at each request, not when the table is
    /// built.
    /// </summary>
    private readonly Dictionary<Type, Func<DResponse>> _translateHandler;

    public OfflineDataTranslator(OfflineDataSaver saver)
    {
        // The saver is asked when the request comes, so responses saved after construction are
        // found. Nothing cached yet gives null, which MakeResponse turns into an error.
        DResponse Last<T>() => MakeResponse(saver.GetMessage(typeof(T)));

        _translateHandler = new()
        {
            [typeof(VORNA_REQ_EnterBoosterShop)] = Last<EnterBoosterShop>,
            [typeof(VORNA_REQ_EnterHeartShop)] = Last<EnterHeartShop>,
            [typeof(VORNA_REQ_EnterRubyShop)] = Last<EnterRubyShop>,
            [typeof(VORNA_REQ_EnterCoinShop)] = Last<EnterCoinShop>,
            [typeof(VORNA_REQ_EnterMissionLobby)] = Last<EnterMissionLobby>,
            [typeof(VORNA_REQ_EnterEventLobby)] = Last<EnterEventLobby>,
            [typeof(VORNA_REQ_EnterMailLobby)] = Last<EnterMailLobby>,
            [typeof(VORNA_REQ_EnterFriendInvitationLobby)] = Last<EnterFriendInvitationLobby>,
            [typeof(VORNA_REQ_EnterDioramaInven)] = Last<EnterDioramaInven>,
            [typeof(VORNA_REQ_GetNotPlayedFriendList)] = () => MakeResponse(new GetNotPlayedFriendList { notPlayedFriendList = [] }),
            [typeof(VORNA_REQ_EnterFriendSearchLobby)] =
                () => MakeResponse(new EnterFriendSearchLobby { recommendedFriendList = [], invitedFriendshipList = [] }),
            [typeof(VORNA_REQ_RecommendFriends)] = () => MakeResponse(new RecommendFriends { friendList = [] }),
            [typeof(VORNA_REQ_SearchFriend)] = () => MakeError(VORNA_ENUM_ErrCode.ERR_GAMEFRIEND_EMPTY_SEARCH_RESULT, ""),
            [typeof(VORNA_REQ_RefreshHeartInfo)] = () => MakeResponse(new RefreshHeartInfo()),
            [typeof(VORNA_REQ_EnterCharacterInven)] = () => MakeResponse(new EnterCharacterInven()),
        };
    }

    /// <summary>Lets the gallery set a fixed response for all requests of a type.</summary>
    public void Answer<TRequest>(IServerMessage answer) where TRequest : IMessage =>
        _translateHandler[typeof(TRequest)] = () => MakeResponse(answer);

    /// <summary>
    /// True means that there is a handler, not that it will succeed: a screen that was never cached
    /// still gets ERR_FAILED.
    /// </summary>
    public bool CanTranslate(IMessage request) => _translateHandler.ContainsKey(request.GetType());

    /// <summary>
    /// A request without a handler gets ERR_OFFLINE_NOT_SUPPORTED, so calling this without
    /// CanTranslate doesn't throw.
    /// </summary>
    public DResponse Translate(IMessage request) => _translateHandler.TryGetValue(request.GetType(), out var translate)
        ? translate()
        : MakeError(VORNA_ENUM_ErrCode.ERR_OFFLINE_NOT_SUPPORTED, "deny in offline mode");

    private static DResponse MakeResponse(IServerMessage? message)
    {
        if (message == null)
            return MakeError(VORNA_ENUM_ErrCode.ERR_FAILED, "cannot translate offline message");
        // A success is built like an error, with the code ERR_SUCCESS and no text, and then gets
        // its message.
        var response = MakeError(VORNA_ENUM_ErrCode.ERR_SUCCESS, "");
        response.responseMessage.Add(message);
        return response;
    }

    private static DResponse MakeError(VORNA_ENUM_ErrCode code, string message) =>
        new() { header = new Header { errCode = (int)code, errMessage = message } };

    // Agreed names that nothing uses at present.
    public void Dispose() { }
}
