using VORNA.Network;
using XDR;

namespace Vorna;

/// <summary>Marks data that a screen attaches to a response for the popup that shows it.</summary>
public interface ICustomMessage;

/// <summary>The response to a request: from the server, from the offline cache, or created locally for a failure.</summary>
public sealed class DResponse
{
    public Header? header;
    public IMessage? requestMessage;
    public ICustomMessage? customMessage;
    internal PendingRequest? pendingRequest;

    /// <summary>The response's models in the order received, without pushes.</summary>
    public readonly List<IServerMessage> responseMessage = [];

    public bool HasError => header is not { errCode: 0 };

    /// <summary>The server's error code, or -1 for a client-side failure.</summary>
    public int ErrorCode => header?.errCode ?? -1;

    public string ErrorMessage => header?.errMessage ?? "";

    public T? GetRequestMessage<T>() where T : IMessage => (T?)requestMessage;

    /// <summary>The first model of exactly this class.</summary>
    public T? GetResponseMessage<T>() where T : class, IServerMessage =>
        responseMessage.Find(message => message.GetType() == typeof(T)) as T;

    public bool HasResponseMessage<T>() where T : class, IServerMessage => GetResponseMessage<T>() != null;

    public T? GetCustomMessage<T>() where T : class, ICustomMessage => (T?)customMessage;

    internal static DResponse Failure(string message) => new() { header = new Header { errCode = -1, errMessage = message } };

    // Agreed names that nothing uses at present.
    public IMessage? GetRequestMessage() => requestMessage;
}
