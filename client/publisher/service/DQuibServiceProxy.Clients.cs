/*
 * Gives the proxy its web clients and the methods that forward to them. A client is made at its
 * first use and kept in a field until DisposeClients clears it, so the address it is given is
 * worked out once per client. OrLocal chooses that address: the setting, or the game server when
 * the setting is empty and the server is on this machine. The object storage and platform methods
 * read the access token at each call, while the chat client is given it once.
 */
using R3;
using Vorna.Engine;
using VORNA.Quib;
using static Vorna.DVornaConfig;

namespace Vorna;

// The publisher's web services.
public sealed partial class DQuibServiceProxy
{
    /// <summary>
    /// Null until first use. Go through the properties, which create the client; only
    /// DisposeClients touches the fields directly.
    /// </summary>
    private QuibYumoService? _yumoService;
    private QuibChatService? _chatService;
    private QuibObsService? _obsService;
    private QuibPlatformService? _platformService;

    public QuibYumoService YumoService => _yumoService ??= new(OrLocal(QuibConfig.YumoDomain), ApplicationId, QuibConfig.AppSecret);
    /// <summary>
    /// Takes no address, because QuibObsService reads ObsDomain from the proxy itself.
    /// </summary>
    public QuibObsService ObsService => _obsService ??= new(ApplicationId);
    public QuibPlatformService PlatformService => _platformService ??= new(OrLocal(QuibConfig.QuibDomain), ApplicationId);

    /// <summary>Keeps the token that it was made with.</summary>
    public QuibChatService ChatService =>
        _chatService ??= new(OrLocal(QuibConfig.ChatDomain, "ws", "/chat/v3.0/connect"), ApplicationId, GetAccessToken());

    /// <summary>Fails only when the token is refused. Other failures pass, since the game server checks the token anyway.</summary>
    public Observable<DQuibResponse> CheckUserTokenState()
    {
        // The profile request starts during this call, not when the result is subscribed. A
        // Subject doesn't replay, so the caller must subscribe before the answer arrives.
        var answers = new Subject<DQuibResponse>();
        YumoService.GetProfileSelf(GetAccessToken()).Subscribe(_ => answers.OnNext(new(true, null)), end =>
        {
            // On success the value handler above has already answered; a second answer here would
            // be a duplicate.
            if (end.IsSuccess) return;
            string failure = end.Exception.ToString();
            // Matches the text that QuibServiceUtil.ErrorOf makes for status 401, so the two must
            // change together. "500 Internal Server Error" or a timeout doesn't match and counts
            // as a pass.
            bool isRefused = failure.Contains("401 Unauthorized", StringComparison.Ordinal);
            answers.OnNext(isRefused ? new(false, new Sdk.Error(-1, failure)) : new(true, null));
        });
        return Dumped(answers);
    }

    public Observable<UserInfoResponse> ChatConnect() => ChatService.Connect();
    public void ChatDisconnect() => ChatService.Disconnect();
    public Observable<GetRoomListResponse> ChatGetRoomList() => ChatService.GetRoomList();
    public Observable<GetIgnoreUserListResponse> ChatGetIgnoreUserList() => ChatService.GetIgnoreUserList();
    public Observable<GetRoomInformationResponse> ChatGetRoomInformation(string roomId) => ChatService.GetRoomInformation(roomId);
    public Observable<JoinRoomResponse> ChatJoinRoom(string roomId) => ChatService.JoinRoom(roomId);
    public Observable<LeaveRoomResponse> ChatLeaveRoom(string roomId) => ChatService.LeaveRoom(roomId);
    public Observable<PutIgnoreUserResponse> ChatPutIgnoreUser(string userKey) => ChatService.PutIgnoreUser(userKey);
    public Observable<RemoveIgnoreUserResponse> ChatRemoveIgnoreUser(string userKey) => ChatService.RemoveIgnoreUser(userKey);
    public Observable<SendMessageResponse> ChatSendMessage(string roomId, string message) => ChatService.SendMessage(roomId, message);

    public Observable<DQuibServiceResponse<ObsResponse>> ObsUploadImage(string imageName, Texture texture) =>
        ObsService.UploadImage(GetAccessToken(), imageName, texture);

    public Observable<DQuibServiceResponse<List<string>>> PlatformCandidatesWithoutSocialProfile(string templateId) =>
        PlatformService.CandidateWithoutSocialProfile(GetAccessToken(), templateId);

    public Observable<DQuibServiceResponse<List<FriendsResponse>>> PlatformFriends(string templateId) =>
        PlatformService.Friends(GetAccessToken(), templateId);

    /// <summary>
    /// Read by QuibObsService when it is constructed. An empty setting with a loopback game server
    /// gives that server's host and port followed by "/publisher"; with a remote game server it
    /// stays empty.
    /// </summary>
    internal string ObsDomain => OrLocal(BuildSettings.Get("obsDomain"));

    // A game server on this machine is taken to be one of ours, which answers for these services too.
    private string OrLocal(string setting, string scheme = "http", string path = "") =>
        setting == "" && Uri.TryCreate(GetGameServerUrl(), UriKind.Absolute, out var server) && server.IsLoopback
            ? $"{scheme}://{server.Authority}/publisher{path}"
            : setting;

    private void DisposeClients()
    {
        // Uses the fields, since the properties would create clients just to dispose them.
        // Clearing them afterwards makes the next use build new ones, and gives chat a newly read
        // token.
        foreach (var client in new IDisposable?[] { _chatService, _yumoService, _obsService, _platformService }) client?.Dispose();
        (_chatService, _yumoService, _obsService, _platformService) = (null, null, null, null);
    }

    // Agreed names that nothing uses at present.
    public Observable<DQuibServiceResponse<List<CandidatesResponse>>> PlatformCandidates(string templateId) =>
        PlatformService.Candidate(GetAccessToken(), templateId);

    public Observable<DQuibServiceResponse<List<string>>> PlatformFriendsWithoutSocialProfile(string templateId) =>
        PlatformService.FriendsWithoutSocialProfile(GetAccessToken(), templateId);
}
