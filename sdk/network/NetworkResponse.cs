namespace Vorna.Sdk;

public partial class NetworkResponse
{
    /// <summary>A copy, or null for an empty body.</summary>
    public byte[]? getBody() => NetworkBody.Copy(_getBodyBuffer(out uint size), size, this);
}
