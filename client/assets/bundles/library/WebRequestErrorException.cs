using System.Net;
using Vorna.Engine;

namespace GAssetBundle.Web;

/// <summary>Why a request failed.</summary>
/// <param name="reason">For a request that was aborted before it ended.</param>
public sealed class WebRequestErrorException(HttpCall request, string text, string? reason = null) : Exception
{
    public string Text => text;
    public string RawErrorMessage { get; } = reason ?? request.Error ?? $"{request.Status} {(HttpStatusCode)request.Status}";

    public override string Message => Text == "" ? RawErrorMessage : $"{RawErrorMessage} {Text}";

    // Agreed names that nothing uses at present.
    public HttpCall WWW => request;
    public bool HasResponse => request.Status != 0;
    public HttpStatusCode StatusCode => (HttpStatusCode)request.Status;
    public IReadOnlyDictionary<string, string> ResponseHeaders => request.Headers;
}
