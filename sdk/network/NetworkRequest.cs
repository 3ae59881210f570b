namespace Vorna.Sdk;

public partial class NetworkRequest
{
    /// <summary>Null leaves the body as it is.</summary>
    public NetworkRequest setBody(byte[]? data) => data == null ? this : _setBody(data, (uint)data.Length);

    /// <summary>A copy, or null for an empty body.</summary>
    public byte[]? getBody() => NetworkBody.Copy(_getBodyBuffer(out uint size), size, this);
}
