/*
 * Fetches candidates and friends, each as full records or as bare strings. The public list methods
 * differ only in list name, request and item type; all go through Ask, which turns the request
 * into a query string and sends a GET with the user's token. The item type must agree with
 * withSocialProfile, because it decides how the answer is parsed.
 */
using R3;
using Vorna;

namespace VORNA.Quib;

/// <summary>The publisher's friend recommendations and friend list, with profiles or as keys only.</summary>
public sealed class QuibPlatformService(string domain, string appId) : IDisposable
{
    public Observable<DQuibServiceResponse<List<CandidatesResponse>>> Candidate(string userToken, string templateId) =>
        Ask<CandidatesResponse>("candidate", userToken, new CandidatesRequest { templateId = templateId, withSocialProfile = true });

    /// <summary>
    /// Leaves withSocialProfile unset, so the items are read as strings.
    /// </summary>
    public Observable<DQuibServiceResponse<List<string>>> CandidateWithoutSocialProfile(string userToken, string templateId) =>
        Ask<string>("candidate", userToken, new CandidatesRequest { templateId = templateId });

    public Observable<DQuibServiceResponse<List<FriendsResponse>>> Friends(string userToken, string templateId) =>
        Ask<FriendsResponse>("friends", userToken, new FriendsRequest { templateId = templateId, withSocialProfile = true });

    public Observable<DQuibServiceResponse<List<string>>> FriendsWithoutSocialProfile(string userToken, string templateId) =>
        Ask<string>("friends", userToken, new FriendsRequest { templateId = templateId });

    /// <summary>
    /// Sends no app secret or user key, and no content type, since a GET has no body.
    /// </summary>
    public Dictionary<string, string> MakeHeader(string userToken) => QuibServiceUtil.MakeHeader(appId, null, userToken, null, false);

    public Dictionary<string, object> ToDictionary(object record) => DObjectUtil.ToDictionary(record);

    public Observable<DQuibServiceResponse<T>> GetWWW<T>(string baseUrl, Dictionary<string, string> headers,
        Dictionary<string, object>? parameters) => QuibServiceUtil.GetWWW<T>(baseUrl, headers, parameters, QuibServiceUtil.Timeout);

    /// <summary>Does nothing: no connection is kept.</summary>
    public void Dispose() { }

    /// <summary>
    /// T is one item, and the answer is parsed as a list of them. The list name ends the path:
    /// "friends" gives "/recommendation/v3.0/friends" after the domain.
    /// </summary>
    private Observable<DQuibServiceResponse<List<T>>> Ask<T>(string list, string userToken, object request) =>
        GetWWW<List<T>>($"{domain}/recommendation/v3.0/{list}", MakeHeader(userToken), ToDictionary(request));
}
