using System.Net;
using System.Net.Http.Json;
using Vorna.Protocol;
using Vorna.Server;
using XDR;
using XDR.Translator;

namespace Vorna.Bench;

/// <summary>Speaks to a game server for one player, without the game around it. A refused request is an exception.</summary>
public sealed class Connection(LocalServer server) : IDisposable
{
    private readonly HttpClient _web = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.GZip, UseProxy = false });
    private readonly Dictionary<Type, IMessage> _newest = [];
    private VORNA_REQ_Header _header = new();
    private string _userKey = "";
    private List<IMessage> _lastAnswer = [];

    /// <summary>The names of the requests that were answered.</summary>
    public HashSet<string> Asked { get; } = [];

    /// <summary>The versions of the tables that have come, by the id of their push.</summary>
    public Dictionary<int, long> TableVersions { get; } = [];

    /// <summary>The sums of all rises of the two purses.</summary>
    public int CoinsGained { get; private set; }
    public int RubiesGained { get; private set; }

    public int Coins { get; private set; }
    public int Rubies { get; private set; }

    /// <summary>The newest message of a kind, whichever answer brought it.</summary>
    public T Newest<T>() where T : IMessage => (T)_newest[typeof(T)];

    /// <summary>What came along with the last answer, or null.</summary>
    public T? Along<T>() where T : IMessage => _lastAnswer.OfType<T>().FirstOrDefault();

    public void LogIn(Grant me)
    {
        var login = Ask<VORNA_RES_Login>(new VORNA_REQ_Login { userKey = me.UserKey, userToken = me.Token! });
        (_header, _userKey) = (new VORNA_REQ_Header { userNo = login.userNo, sessionId = login.sessionId }, me.UserKey);
    }

    public T Ask<T>(IMessage request) where T : IMessage
    {
        Ask(request);
        return _lastAnswer.OfType<T>().Single();
    }

    /// <param name="harmless">Errors with which the server only remarks on a request that has counted.</param>
    public void Ask(IMessage request, params ReadOnlySpan<VORNA_ENUM_ErrCode> harmless)
    {
        var body = new ByteArrayContent([.. MessageWriter.Bytes(_header), .. MessageWriter.Bytes(request)]);
        body.Headers.ContentType = new("application/octet-stream");
        var reader = new MessageReader(Post($"{server.GameAddress}/{request.GetName()}", body));
        var header = new VORNA_RES_Header();
        header.Load(reader);
        if (header.errCode != 0 && !harmless.Contains((VORNA_ENUM_ErrCode)header.errCode))
            throw new InvalidOperationException($"{request.GetName()}: {(VORNA_ENUM_ErrCode)header.errCode} {header.errMessage}");
        Asked.Add(request.GetName());
        _lastAnswer = ReadMessages(reader);
        foreach (var message in _lastAnswer)
        {
            _newest[message.GetType()] = message;
            if (message.GetType().GetField("version")?.GetValue(message) is long version)
                TableVersions[message.GetID()] = version;
        }
        if (Along<VORNA_PUSH_CoinInfo>() is { } coins)
            (CoinsGained, Coins) = (CoinsGained + Math.Max(0, coins.count - Coins), coins.count);
        if (Along<VORNA_PUSH_RubyInfo>() is { } rubies)
            (RubiesGained, Rubies) = (RubiesGained + Math.Max(0, rubies.count - Rubies), rubies.count);
    }

    /// <summary>What follows the header of an answer.</summary>
    public static List<IMessage> ReadMessages(MessageReader answer)
    {
        var messages = new List<IMessage>();
        while (answer.Remaining > 0)
        {
            using var frame = answer.Enter(Serializer.LoadInt(answer));
            int id = answer.PeekInt();
            var message = (ProtocolExporter.GetResProtocolTypes().GetValueOrDefault(id) ?? ProtocolExporter.GetPushProtocolTypes()[id])();
            message.Load(answer);
            messages.Add(message);
        }
        return messages;
    }

    /// <summary>Tells the server, as the store would, that an order is paid.</summary>
    public void Pay(VORNA_RES_OrderBuyRubyInShop order, string paymentCode) => Post(order.serviceUrl, JsonContent.Create(new
    {
        orderId = order.shopOrderId,
        productId = paymentCode,
        userHash = _userKey,
        storeOrderNo = order.shopOrderId,
        order.returnParam,
    }));

    public void Dispose() => _web.Dispose();

    private byte[] Post(string address, HttpContent body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = body };
        using var answer = _web.Send(request).EnsureSuccessStatusCode();
        using var bytes = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(bytes);
        return bytes.ToArray();
    }
}
