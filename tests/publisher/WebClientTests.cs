/*
 * Exercises the web clients against a local server whose page handler notes what arrives and
 * replies with a prepared answer. The constructor installs that handler, so a test may set
 * `_answer`, sends a request through `Await`, and then reads `_received` and `_headers`, which
 * hold the latest request alone. `Await` advances the loop by hand until an observable has
 * answered. The store test lets the same server receive its purchase notice, while the token test
 * works on the stored settings and the key files in the data folder.
 */
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using R3;
using Vorna.Engine;
using VORNA.Quib;

namespace Vorna.Tests;

/// <summary>What the web clients send, and how they interpret answers.</summary>
public sealed class WebClientTests : ScriptedTest
{
    private readonly QuibYumoService _community;
    /// <summary>
    /// The body is the JSON literal null, so a test that cares just about the request still gets an
    /// answer that parses.
    /// </summary>
    private (int Status, string Body) _answer = (200, "null");
    private Dictionary<string, string> _headers = [];
    private string _received = "";

    public WebClientTests()
    {
        _community = new(Origin, "HVQZ", "secret");
        Server.Page = async context =>
        {
            var request = context.Request;
            _headers = request.Headers.ToDictionary(header => header.Key, header => $"{header.Value}");
            string body = await new StreamReader(request.Body).ReadToEndAsync();
            // A missing content type leaves its two neighbouring blanks in place, hence the double
            // space in expectations such as "favorites  {}". `Trim` removes the blanks at the end
            // when there is no body either.
            _received = $"{request.Method} {request.Path.ToUriComponent()}{request.QueryString} {request.ContentType} {body}".Trim();
            context.Response.StatusCode = _answer.Status;
            // An empty body isn't written at all, since a 204 answer may not carry one.
            if (_answer.Body != "") await context.Response.WriteAsync(_answer.Body);
        };
    }

    /// <summary>
    /// Scheme, host and port without a closing slash, so a path such as "/notify" can be appended
    /// directly.
    /// </summary>
    private string Origin => new Uri(Server.Address).GetLeftPart(UriPartial.Authority);

    internal static T Await<T>(Observable<T> request)
    {
        // Subscribing here starts the request before the loop first advances. A failed request
        // also counts as completed.
        var answer = request.FirstAsync();
        for (int i = 0; i < 2000 && !answer.IsCompleted; i++)
        {
            Loop.Advance(1);
            // The first eleven turns run without a pause; the remaining 1989 sleep 5 ms each,
            // which limits the wait to roughly ten seconds.
            if (i > 10) Thread.Sleep(5);   // the chat answers on a thread of its own
        }
        Assert.True(answer.IsCompleted);
        // `GetResult` rethrows the request's own exception, not an `AggregateException`, and the
        // failure cases compare that type's name.
        return answer.GetAwaiter().GetResult();
    }

    private void AssertSends<T>(string expected, Observable<T> request)
    {
        Await(request);
        Assert.Equal(expected, _received);
    }

    [Fact]
    public void Each_kind_of_operation_sends_what_the_service_expects()
    {
        const string json = "application/json;charset=UTF-8";
        AssertSends("GET /community/v3.0/profiles?userKeys=k1%2Ck2&profileTemplateId=USER_PROFILE",
            _community.GetProfiles("t", ["k1", "k2"]));
        Assert.Equal("HVQZ", _headers["X-Darezure-AppId"]);
        Assert.Equal("secret", _headers["X-Darezure-AppSecret"]);
        Assert.Equal("t", _headers["X-Darezure-UserToken"]);
        AssertSends("GET /board/v3.0/boards/a%2Fb/articles/7?isCountUp=False", _community.GetArticle("t", "a/b", "7", new()));
        AssertSends("POST /community/v3.0/friends/self/k/favorites  {}", _community.AddFavoriteFriend("t", "k"));
        AssertSends($"POST /community/v3.0/guilds/g/requests/joins/k {json} {{}}", _community.AcceptJoin("t", "k", "g"));
        AssertSends("""POST /community/v3.0/guilds/g/members/k  {"role":"r"}""",
            _community.ChangeGuildUserRole("t", "k", "g", new() { role = "r" }));
        AssertSends("DELETE /community/v3.0/guilds/self", _community.LeaveGuild("t"));
        AssertSends("""POST /auth/v3.0/instant-token/encrypt  {"extraInformation":{"path":"/boardweb/v3.0/#/s"}}""",
            _community.GetInstantToken("t", "s"));
        AssertSends("GET /item-delivery/v3.0/items-by-package?userKeys=%5B%22a%22%5D",
            _community.ItemDeliveryPackage(new() { userKeys = ["a"] }));
        // The request just before this took no user token. `_headers` is replaced as a whole per
        // request, so the token of earlier calls can't linger in it.
        Assert.DoesNotContain("X-Darezure-UserToken", _headers.Keys);
        // The exception comes from the call itself, as nothing awaits the observable. As a path
        // segment, ".." would be resolved away and address another resource.
        Assert.Throws<ArgumentException>(() => _community.DeleteFriend("t", ".."));

        // The variable applies to the whole process, so it is removed again even when the upload
        // fails.
        Environment.SetEnvironmentVariable("VORNA_obsDomain", Origin);
        try { Await(new QuibObsService("HVQZ").UploadImage("t", "n", Texture.White)); }
        finally { Environment.SetEnvironmentVariable("VORNA_obsDomain", null); }
        Assert.StartsWith("POST /r/darezure/tl/HVQZ_tffffffff", _received);
        Assert.Equal("""{"ver":"2.0","type":"image","name":"n"}""",
            Encoding.UTF8.GetString(Convert.FromBase64String(_headers["X-Obs-Params"])));
    }

