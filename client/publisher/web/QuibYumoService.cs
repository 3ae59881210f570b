/*
 * Sends community requests to the publisher's web service and hands back each reply as an
 * Observable of a typed response. A request method builds its address from domain, gets its
 * headers from MakeHeader, which adds the app's id and secret to the user's token, and passes both
 * to GetWWW or PostWWW. These, like DeleteWWW and PutWWW, hand over to QuibServiceUtil with its
 * common Timeout. The methods here keep nothing between calls, so they need no set order.
 */
using R3;
using Vorna;

namespace VORNA.Quib;

/// <summary>The publisher's community: profiles, friends, guilds, boards. Most operations are rows of tables/community.txt.</summary>
public sealed partial class QuibYumoService(string domain, string appId, string appSecret) : IDisposable
{
    /// <summary>
    /// Goes out with both profile requests, so a change here affects the user's own profile as well
    /// as the listed ones.
    /// </summary>
    private const string PROFILE_TEMPLATE_ID = "USER_PROFILE";

    /// <summary>
    /// The keys travel as one comma-separated value: "a" and "b" are sent as "a,b". A null list
    /// throws here, before an Observable is returned.
    /// </summary>
    public Observable<DQuibServiceResponse<List<GetProfilesResponse>>> GetProfiles(string userToken, List<string> userKeyList) =>
        GetWWW<List<GetProfilesResponse>>($"{domain}/community/v3.0/profiles", MakeHeader(userToken, false),
            ToDictionary(new GetProfilesRequest { userKeys = string.Join(',', userKeyList), profileTemplateId = PROFILE_TEMPLATE_ID }));

    public Observable<DQuibServiceResponse<GetProfileSelfResponse>> GetProfileSelf(string userToken) =>
        GetWWW<GetProfileSelfResponse>($"{domain}/community/v3.0/profiles/self", MakeHeader(userToken, false),
            ToDictionary(new GetProfileSelfRequest { profileTemplateId = PROFILE_TEMPLATE_ID }));

    /// <summary>
    /// The board's path travels in the body of the request, not in its address: the id "b1" gives
    /// "/boardweb/v3.0/#/b1".
    /// </summary>
    public Observable<DQuibServiceResponse<GetInstantTokenResponse>> GetInstantToken(string userToken, string boardSpaceId) =>
        PostWWW<GetInstantTokenResponse>($"{domain}/auth/v3.0/instant-token/encrypt", MakeHeader(userToken, false),
            new GetInstantTokenRequest { extraInformation = new() { path = $"/boardweb/v3.0/#/{boardSpaceId}" } });

    /// <summary>
    /// Leaves the user key null. A bool as second argument selects this overload, a string the
    /// other.
    /// </summary>
    public Dictionary<string, string> MakeHeader(string? userToken, bool applicationJson) => MakeHeader(userToken, null, applicationJson);

    public Dictionary<string, string> MakeHeader(string? userToken, string? userKey, bool applicationJson = false) =>
        QuibServiceUtil.MakeHeader(appId, appSecret, userToken, userKey, applicationJson);

    /// <summary>
    /// The profile requests need this because GetWWW takes names and values, while PostWWW is given
    /// the request object itself.
    /// </summary>
    public Dictionary<string, object> ToDictionary(object record) => DObjectUtil.ToDictionary(record);

    public Observable<DQuibServiceResponse<T>> GetWWW<T>(string baseUrl, Dictionary<string, string> headers,
        Dictionary<string, object>? parameters) => QuibServiceUtil.GetWWW<T>(baseUrl, headers, parameters, QuibServiceUtil.Timeout);

    public Observable<DQuibServiceResponse<T>> PostWWW<T>(string url, Dictionary<string, string> headers, object? request) =>
        QuibServiceUtil.PostWWW<T>(url, headers, request, QuibServiceUtil.Timeout);

    public Observable<DQuibServiceResponse<T>> DeleteWWW<T>(string url, Dictionary<string, string> headers) =>
        QuibServiceUtil.DeleteWWW<T>(url, headers, QuibServiceUtil.Timeout);

    /// <summary>Does nothing: no connection is kept.</summary>
    public void Dispose() { }

    // "." and ".." would change the path, however they are encoded.
    private static string Escape(string segment) =>
        segment is "." or ".." ? throw new ArgumentException($"'{segment}' is not a valid id.") : Uri.EscapeDataString(segment);

    // Agreed names that nothing uses at present.
    public Observable<DQuibServiceResponse<T>> PutWWW<T>(string url, Dictionary<string, string> headers, object? request) =>
        QuibServiceUtil.PutWWW<T>(url, headers, request, QuibServiceUtil.Timeout);
}
