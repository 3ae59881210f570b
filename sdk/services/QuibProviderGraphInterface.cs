namespace Vorna.Sdk;

/// <summary>The messenger's friends graph. Get it from <see cref="GraphService.getGraphInterface"/>.</summary>
public partial class QuibProviderGraphInterface
{
    public QuibProviderGraphInterface(nint cPtr) : this(cPtr, false) { }

    public static AuthProvider ProviderId() => AuthProvider.AuthProviderQUIB;
}