    /// <summary>
    /// Expectations are compared as beginnings: "Json" matches the name of the exception type, and
    /// ": " stands for an error object that yields no code.
    /// </summary>
    [Theory]
    [InlineData(200, """{"title":"an error of mine","unknown":1}""", "an error of mine")]
    [InlineData(200, """{"code":17,"message":"no"}""", "17: no")]
    [InlineData(200, """{"error":{"why":1}}""", ": ")]
    [InlineData(204, "", "ERROR: Invalid response code(204)")]
    [InlineData(401, "", "HttpRequestException 401 Unauthorized")]
    [InlineData(200, "<html>", "Json")]
    public void An_answer_is_a_message_an_error_or_a_failure(int status, string body, string expected)
    {
        _answer = (status, body);
        string outcome = "";
        var failure = Record.Exception(() =>
        {
            var response = Await(_community.GetArticle("t", "b", "a", new()));
            outcome = response.HasError() ? $"{response.ErrorCode()}: {response.ErrorMessage()}" : response.GetMessage()!.title!;
        });
        Assert.StartsWith(expected, failure == null ? outcome : $"{failure.GetType().Name} {failure.Message}");
    }

    [Fact]
    public void The_test_store_sells_from_its_table_and_tells_the_game_server()
    {
        DQuibServiceProxy.Instance.QuibService = new QuibService_Editor();
        var store = new DQuibBillingService();
        string[] Prices(string country, params string[] ids) =>
            [.. Await(store.GetProductInfo(country, [.. ids])).Result!.getProductList().Select(product => product.getPrice()!)];
        // Three ids go in and two prices come out: the id without the "a_" prefix is dropped
        // without an error.
        Assert.Equal(["1.99", "5.99"], Prices("us", "a_tc_buy_ruby_65_30", "a_tc_buy_ruby_20", "tc_buy_ruby_115"));
        Assert.Equal(["1200"], Prices("FR", "a_tc_buy_ruby_115"));

        string? Buy(string id, string address) => Await(store.DoPurchase("KR", id, "", address, "back", "order-1", "")).Result;
        Assert.Equal(("FAILURE", "FAILURE"), (Buy("a_gold", Origin), Buy("a_tc_buy_ruby_20", "file:///etc/passwd")));
        // Gives a notice sent by mistake the chance to arrive before the check that neither
        // refused purchase sent one.
        Loop.Advance(2);
        Assert.Empty(_received);
        Assert.Equal("SUCCESS", Buy("a_tc_buy_ruby_20", Origin + "/notify"));
        Loop.Advance(2);
        Assert.Matches("""^POST /notify .* \{"orderId":"order-1","productId":"a_tc_buy_ruby_20","userHash":"\w+",.*"back"\}$""", _received);
    }

    [Fact]
    public void The_stored_token_is_not_in_the_clear()
    {
        string token = RandomNumberGenerator.GetHexString(32);
        DQuibUserInfoUtil.SaveInfo("key", token, Vorna.Sdk.AuthProvider.AuthProviderQUIB);
        Assert.DoesNotContain(token, StoredSettings.GetText(DQuibUserInfoUtil.SAVE_KEY));
        Assert.Equal(token, DQuibUserInfoUtil.LoadInfo().userToken);
        // With one key file overwritten the token still loads, thanks to the second file. Once
        // that is deleted too, loading doesn't throw: the user key survives and the token comes
        // back empty.
        File.WriteAllBytes(Path.Combine(Data, "secrets.key"), new byte[32]);
        Assert.Equal(token, DQuibUserInfoUtil.LoadInfo().userToken);
        File.Delete(Path.Combine(Data, "secrets.copy.key"));
        Assert.Equal(("key", ""), (DQuibUserInfoUtil.LoadInfo().userKey, DQuibUserInfoUtil.LoadInfo().userToken));
    }
}
