using System.Text.Json.Serialization;

namespace VORNA.Quib;

/// <summary>The base class of the chat's frames, which are generated from tables/chat.txt.</summary>
public abstract class AbstractChatMessage
{
    public sealed class ErrorMessage
    {
        public string? code, messages;
    }

    public string? type, code, message, requestId;
    public ErrorMessage? error;

    [JsonIgnore] public bool HasError => error != null;
    [JsonIgnore] public string? ErrorCode => error?.code;
    [JsonIgnore] public string? ErrorMessages => error?.messages;
}

/// <summary>The form in which every frame is read first.</summary>
public sealed partial class OnReceiveMessage
{
    public string? appId;
}
