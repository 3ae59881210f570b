/*
 * Completes the response record with its headers, body and the flags that NetworkManager sets.
 */
namespace Vorna.StandIn;

partial class NetworkResponse
{
    public StringStringMap Headers { get; set; } = new();
    public Body Body { get; set; } = Body.Empty;
    public bool Cached { get; set; }

    /// <summary>The server has answered, with whatever status.</summary>
    public bool Succeeded { get; set; }

    public bool IsCached() => Cached;
    public void SetIsCached(bool cached) => Cached = cached;
    public bool IsSucceed() => Succeeded;
    public void SetIsSucceed(bool succeed) => Succeeded = succeed;

    /// <summary>
    /// Gives out a copy; to change the response's own headers, use AddHeader.
    /// </summary>
    public StringStringMap GetHeaders() => Copy(Headers);
    public string GetHeader(string name) => Headers.Header(name);
    public void AddHeader(string name, string value) => Headers.AppendHeader(name, value);

    /// <summary>
    /// The address is valid only while the Body exists, so the response must be kept while reading.
    /// </summary>
    public unsafe nint GetBodyBuffer(uint* outSize) => Body.Lend(outSize);
}
